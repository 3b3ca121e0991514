#pragma once
#include <string>

namespace Radaz::RadazNetwork::CrossPromotion
{

// Tells which app it is that can't be fetched from here, because no store is known.
void ShowStoreNotice(const std::string& appIdentifier);

}
