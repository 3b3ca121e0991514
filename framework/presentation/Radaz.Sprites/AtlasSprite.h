#pragma once
#include "SpriteName.h"
#include <engine/drawing/Sprite.h>

namespace Radaz::Sprites
{

// A drawing as the engine's kind of sprite, which canvas images show: Resources::Load<Sprite>("ui/sign"), and sprite="ui/sign"
// in a scene. It always has the resolution that suits the screen.
class AtlasSprite : public Sprite
{
public:
	explicit AtlasSprite(SpriteName source);

	const SpriteName& Source() const { return m_Source; }

	static void FollowScreen(); // all that there are, after its scale has changed

protected:
	void OnEnd() override;

private:
	void Cut();

	SpriteName m_Source;
};

}
