#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.TouchInput/BaseTouchable.h>
#include <Radaz.TouchInput/Components/ButtonComponent.h>
#include <engine/audio/AudioClip.h>
#include <engine/core/Event.h>

namespace Radaz::UI::Components
{

using Patterns::Observer::ISubject;

using UIButtonResponse = Event<>;

// The button of every screen in the world. It needs a collider; its face is the first sprite on it or below. Screens take
// one of the templates in assets/templates/UI/ and listen:
//
//     m_PlayButton->ButtonFiredResponse.Add(this, &MainMenu::OnPlay);
//
// Sliding off lets it go, sliding back presses it again. Each moment shows a sprite, sounds, raises its event and tells the
// observers; IsFired and the like say which moment it is.
class UIButton : public TouchInput::BaseTouchable, public TouchInput::IButton
{
public:
	Ref<Sprites::RadazSprite> Sprite, IconSprite;
	Ref<SceneObject> IconObject;           // moves while it is pressed
	bool IsEnabled = true;                 // off: it refuses presses and shows it; see SetEnabled
	int UIButtonID = 0;                    // for the game
	std::string ActionKey;                 // of the flow: where buttons lead that go somewhere, such as ActionUIButton
	Ref<AudioClip> ButtonFireSFX, ButtonDownSFX;
	bool IsPlaySFXOneShot = true;          // off: its sound cuts off the one before
	bool MuteSFX = false;
	bool TelemetryEnabled = false;         // taps are reported
	std::string ButtonUpSpriteName, ButtonDownSpriteName, ButtonDisableSpriteName; // empty: nothing changes
	std::string IconEnableSpriteName, IconDisableSpriteName;
	bool SwallowsTouches = true;           // nothing behind it is touched
	bool UseMultiTouches = true;
	bool CancelPreviousTouches = false;    // a new finger takes the place of the one before
	glm::vec3 IconObjectDownOffset{0}, IconObjectInitialPosition{0};

	UIButtonResponse ButtonDownResponse;   // also whenever the finger moves on it
	UIButtonResponse ButtonUpResponse;     // slid off
	UIButtonResponse ButtonFiredResponse;  // let go on it
	UIButtonResponse ButtonCancelResponse; // let go elsewhere, or taken away
	UIButtonResponse Pressed, Released;    // once a press, however much the finger moves on it and whichever way it ends

	TouchInput::TouchPriority TouchPriority() const { return _touchPriority; }
	void SetTouchPriority(TouchInput::TouchPriority priority);
	float CancelThreshold() const { return _cancelThreshold; } // pixels that a finger may move; 0: any way
	void SetCancelThreshold(float threshold);
	void SetSwallowsTouches(bool swallows);
	TouchInput::TouchHandler* TouchHandler() const { return ButtonCtrl ? &ButtonCtrl->GetTouchHandler() : nullptr; }
	TouchInput::Components::ButtonComponentState ButtonComponentState() const; // of the moment; idle but for its observers

	virtual void SwitchSprite(const std::string& name);
	virtual void SwitchIconSprite(const std::string& name);
	virtual void SetEnabled(bool isEnabled); // of the button; the component itself stays switched on
	virtual void RefreshVisualStartState();
	void CancelButton();                     // lets go all fingers
	bool IsHeldDown() const { return m_IsDown; }

	void NotifyObservers(const std::any& args = {}) override;
	bool IsFired(const ISubject& subject, const std::any& args) const { return IsMoment(subject, args, Moment::ButtonFire); }
	bool IsDown(const ISubject& subject, const std::any& args) const { return IsMoment(subject, args, Moment::ButtonDown); }
	bool IsUp(const ISubject& subject, const std::any& args) const { return IsMoment(subject, args, Moment::ButtonUp); }
	bool IsCanceled(const ISubject& subject, const std::any& args) const { return IsMoment(subject, args, Moment::ButtonCancel); }

	bool OnButtonDown() override;
	void OnButtonUp() override;
	void OnButtonFire() override;
	void OnButtonCancel() override;

protected:
	void OnWake() override;
	void OnStart() override;
	void OnDestroy() override;

	std::unique_ptr<TouchInput::Components::ButtonComponent> ButtonCtrl;

private:
	using Moment = TouchInput::Components::ButtonComponentState;

	bool IsMoment(const ISubject& subject, const std::any& args, Moment moment) const;
	void Tell(Moment moment, const UIButtonResponse& response);
	void PlaySound(AudioClip* clip) const;
	void LogTap() const;
	void MoveIcon(glm::vec3 offset);
	void LetGo();

	TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Lowest;
	float _cancelThreshold = 0;
	bool m_IsDown = false;
	bool m_HasStarted = false;

	FIELDS(Sprite, IconSprite, IconObject, IsEnabled, UIButtonID, ActionKey, ButtonFireSFX, ButtonDownSFX, IsPlaySFXOneShot, MuteSFX, TelemetryEnabled, ButtonUpSpriteName,
		ButtonDownSpriteName, ButtonDisableSpriteName, IconEnableSpriteName, IconDisableSpriteName, SwallowsTouches, UseMultiTouches,
		CancelPreviousTouches, IconObjectDownOffset, _touchPriority, _cancelThreshold)
};

}
