/*
 * Holds the settings of a fade and its two ways in, FadeIn and FadeOut, which differ only in the
 * target alpha, time, ease and final touch state they give to Fade. The component itself is the
 * key of its tweens, so a new fade can replace the one before.
 */
#pragma once
#include <engine/animation/Tween.h>
#include <engine/canvas/Graphic.h>

namespace Radaz::UI::Utilities
{

// Fades several graphics in and out together; fingers touch them only while they can be seen.
//
//     <GraphicFader _targetGraphics="#play #slider"/>
class GraphicFader : public Component
{
public:
	void FadeIn() { Fade(_maxAlpha, _easeInDuration, _easeInType, true); }
	void FadeOut() { Fade(_minAlpha, _easeOutDuration, _easeOutType, false); }

protected:
	void OnStart() override;

private:
	// The first graphic speaks for all: the others join its alpha at the first step of a fade.
	// Without it, fades start from 0.
	float Alpha() const { return _targetGraphics.empty() || !_targetGraphics.front() ? 0 : _targetGraphics.front()->GetColor().a; }
	void SetAlpha(float alpha);
	void SetTouchable(bool isTouchable);
	void Fade(float alpha, float seconds, Ease ease, bool isTouchable);

	std::vector<Ref<Graphic>> _targetGraphics;
	Ease _easeInType = Ease::InQuad, _easeOutType = Ease::OutQuad;
	bool _isVisibleOnAwake = true, _toggleRaycastTarget = true;
	float _easeInDuration = 0.25f, _easeOutDuration = 0.25f; // seconds
	float _maxAlpha = 1, _minAlpha = 0;

	FIELDS(_targetGraphics, _easeInType, _easeOutType, _isVisibleOnAwake, _toggleRaycastTarget, _easeInDuration, _easeOutDuration, _maxAlpha, _minAlpha)
};

}
