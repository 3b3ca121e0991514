/*
 * Steps an index round the list of sprites and shows the one it lands on.
 */
#include "SpriteSwapper.h"

namespace Radaz::UI::Utilities
{

REGISTER(SpriteSwapper)

void SpriteSwapper::Step(int by)
{
	const int count = int(_sprites.size());
	if (count == 0) return;
	// The second % lifts a negative remainder: from 0 back by 1 among 3 gives (-1 + 3) % 3 = 2.
	_index = ((_index + by) % count + count) % count;
	UpdateImage();
}

void SpriteSwapper::UpdateImage()
{
	if (_image && _index >= 0 && _index < int(_sprites.size()) && _sprites[_index]) _image->SetSprite(_sprites[_index]);
}

}
