/*
 * Passes touches on to the wheel while the main menu is on top, and measures how long nothing
 * happens. Once StartInactivityTimer has been called, OnFrame runs two clocks: one leads to a
 * remark by the host, the other to the calm state with fewer frames. A finger or a moving wheel
 * sets both back. Every change of the calm state goes through CalmDown, and stopping the timer or
 * destroying the component ends it.
 */
#include "GameScrollTouchController.h"
#include "MainMenuView.h"
#include <Radaz.Sprites/Sway.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <game/frame/motion/BackgroundLightController.h>
#include <game/frame/stage/Audience.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(GameScrollTouchController)

using Dialogue::DialogueManager;

namespace
{

constexpr glm::vec2 FTUX_INACTIVITY_TIME{7, 7}, INACTIVITY_TIME{45, 65}; // seconds until the host says something
constexpr float GrinTime = 3.2f; // once through the clip
constexpr float CalmAfter = 60;
constexpr int CalmFrameRate = 20;

}

void GameScrollTouchController::OnWake()
{
	BeginTouching({.Priority = m_TouchPriority, .SwallowsTouches = false, .ShouldCancelPreviousTouches = true});
}

void GameScrollTouchController::OnDestroy()
{
	TouchArea::OnDestroy();
	CalmDown(false);
}

void GameScrollTouchController::StartInactivityTimer()
{
	m_UpdateInactivity = true;
	m_CurrentInactiveTime = m_Stillness = 0;
	SetNextInactivityTime();
}

void GameScrollTouchController::StopInactivityTimer()
{
	m_UpdateInactivity = false;
	CalmDown(false);
}

void GameScrollTouchController::SetNextInactivityTime()
{
	// In the first round both ends of the range are 7, so the wait is always 7 seconds; otherwise
	// it is drawn anew between 45 and 65.
	const bool isFirstVisit = Sessions::QZKSession::IsFirstRound();
	const glm::vec2 time = isFirstVisit ? FTUX_INACTIVITY_TIME : INACTIVITY_TIME;
	m_NextInactiveTime = GlobalRandom::Range(time.x, time.y);
}

void GameScrollTouchController::CalmDown(bool isCalm)
{
	// OnFrame calls this again and again with the same value; only a real change gets past this
	// line, so the backdrop isn't searched every frame.
	if (std::exchange(m_IsCalm, isCalm) == isCalm) return;
	m_FewFrames = isCalm ? Time::ClaimFrameRate(CalmFrameRate) : Claim();
	if (!m_Backdrop) return; // the menu is closing
	const auto setMoving = [isCalm](const auto& components) { for (auto* component : components) component->SetEnabled(!isCalm); };
	setMoving(m_Backdrop->GetAllBelow<Radaz::Sprites::Sway>(true));
	setMoving(m_Backdrop->GetAllBelow<Radaz::Sprites::Turns>(true));
	setMoving(m_Backdrop->GetAllBelow<Audience>(true));
	setMoving(m_Backdrop->GetAllBelow<BackgroundLight>(true));
	setMoving(m_Backdrop->GetAllBelow<BackgroundLightController>(true));
}

void GameScrollTouchController::OnFrame()
{
	if (!m_UpdateInactivity) return;
	const Touch* pointer = Touches::Pointer();
	// A touch marked isThumb doesn't count as activity, so it neither resets the clocks nor ends
	// the calm.
	if ((pointer && !pointer->isThumb) || !m_GameScroller->IsResting())
	{
		m_CurrentInactiveTime = m_Stillness = 0;
		return CalmDown(false);
	}
	// This clock runs on while the host talks, unlike the one below, so his remarks don't put off
	// the calm.
	m_Stillness += Time::Frame();
	const bool isTalking = DialogueManager::Instance().IsShown(); // then he hasn't been silent for long enough yet
	m_CurrentInactiveTime = isTalking ? 0 : m_CurrentInactiveTime + Time::Frame();
	if (m_Stillness > CalmAfter) CalmDown(true);
	if (m_CurrentInactiveTime < m_NextInactiveTime) return;
	// Only the next waiting time is drawn here. The clock itself goes back to 0 in the following
	// frames, when they find the dialogue shown.
	SetNextInactivityTime();
	const auto grin = [host = m_Host.Get()] { host->ShowInPassing(Host::eHostEmotion::MISCHIEVOUS, GrinTime); };
	DialogueManager::Instance().Show(*m_InactivityDialogue, {.OnHidden = {m_Host.Get(), grin}}, false);
}

bool GameScrollTouchController::OnTouchBegan(const TouchEvent& touch)
{
	if (!MainMenuView::IsOnTop()) return false;
	m_GameScroller->OnTouchBegan(touch);
	return true;
}

void GameScrollTouchController::OnTouchMoved(const TouchEvent& touch)
{
	if (MainMenuView::IsOnTop()) m_GameScroller->OnTouchMoved(touch);
}

// Passed on without asking whether the menu is on top: a finger that took hold of the wheel
// earlier must still be able to let go after something has covered the menu.
void GameScrollTouchController::OnTouchEnded(const TouchEvent& touch) { m_GameScroller->OnTouchEnd(touch); }

}
