#pragma once
#include "UIButton.h"

namespace Radaz::UI::Components
{

// A switch: each tap turns it over. Its face shows the sprite of its state, or plays the clip if it is an animated one.
//
//     <copy of="Prefabs/UI/Toggle" name="Music"><UIToggleButton ButtonOn="false"/></copy>
class UIToggleButton : public TouchInput::BaseTouchable, public TouchInput::IButton
{
public:
	int UIButtonID = 0;                               // within its group
	Ref<AudioClip> ButtonFireSFX, ButtonIsDownSFX;    // turned on, and off
	int ButtonOnAnimationId = 0, ButtonOffAnimationId = 1;
	std::string ButtonOnSpriteName, ButtonOffSpriteName;
	Radaz::TouchInput::TouchPriority TouchPriority = Radaz::TouchInput::TouchPriority::Lowest;
	bool SwallowsTouches = true;
	bool UseMultiTouches = true;
	bool ButtonOn = true;
	Ref<Sprites::RadazSprite> Sprite, IconSprite;     // without the first: the one on its object or below
	std::string ButtonOnIconSpriteName, ButtonOffIconSpriteName;
	bool UseButtonPressState = true;                  // pressed while off, it looks on already
	bool SwitchIconOnButtonPress = false;
	UIButtonResponse Turned;                          // by a tap

	virtual void SetButtonOn(bool isOn);              // also while it can't be pressed
	virtual void CancelButton();

	bool OnButtonDown() override;
	void OnButtonUp() override;
	void OnButtonFire() override;
	void OnButtonCancel() override;

protected:
	void OnWake() override;
	void OnStart() override { SetButtonOn(ButtonOn); }
	void OnDestroy() override;

private:
	using Moment = TouchInput::Components::ButtonComponentState;
	void Show(bool isOn, bool withIcon);

	std::unique_ptr<TouchInput::Components::ButtonComponent> m_Button;
	int m_Clip = -1; // that its face was asked for last

	FIELDS(UIButtonID, ButtonFireSFX, ButtonIsDownSFX, ButtonOnAnimationId, ButtonOffAnimationId, ButtonOnSpriteName, ButtonOffSpriteName, TouchPriority, SwallowsTouches, UseMultiTouches, ButtonOn,
		Sprite, IconSprite, ButtonOnIconSpriteName, ButtonOffIconSpriteName, UseButtonPressState, SwitchIconOnButtonPress)
};

// Of the switches that it lists one is on: the last that was tapped. Observers are told its id.
class ToggleButtonGroup : public Patterns::Observer::SubjectObserver
{
public:
	std::vector<Ref<UIToggleButton>> ToggleButtons;
	void RegisterToggleBtnList(); // after some have joined the list

	virtual void SetActiveButton(int btnId);
	void OnNotify(ISubject& subject, const std::any& args) override;

protected:
	void OnStart() override;

	FIELDS(ToggleButtons)
};

}
