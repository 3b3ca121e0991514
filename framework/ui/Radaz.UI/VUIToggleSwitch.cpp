/*
 * Moves a knob between two anchors and blends the background along with it, both by one share from
 * 0 to 1. OnValueChanged runs a tween that hands the shares to Show; before OnStart, or without a
 * duration, Show gets the end value at once.
 */
#include "VUIToggleSwitch.h"
#include <engine/canvas/ToggleGroup.h>

namespace Radaz::UI
{

REGISTER(VUIToggleSwitch)

void VUIToggleSwitch::OnWake()
{
	VUIToggle::OnWake();
	if (auto* group = Get<ToggleGroup>()) group->SetAllowsAllOff(true);
}

// By now its parts have their places.
void VUIToggleSwitch::OnStart()
{
	_isInitialized = true;
	Show(IsOn());
}

void VUIToggleSwitch::OnValueChanged(bool value)
{
	// The base call may leave this switch destroyed; self is empty then, and no member may be
	// touched after it.
	const Ref<VUIToggleSwitch> self(this);
	VUIToggle::OnValueChanged(value);
	if (!self) return;
	m_Slide.Kill();
	// Switching on runs from 0 to 1, switching off from 1 to 0.
	if (_isInitialized && _animationDuration > 0) m_Slide = Tween::Run(this, float(!value), float(value), _animationDuration, [this](float share) { Show(share); }).Ease(_easeType);
	else Show(value);
}

void VUIToggleSwitch::Show(float share)
{
	share = std::clamp(share, 0.f, 1.f);
	if (_background && ShouldStyleBackground()) _background->SetColor(Blend(_backgroundColorInactive, _backgroundColorActive, share));
	if (!_stateIndicator || !_offPositionAnchor || !_onPositionAnchor) return;
	_stateIndicator->Owner().SetPosition(glm::mix(_offPositionAnchor->Owner().Position(), _onPositionAnchor->Owner().Position(), share));
}

void VUIToggleSwitch::SetStyle(Styles::VUIStyleResource* style)
{
	VUIToggle::SetStyle(style);
	if (!style || !ShouldStyleBackground()) return;
	_backgroundColorActive = style->ToggleSwitchColors.normal;
	_backgroundColorInactive = style->ToggleSwitchColors.disabled;
	if (_foreground) _foreground->SetColor(style->NeutralColor);
	if (_background) _background->SetColor(IsOn() ? _backgroundColorActive : _backgroundColorInactive);
}

}
