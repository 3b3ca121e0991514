/*
 * Turns the stages of a touch into looks, sounds and messages. OnWake hands the settings to
 * ButtonCtrl, and OnStart prepares the sprites, before which presses are refused. Down, up, fire
 * and cancel each adjust the sprite and icon and then go through Tell, which runs the response set
 * for that moment and notifies the observers. m_IsDown pairs Pressed with Released.
 */
#include "UIButton.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Audio/AudioManager.h>

namespace Radaz::UI::Components
{

REGISTER(UIButton)

using Analytics::RadazTelemetry;

void UIButton::OnWake()
{
	ButtonCtrl = std::make_unique<TouchInput::Components::ButtonComponent>(*this);
	ButtonCtrl->CancelThreshold = _cancelThreshold;
	TouchInput::TouchHandler& handler = ButtonCtrl->GetTouchHandler();
	handler.SwallowsTouches = SwallowsTouches;
	handler.HandleMultipleTouch = UseMultiTouches;
	handler.ShouldCancelPreviousTouches = CancelPreviousTouches;
	ButtonCtrl->RegisterTouchComponent(_touchPriority);
}

void UIButton::OnStart()
{
	// MoveIcon counts its offsets from this place, so repeated presses don't make the icon drift.
	if (IconObject) IconObjectInitialPosition = IconObject->LocalPosition();
	RefreshVisualStartState();
	m_HasStarted = true;
}

void UIButton::OnDestroy()
{
	BaseTouchable::OnDestroy();
	if (ButtonCtrl) ButtonCtrl->UnregisterTouchComponent(); // it may have been called just now, and lives on until that is over
}

void UIButton::SetTouchPriority(TouchInput::TouchPriority priority)
{
	// Kept in the field as well, so that a priority set before OnWake is used when the button
	// registers.
	_touchPriority = priority;
	if (ButtonCtrl) ButtonCtrl->GetTouchHandler().SetPriority(priority);
}

void UIButton::SetCancelThreshold(float threshold)
{
	_cancelThreshold = threshold;
	if (ButtonCtrl) ButtonCtrl->CancelThreshold = threshold;
}

void UIButton::SetSwallowsTouches(bool swallows)
{
	if (!ButtonCtrl) return;
	SwallowsTouches = swallows;
	ButtonCtrl->GetTouchHandler().SwallowsTouches = swallows;
}

TouchInput::Components::ButtonComponentState UIButton::ButtonComponentState() const { return ButtonCtrl ? ButtonCtrl->CurrentButtonState : Moment::ButtonIdle; }

// ---- how it looks ----

void UIButton::SwitchSprite(const std::string& name) { if (Sprite && !name.empty()) Sprite->SwitchSprite(name); }
void UIButton::SwitchIconSprite(const std::string& name) { if (IconSprite && !name.empty()) IconSprite->SwitchSprite(name); }

void UIButton::SetEnabled(bool isEnabled)
{
	// A state without a sprite name leaves the picture as it is, because the switching methods
	// ignore empty names.
	IsEnabled = isEnabled;
	SwitchSprite(isEnabled ? ButtonUpSpriteName : ButtonDisableSpriteName);
	SwitchIconSprite(isEnabled ? IconEnableSpriteName : IconDisableSpriteName);
}

void UIButton::RefreshVisualStartState()
{
	// A sprite that is already set is kept; otherwise one is looked for on the object and below
	// it.
	if (!Sprite) Sprite = Owner().GetBelow<Sprites::RadazSprite>();
	SetEnabled(IsEnabled);
}

void UIButton::MoveIcon(glm::vec3 offset) { if (IconObject) IconObject->SetLocalPosition(IconObjectInitialPosition + offset); }
void UIButton::PlaySound(AudioClip* clip) const
{
	if (clip && !MuteSFX) Audio::AudioManager::Instance().PlayUISFX(clip, IsPlaySFXOneShot);
}

// ---- what happens to it ----

bool UIButton::OnButtonDown()
{
	if (!IsActive() || !IsEnabled || !m_HasStarted) return false;
	State = TouchInput::BaseTouchableState::IsActive;
	SwitchSprite(ButtonDownSpriteName);
	// A further down during the same press still tells the observers, but neither plays the sound
	// nor calls Pressed again.
	const bool isNew = !std::exchange(m_IsDown, true);
	if (isNew) PlaySound(ButtonDownSFX);
	MoveIcon(IconObjectDownOffset);
	Tell(Moment::ButtonDown, ButtonDownResponse);
	// Pressed comes after the telling, and is left out if a listener has cancelled the button
	// meanwhile.
	if (isNew && m_IsDown) Pressed();
	return m_IsDown; // or somebody who heard of it has cancelled it
}

// Up, fire and cancel all pass through here; whichever comes first calls Released, and the others
// find nothing left to let go.
void UIButton::LetGo() { if (std::exchange(m_IsDown, false)) Released(); }

void UIButton::OnButtonUp()
{
	LetGo();
	if (ButtonCtrl) ButtonCtrl->CurrentButtonState = Moment::ButtonUp;
	if (IsEnabled) SwitchSprite(ButtonUpSpriteName); // or it was switched off meanwhile, and shows it
	MoveIcon({});
	Tell(Moment::ButtonUp, ButtonUpResponse);
}

void UIButton::OnButtonFire()
{
	LetGo();
	State = TouchInput::BaseTouchableState::IsDeactive;
	if (IsEnabled) SwitchSprite(ButtonUpSpriteName);
	MoveIcon({});
	if (TelemetryEnabled) LogTap();
	// The sound follows the telling, so a listener can still mute it or exchange the clip.
	Tell(Moment::ButtonFire, ButtonFiredResponse);
	PlaySound(ButtonFireSFX);
}

void UIButton::LogTap() const
{
	// A button Buy is logged as Shop.Buy_Tapped within a context named Shop, and as Buy_Tapped
	// without one.
	const auto context = RadazTelemetry::GetFullContext().empty() ? nullptr : RadazTelemetry::GetCurrentContext();
	RadazTelemetry::LogEvent((context ? context->ContextName() + "." : "") + Name() + "_Tapped");
}

void UIButton::OnButtonCancel()
{
	LetGo();
	State = TouchInput::BaseTouchableState::IsDeactive;
	if (ButtonCtrl) ButtonCtrl->CurrentButtonState = Moment::ButtonCancel;
	if (IsEnabled) SwitchSprite(ButtonUpSpriteName);
	MoveIcon({});
	Tell(Moment::ButtonCancel, ButtonCancelResponse);
}

void UIButton::CancelButton()
{
	// For callers such as ScrollableView, whose drag takes the touch over. It drops the touches
	// held as well, which OnButtonCancel alone doesn't do.
	if (!ButtonCtrl) return;
	ButtonCtrl->GetTouchHandler().ForgetAllTouches();
	OnButtonCancel();
}

void UIButton::Tell(Moment moment, const UIButtonResponse& response)
{
	if (!ButtonCtrl) return;
	// The state is set before the response runs, so that the response can read it; NotifyObservers
	// then passes it on and clears it.
	ButtonCtrl->CurrentButtonState = moment;
	response();
	NotifyObservers();
}

// The moment can be read only while they are told of it.
void UIButton::NotifyObservers(const std::any& args)
{
	// Arguments of another type go out unchanged. With none, or with a Moment, the observers get
	// the button's current state instead, not the value passed in.
	if (args.has_value() && !std::any_cast<Moment>(&args)) return BaseTouchable::NotifyObservers(args);
	if (!ButtonCtrl) return;
	BaseTouchable::NotifyObservers(ButtonCtrl->CurrentButtonState);
	ButtonCtrl->CurrentButtonState = Moment::ButtonIdle;
}

bool UIButton::IsMoment(const ISubject& subject, const std::any& args, Moment moment) const
{
	// The cast yields null for arguments of another type, so an observer of several subjects can
	// ask this about whatever it is told.
	const Moment* told = std::any_cast<Moment>(&args);
	return &subject == this && told && *told == moment;
}

}
