/*
 * Loads the asset from its fixed path; a missing one gives an empty identifier.
 */
#include "UniqueProjectIdentifier.h"
#include <engine/core/Resources.h>

REGISTER(Radaz::Projects::UniqueProjectIdentifier)

namespace Radaz::Projects
{

std::string UniqueProjectIdentifier::GlobalIdentifier()
{
	const auto* asset = Resources::Load<UniqueProjectIdentifier>(ResourcePath);
	return asset ? asset->Identifier() : "";
}

}
