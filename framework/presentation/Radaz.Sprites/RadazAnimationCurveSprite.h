#pragma once
#include "RadazSprite.h"
#include <limits>

namespace Radaz::Sprites
{

// A sprite that follows the curves of an animation clip: which picture of its atlas it shows, how opaque it is and whether
// it is there at all. Only what is switched on follows.
//
//     <RadazAnimationCurveSprite _currentSprite="hub/lamp-cyan" _isAnimatingSpriteId="true" _isAnimatingAlpha="true"/>
class RadazAnimationCurveSprite : public RadazSprite
{
public:
	float EnabledThreshold = 0.5f; // from there on it is there

	bool IsAnimatingSpriteId() const { return _isAnimatingSpriteId; }
	void SetIsAnimatingSpriteId(bool isAnimating) { _isAnimatingSpriteId = isAnimating; }
	bool IsAnimatingAlpha() const { return _isAnimatingAlpha; }
	void SetIsAnimatingAlpha(bool isAnimating) { _isAnimatingAlpha = isAnimating; }
	bool IsAnimatingRenderer() const { return _isAnimatingRenderer; }
	void SetIsAnimatingRenderer(bool isAnimating) { _isAnimatingRenderer = isAnimating; }

	float AnimationSpriteId() const { return _animationSpriteId; }
	void SetAnimationSpriteId(float id); // shows it at once
	float IsRendererEnabled() const;     // 1 or 0
	void SetIsRendererEnabled(float value);

	void OnFieldsAnimated() override {} // they are taken at the end of the frame

protected:
	void OnLateFrame() override;

private:
	bool _isAnimatingSpriteId = false, _isAnimatingAlpha = false, _isAnimatingRenderer = false;
	float _animationSpriteId = 0, _isRendererEnabled = 1;
	float PrevAlpha = std::numeric_limits<float>::quiet_NaN(); // so the first one counts, whatever it is

	FIELDS(EnabledThreshold, _isAnimatingSpriteId, _animationSpriteId, _isAnimatingAlpha, _isAnimatingRenderer, _isRendererEnabled)
};

}
