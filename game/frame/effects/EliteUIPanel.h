#pragma once
#include <Radaz.Patterns/Observer/Observer.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/animation/Tween.h>

// A UIPanel whose buttons can only be pressed while it is shown, and which tells its state.
//
//     <EliteUIPanel m_HiddenAtStart="true" m_HiddenPositionDiff="0 -400 0" m_EaseType="OutBack" m_UIButtons="#yes #no"/>
//     m_Panel->Show(true, false);
class EliteUIPanel : public Radaz::Patterns::Observer::SubjectObserver
{
public:
	enum class ePanelStatus { NONE, SHOWN, SHOWING, HIDDEN, HIDING };

	Event<bool, EliteUIPanel&> OnCompleteCallback; // true: it is hidden now

	// With a duration of 0 it jumps, wherever it is.
	virtual void Show(bool playSFX = true, bool triggerCallback = true) { Show(m_AnimationDuration, playSFX, triggerCallback); }
	virtual void Hide(bool playSFX = true, bool triggerCallback = true) { Hide(m_AnimationDuration, playSFX, triggerCallback); }
	virtual void Show(float duration, bool playSFX, bool triggerCallback);
	virtual void Hide(float duration, bool playSFX, bool triggerCallback);
	virtual void CompleteAnimation(bool triggerCallback);
	virtual void ResetPanelStatus() { m_PanelStatus = ePanelStatus::NONE; } // the next Show or Hide moves it, wherever it is

	float AnimationDuration() const { return m_PanelStatus == ePanelStatus::HIDDEN ? 0 : m_AnimationDuration; }
	void SetAnimationDuration(float seconds) { m_AnimationDuration = seconds; }
	ePanelStatus CurrentStatus() const { return m_PanelStatus; }
	const glm::vec3& DefaultLocalPosition() const { return m_DefaultLocalPosition; } // where it is shown
	void SetDefaultLocalPosition(glm::vec3 position) { m_DefaultLocalPosition = position; }
	glm::vec3 DefaultWorldPosition() const;
	void SetDefaultWorldPosition(glm::vec3 position);
	const glm::vec3& HiddenPositionDiff() const { return m_HiddenPositionDiff; }

protected:
	void OnStart() override;
	void OnDestroy() override;
	virtual void Initialize();
	virtual void OnAnimationComplete(bool isHidden, bool triggerCallback);

private:
	void MoveTo(glm::vec3 position, float duration, bool isHidden, bool triggerCallback);
	void EnableButtons(bool isEnabled);

	bool m_HideOnStart = false;
	bool m_HiddenAtStart = false;             // the scene has put it to its hidden place
	glm::vec3 m_HiddenPositionDiff{0};        // from the shown to the hidden place
	Ref<AudioClip> m_SFXShow, m_SFXHide;
	Ease m_EaseType = Ease::Linear;
	float m_AnimationDuration = 0.3f;
	std::vector<Ref<Radaz::UI::Components::UIButton>> m_UIButtons;
	bool m_EnableButtonsWhileMovingIn = false;
	bool m_IsInit = false;
	ePanelStatus m_PanelStatus = ePanelStatus::SHOWN;
	Tween m_Tweener;
	bool m_TriggersCallback = true;           // when the movement ends by itself
	glm::vec3 m_DefaultLocalPosition{0};

	FIELDS(m_HideOnStart, m_HiddenAtStart, m_HiddenPositionDiff, m_SFXShow, m_SFXHide, m_EaseType, m_AnimationDuration, m_UIButtons, m_EnableButtonsWhileMovingIn)
};
