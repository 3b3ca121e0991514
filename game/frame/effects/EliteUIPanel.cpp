/*
 * Slides a panel between its shown place and a hidden one that lies m_HiddenPositionDiff away.
 * Show and Hide set the passing status and hand over to MoveTo, which either jumps or starts a
 * tween. Both ways end in OnAnimationComplete, which settles the final status, the buttons and the
 * callback. Places can only be computed after Initialize, so Show and Hide call it themselves.
 */
#include "EliteUIPanel.h"
#include <Radaz.Audio/AudioManager.h>

REGISTER(EliteUIPanel)

using Radaz::Audio::AudioManager;

void EliteUIPanel::OnStart()
{
	SubjectObserver::OnStart();
	Initialize();
}

void EliteUIPanel::OnDestroy()
{
	SubjectObserver::OnDestroy();
	OnCompleteCallback.Clear();
	m_Tweener.Kill();
}

// Whoever comes first: the start, or somebody who moves it.
void EliteUIPanel::Initialize()
{
	// The flag is set before the rest runs, so the Hide below, which calls Initialize again,
	// returns here instead of recursing.
	if (std::exchange(m_IsInit, true)) return;
	m_DefaultLocalPosition = Owner().LocalPosition();
	if (m_HiddenAtStart)
	{
		// The object stands at its hidden place now: at (0, -400, 0) with a difference of (0,
		// -400, 0), the shown place becomes (0, 0, 0).
		m_DefaultLocalPosition -= m_HiddenPositionDiff;
		m_PanelStatus = ePanelStatus::HIDDEN;
	}
	else if (m_HideOnStart) Hide(0, false, true);
}

glm::vec3 EliteUIPanel::DefaultWorldPosition() const
{
	const SceneObject* parent = Owner().Parent();
	return parent ? parent->ToWorld(m_DefaultLocalPosition) : m_DefaultLocalPosition;
}

void EliteUIPanel::SetDefaultWorldPosition(glm::vec3 position)
{
	const SceneObject* parent = Owner().Parent();
	m_DefaultLocalPosition = parent ? parent->ToLocal(position) : position;
}

void EliteUIPanel::Show(float duration, bool playSFX, bool triggerCallback)
{
	Initialize();
	if (duration != 0 && (m_PanelStatus == ePanelStatus::SHOWN || m_PanelStatus == ePanelStatus::SHOWING)) return;
	m_PanelStatus = ePanelStatus::SHOWING;
	MoveTo(m_DefaultLocalPosition, duration, false, triggerCallback);
	if (playSFX) AudioManager::Instance().PlaySFX(m_SFXShow);
	if (m_EnableButtonsWhileMovingIn) EnableButtons(true);
}

void EliteUIPanel::Hide(float duration, bool playSFX, bool triggerCallback)
{
	Initialize();
	if (duration != 0 && (m_PanelStatus == ePanelStatus::HIDDEN || m_PanelStatus == ePanelStatus::HIDING)) return;
	m_PanelStatus = ePanelStatus::HIDING;
	MoveTo(m_DefaultLocalPosition + m_HiddenPositionDiff, duration, true, triggerCallback);
	if (playSFX) AudioManager::Instance().PlaySFX(m_SFXHide);
	EnableButtons(false);
}

void EliteUIPanel::MoveTo(glm::vec3 position, float duration, bool isHidden, bool triggerCallback)
{
	// An earlier movement has to stop first, or two tweens would pull at the same position.
	m_Tweener.Kill();
	m_TriggersCallback = triggerCallback;
	if (duration == 0)
	{
		Owner().SetLocalPosition(position);
		OnAnimationComplete(isHidden, triggerCallback);
		return;
	}
	// The lambda reads m_TriggersCallback when the movement ends, not now, so CompleteAnimation
	// can still change it on the way.
	m_Tweener = Tween::MoveLocal(&Owner(), position, duration).Ease(m_EaseType).OnComplete(this, [this, isHidden] { OnAnimationComplete(isHidden, m_TriggersCallback); });
}

void EliteUIPanel::OnAnimationComplete(bool isHidden, bool triggerCallback)
{
	m_PanelStatus = isHidden ? ePanelStatus::HIDDEN : ePanelStatus::SHOWN;
	EnableButtons(!isHidden);
	if (triggerCallback) OnCompleteCallback(isHidden, *this);
}

void EliteUIPanel::CompleteAnimation(bool triggerCallback)
{
	// Set before Complete, so that the value is in place when the lambda from MoveTo reads it.
	m_TriggersCallback = triggerCallback;
	if (m_PanelStatus == ePanelStatus::SHOWING || m_PanelStatus == ePanelStatus::HIDING) m_Tweener.Complete();
}

void EliteUIPanel::EnableButtons(bool isEnabled) { for (const auto& button : m_UIButtons) if (button) button->SetEnabled(isEnabled); }
