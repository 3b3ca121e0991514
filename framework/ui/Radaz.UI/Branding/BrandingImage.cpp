#include "BrandingImage.h"

namespace Radaz::UI::Branding
{

REGISTER(BrandingImage)

}
