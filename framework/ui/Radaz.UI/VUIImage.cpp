/*
 * Wraps each texture it is given in a new sprite, since the image shows sprites.
 */
#include "VUIImage.h"

namespace Radaz::UI
{

REGISTER(VUIImage)

void VUIImage::SetTexture(Texture* texture)
{
	if (texture) SetSprite(Sprite::New(texture, 1));
}

}
