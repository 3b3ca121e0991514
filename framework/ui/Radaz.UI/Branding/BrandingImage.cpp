/*
 * Registers BuildInfo and BrandingImage, whose code stands in the header.
 */
#include "BrandingImage.h"

REGISTER(Radaz::UI::BuildInfo)

namespace Radaz::UI::Branding
{

REGISTER(BrandingImage)

}
