#pragma once
#include <engine/canvas/Image.h>

namespace Radaz::UI::Utilities
{

// Shows one of several pictures; after the last comes the first.
//
//     <Image/><SpriteSwapper _image="#chevron" _sprites="ui/icon-chevron-down ui/icon-chevron-up"/>
class SpriteSwapper : public Component
{
public:
	void Next() { Step(1); }
	void Previous() { Step(-1); }
	void UpdateImage();

private:
	void Step(int by);

	Ref<Image> _image;
	std::vector<Ref<Sprite>> _sprites;
	int _index = 0;

	FIELDS(_image, _sprites, _index)
};

}
