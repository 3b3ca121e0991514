/*
 * A switch that turns over when it is tapped, and a group that keeps one of several switches on.
 * ButtonOn is the lasting state: a press just previews a look through Show, while firing goes
 * through SetButtonOn, which changes state and look together. The group observes its switches,
 * answers a fire by setting them on or off by id, then passes that id to its own observers.
 */
#include "UIToggleButton.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Sprites/Animations/RadazAnimatedSprite.h>

namespace Radaz::UI::Components
{

REGISTER(UIToggleButton)
REGISTER(ToggleButtonGroup)

void UIToggleButton::OnWake()
{
	if (!Sprite) Sprite = Owner().GetBelow<Sprites::RadazSprite>();
	m_Button = std::make_unique<TouchInput::Components::ButtonComponent>(*this);
	m_Button->GetTouchHandler().SwallowsTouches = SwallowsTouches;
	m_Button->GetTouchHandler().HandleMultipleTouch = UseMultiTouches;
	m_Button->RegisterTouchComponent(TouchPriority);
}

void UIToggleButton::OnDestroy()
{
	BaseTouchable::OnDestroy();
	if (m_Button) m_Button->UnregisterTouchComponent();
}

void UIToggleButton::SetButtonOn(bool isOn)
{
	ButtonOn = isOn;
	Show(isOn, true);
}

void UIToggleButton::Show(bool isOn, bool withIcon)
{
	const std::string& face = isOn ? ButtonOnSpriteName : ButtonOffSpriteName;
	const int clip = isOn ? ButtonOnAnimationId : ButtonOffAnimationId;
	if (auto* animated = dynamic_cast<Sprites::Animations::RadazAnimatedSprite*>(Sprite.Get()))
	{
		// A press while off asks for the clip of the on state and firing asks for it again; m_Clip
		// keeps it from starting over.
		if (std::exchange(m_Clip, clip) != clip) animated->Play(clip); // one that was pressed goes on when it is let go
	}
	else if (Sprite && !face.empty()) Sprite->SwitchSprite(face);
	const std::string& icon = isOn ? ButtonOnIconSpriteName : ButtonOffIconSpriteName;
	if (withIcon && IconSprite && !icon.empty()) IconSprite->SwitchSprite(icon);
}

void UIToggleButton::CancelButton()
{
	if (m_Button) m_Button->GetTouchHandler().ForgetAllTouches();
	OnButtonCancel();
}

bool UIToggleButton::OnButtonDown()
{
	if (!IsActive()) return false;
	// A switch that is on already looks no different until it is let go.
	if (UseButtonPressState) Show(true, SwitchIconOnButtonPress);
	SetIsTouchLocked(true);
	NotifyObservers(Moment::ButtonDown);
	return true;
}

void UIToggleButton::OnButtonUp()
{
	// Back to the look of the true state. The touch stays locked, as the finger may slide back;
	// firing or cancelling unlocks it.
	if (UseButtonPressState) Show(ButtonOn, SwitchIconOnButtonPress);
	NotifyObservers(Moment::ButtonUp);
}

void UIToggleButton::OnButtonCancel()
{
	if (UseButtonPressState) Show(ButtonOn, SwitchIconOnButtonPress);
	SetIsTouchLocked(false);
	NotifyObservers(Moment::ButtonCancel);
}

void UIToggleButton::OnButtonFire()
{
	// Chosen before the state turns: if it is on now, this tap turns it off.
	if (const Ref<AudioClip>& sound = ButtonOn ? ButtonIsDownSFX : ButtonFireSFX) Audio::AudioManager::Instance().PlayUISFX(sound);
	SetButtonOn(!ButtonOn);
	SetIsTouchLocked(false);
	// A group that hears this sets the tapped switch on again if the tap has turned it off.
	NotifyObservers(Moment::ButtonFire);
	Turned();
}

void ToggleButtonGroup::OnStart()
{
	SubjectObserver::OnStart();
	RegisterToggleBtnList();
}

void ToggleButtonGroup::RegisterToggleBtnList()
{
	for (UIToggleButton* button : ToggleButtons) if (button) button->RegisterObserver(*this);
}

void ToggleButtonGroup::OnNotify(ISubject& subject, const std::any& args)
{
	const auto* moment = std::any_cast<TouchInput::Components::ButtonComponentState>(&args);
	const auto* button = dynamic_cast<UIToggleButton*>(&subject);
	if (!button || !moment || *moment != TouchInput::Components::ButtonComponentState::ButtonFire) return;
	const int id = button->UIButtonID;
	SetActiveButton(id);
	NotifyObservers(id);
}

void ToggleButtonGroup::SetActiveButton(int btnId)
{
	// SetButtonOn notifies nobody, so this doesn't lead back into OnNotify. An id that no switch
	// has turns them all off.
	for (UIToggleButton* button : ToggleButtons) if (button) button->SetButtonOn(button->UIButtonID == btnId);
}

}
