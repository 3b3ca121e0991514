/*
 * Turns the engine button's pointer, selection and submit calls into four events and into colours
 * for face and label. Each handler calls Button first, keeps _isPointerInside up to date, then
 * goes through Tell(), which is silent while the button isn't interactable, and ShowColors(). A
 * release can come from the finger's up or from the click after it, and a flag shared by the two
 * keeps it single. Listeners may destroy the button, so members are touched after an event only
 * where a Ref to it still holds.
 */
#include "VUIButton.h"
#include "VUIEventSystem.h"
#include <engine/device/Touches.h>

namespace Radaz::UI
{

REGISTER(VUIButton)
REGISTER(VUIButtonAds)
REGISTER(VUIScreenButton)

using Interfaces::IVUIButton;

namespace
{

bool IsTap(glm::vec2 from, glm::vec2 to)
{
	// If the current event system is no VUIEventSystem, nothing counts as a tap and Released is
	// left to the click. A move of just the threshold is no tap either.
	const auto* system = dynamic_cast<VUIEventSystem*>(EventSystem::Current());
	return system && glm::distance(from, to) < float(system->DragThreshold());
}

}

Styles::VUIStyleMask VUIButton::ActiveStyleMask() const
{
	// Kept from the first call on, so later changes to the two mask fields have no effect.
	if (!_activeStyleMask) _activeStyleMask = PlatformSpecificStyleMasks.ForThisPlatform(DefaultStyleMask);
	return *_activeStyleMask;
}

void VUIButton::Tell(const Event<IVUIButton&>& event)
{
	if (IsInteractable()) event(*this);
}

// ---- taps: whoever hears of one may destroy the button ----

void VUIButton::OnPointerDown(const PointerEvent& event)
{
	const Ref<VUIButton> self(this);
	Button::OnPointerDown(event);
	_pointerDownPosition = event.position;
	// A new press forgets the last one, whose click may never have come.
	_didPointerUpHandleReleasedAction = false;
	if (_isPointerInside) Tell(Pressed);
	if (self) ShowColors(State::Pressed);
}

void VUIButton::OnPointerUp(const PointerEvent& event)
{
	const Ref<VUIButton> self(this);
	Button::OnPointerUp(event);
	if (_isPointerInside && IsTap(_pointerDownPosition, event.position))
	{
		// Set before Release(), since the button may be gone after it.
		_didPointerUpHandleReleasedAction = true;
		Release();
	}
	if (self) ShowColors(State::Normal);
}

void VUIButton::OnPointerClick(const PointerEvent& event)
{
	const Ref<VUIButton> self(this);
	Button::OnPointerClick(event);
	// Reads and clears the flag in one step: it swallows one click, and the next one without a tap
	// before it releases again.
	if (self && !std::exchange(_didPointerUpHandleReleasedAction, false)) Release();
}

void VUIButton::OnSubmit()
{
	const Ref<VUIButton> self(this);
	Button::OnSubmit();
	if (!self) return;
	_isPointerInside = true;
	// Not through Release(), which would also take the selection away.
	if (EventSystem::Current()) Tell(Released);
	if (self) ShowColors(State::Pressed);
}

void VUIButton::Release()
{
	if (!EventSystem::Current()) return;
	Tell(Released);
	// Static, so it can run even if a listener has just destroyed the button.
	VUIEventSystem::SetSelectedGameObject(nullptr);
}

void VUIButton::OnPointerEnter(const PointerEvent& event)
{
	Button::OnPointerEnter(event);
	_isPointerInside = true;
	// Colours come before the event here and in the next three handlers, so no member is needed
	// once listeners have run.
	ShowColors(State::Highlighted);
	Tell(Selected);
}

void VUIButton::OnPointerExit(const PointerEvent& event)
{
	Button::OnPointerExit(event);
	_isPointerInside = false;
	ShowColors(State::Normal);
	Tell(Deselected);
	VUIEventSystem::SetSelectedGameObject(nullptr);
}

void VUIButton::OnSelect()
{
	Button::OnSelect();
	_isPointerInside = true;
	ShowColors(State::Highlighted);
	Tell(Selected);
}

void VUIButton::OnDeselect()
{
	Button::OnDeselect();
	_isPointerInside = false;
	ShowColors(State::Normal);
	Tell(Deselected);
}

void VUIButton::OnDestroy()
{
	for (auto* event : {&Pressed, &Released, &Selected, &Deselected}) event->Clear();
}

// ---- colours ----

void VUIButton::SetForegroundColors(const ColorBlock& colors)
{
	_textColors = colors;
	ShowColors(State::Normal);
}

void VUIButton::OnStateChanged(State state, bool isInstant)
{
	Button::OnStateChanged(state, isInstant);
	ShowColors(state);
}

void VUIButton::ShowColors(State state)
{
	// A button that is switched off itself gets no colours here; one that only a group holds back
	// shows Disabled.
	if (!IsInteractableItself()) return;
	if (!IsInteractable()) state = State::Disabled; // a group above it sleeps, whatever a finger does
	if (Target() && ShouldStyleBackground(ActiveStyleMask())) Target()->FadeTint(ColorIn(state, BackgroundColors()), BackgroundColors().fadeDuration);
	// The label takes the background's fade time, not that of _textColors, so that both end
	// together.
	if (_isTextStyled) FadeLabel(_text, state, _textColors, BackgroundColors().fadeDuration);
}

// ---- real presses ----

void VUIButtonAds::OnPointerDown(const PointerEvent& event)
{
	// Asked once, at the down: up, click and exit follow this answer until the next down.
	_wasButtonPressed = Touches::WasPointerPressed();
	if (_wasButtonPressed) VUIButton::OnPointerDown(event);
}

void VUIButtonAds::OnPointerUp(const PointerEvent& event) { if (_wasButtonPressed) VUIButton::OnPointerUp(event); }
void VUIButtonAds::OnPointerClick(const PointerEvent& event) { if (_wasButtonPressed) VUIButton::OnPointerClick(event); }
void VUIButtonAds::OnPointerExit(const PointerEvent& event) { if (_wasButtonPressed) VUIButton::OnPointerExit(event); }
// A finger can enter before its down is told, when the flag doesn't know of it yet, so the device
// is asked as well.
void VUIButtonAds::OnPointerEnter(const PointerEvent& event) { if (_wasButtonPressed || Touches::WasPointerPressed()) VUIButton::OnPointerEnter(event); }

// ---- as large as the screen ----

void VUIScreenButton::OnPointerUp(const PointerEvent& event) { Touches::IsThumb(event.finger) ? Button::OnPointerUp(event) : VUIButton::OnPointerUp(event); }
void VUIScreenButton::OnPointerClick(const PointerEvent& event) { if (!Touches::IsThumb(event.finger)) VUIButton::OnPointerClick(event); }

}
