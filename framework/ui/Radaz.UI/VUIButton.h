#pragma once
#include "ControlColors.h"
#include "IVUIButton.h"
#include "Styles/VUIStyleMask.h"
#include <engine/canvas/Button.h>

namespace Radaz::UI
{

// A button of our canvas screens: it says when it is pressed and let go, and colours its face and its label.
//
//     <VUIButton transition="None"/><PillLook .../>                 looks like the buttons in the world
//     <VUIButton _text="#label" DefaultStyleMask="Background"/>     wears the colours of its screen
//
// A tap raises Released once: as the finger leaves it, if that moved less than the event system's drag threshold, else with
// the click that follows.
class VUIButton : public Engine::Button, public Interfaces::IVUIButton
{
public:
	Styles::VUIStyleMask DefaultStyleMask = Styles::VUIStyleMask::None;
	Styles::PlatformStyleMaskDictionary PlatformSpecificStyleMasks;
	Styles::VUIStyleMask ActiveStyleMask() const; // found once

	VUIText* Text() const { return _text; }

	const ColorBlock& BackgroundColors() const { return Colors(); }
	void SetBackgroundColors(const ColorBlock& colors) { SetColors(colors); }
	const ColorBlock& ForegroundColors() const { return _textColors; } // of the label
	void SetForegroundColors(const ColorBlock& colors);

	void OnPointerEnter(const PointerEvent& event) override;
	void OnPointerExit(const PointerEvent& event) override;
	void OnPointerDown(const PointerEvent& event) override;
	void OnPointerUp(const PointerEvent& event) override;
	void OnPointerClick(const PointerEvent& event) override;
	void OnSelect() override;
	void OnDeselect() override;
	void OnSubmit() override;

protected:
	void OnDestroy() override;
	void OnStateChanged(State state, bool isInstant) override;

private:
	void Tell(const Event<Interfaces::IVUIButton&>& event);
	void Release();
	void ShowColors(State state);

	Ref<VUIText> _text;
	bool _isTextStyled = true;
	ColorBlock _textColors = NoColors();

	mutable std::optional<Styles::VUIStyleMask> _activeStyleMask;
	bool _didPointerUpHandleReleasedAction = false; // the click that follows is no second one
	bool _isPointerInside = false;                  // or it is selected
	glm::vec2 _pointerDownPosition{0};

	FIELDS(DefaultStyleMask, PlatformSpecificStyleMasks, _text, _isTextStyled, _textColors)
};

// Hears real presses only: others send it pointer events of their own.
class VUIButtonAds : public VUIButton
{
public:
	void OnPointerEnter(const PointerEvent& event) override;
	void OnPointerExit(const PointerEvent& event) override;
	void OnPointerDown(const PointerEvent& event) override;
	void OnPointerUp(const PointerEvent& event) override;
	void OnPointerClick(const PointerEvent& event) override;

private:
	bool _wasButtonPressed = false;

	FIELDS()
};

// One that reaches the picture's edge: all that lies beside a question or over a film, a guest in an outer box. The thumb that
// holds the device lies on it, too, and presses nothing.
class VUIScreenButton : public VUIButton
{
public:
	void OnPointerUp(const PointerEvent& event) override;
	void OnPointerClick(const PointerEvent& event) override;

private:
	FIELDS()
};

}
