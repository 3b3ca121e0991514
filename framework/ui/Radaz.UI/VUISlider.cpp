/*
 * Changes a part's picture only if both part and sprite are there.
 */
#include "VUISlider.h"

namespace Radaz::UI
{

REGISTER(VUISlider)

void VUISlider::Show(Image* image, Sprite* sprite)
{
	if (image && sprite) image->SetSprite(sprite);
}

}
