#pragma once
#include "VUIToggle.h"
#include <engine/animation/Tween.h>
#include <engine/canvas/Image.h>

namespace Radaz::UI
{

// A knob that slides from one side to the other.
//
//     <VUIToggleSwitch _background="#track" _stateIndicator="#knob" _offPositionAnchor="#left" _onPositionAnchor="#right" _animationDuration="0.15"/>
class VUIToggleSwitch : public VUIToggle
{
public:
	void SetStyle(Styles::VUIStyleResource* style) override;
	bool ShouldStyleBackground() const { return Styles::ShouldStyleBackground(ActiveStyleMask()); }

protected:
	void OnWake() override;
	void OnStart() override;
	void OnRectangleChanged() override { Show(IsOn()); }
	void OnValueChanged(bool value) override;

private:
	void Show(float share); // 0: off, 1: on

	Ref<Image> _background, _foreground;
	Ref<RectTransform> _offPositionAnchor, _onPositionAnchor, _stateIndicator;
	Ease _easeType = Ease::InQuad;
	float _animationDuration = 0; // seconds
	Color _backgroundColorActive = Color::Clear, _backgroundColorInactive = Color::Clear;

	bool _isInitialized = false; // what changes before the first frame is no movement
	Tween m_Slide;

	FIELDS(_background, _foreground, _offPositionAnchor, _onPositionAnchor, _stateIndicator, _easeType, _animationDuration, _backgroundColorActive, _backgroundColorInactive)
};

}
