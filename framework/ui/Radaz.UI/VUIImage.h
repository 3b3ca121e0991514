#pragma once
#include <engine/canvas/Image.h>

namespace Radaz::UI
{

// An image that can show a picture which came while the app runs.
class VUIImage : public Engine::Image
{
public:
	void SetTexture(Texture* texture); // none changes nothing

	FIELDS()
};

}
