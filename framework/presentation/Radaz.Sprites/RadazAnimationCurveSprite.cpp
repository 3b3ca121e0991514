/*
 * Hands animated values on to the sprite late in the frame, each only while its switch is on.
 * Alpha is set only when it differs from the one last handed on.
 */
#include "RadazAnimationCurveSprite.h"

namespace Radaz::Sprites
{

REGISTER(RadazAnimationCurveSprite)

void RadazAnimationCurveSprite::SetAnimationSpriteId(float id)
{
	_animationSpriteId = id;
	SetSpriteId(int(id));
}

float RadazAnimationCurveSprite::IsRendererEnabled() const { return MeshRenderer()->IsEnabled() ? 1 : 0; }

void RadazAnimationCurveSprite::SetIsRendererEnabled(float value)
{
	_isRendererEnabled = value;
	// A value equal to the threshold still enables it.
	MeshRenderer()->SetEnabled(EnabledThreshold <= value);
}

void RadazAnimationCurveSprite::OnLateFrame()
{
	if (_isAnimatingSpriteId) SetSpriteId(int(std::lrint(_animationSpriteId)));
	if (_isAnimatingAlpha && _alpha != PrevAlpha) SetAlpha(PrevAlpha = _alpha);
	if (_isAnimatingRenderer) SetIsRendererEnabled(_isRendererEnabled);
}

}
