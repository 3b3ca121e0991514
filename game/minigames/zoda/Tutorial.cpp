/*
 * Guides the player through the lesson steps. A state shows its text and starts a timer when it
 * begins; each time the timer runs out it is started again, and the colour state also swells its
 * pots. The player's action, a pressed colour button or a move that solves the board, clears the
 * text, and the callback of that sets IsDone. Handlers are added in OnBegin and taken off in both
 * OnEnd and ResetState, as a lesson can also be broken off half way.
 */
#include "Tutorial.h"

namespace RadazTrovapark::Zoda
{

REGISTER(ZodaTutorialChooseColorState)
REGISTER(ZodaTutorialFillBoardState)
REGISTER(ZodaTutorialContext)

using Radaz::UI::Components::Text::LocalizedTextUtility;

void ZodaTutorialState::OnBegin()
{
	State::OnBegin();
	m_MessageText->DisplayPersistantText(LocalizedTextUtility::GetLocalizedText(TextLocalizedKey(), ""));
	// The same state can begin again after a reset; without this a second handler would be added
	// and one timeout would count twice.
	m_HintTimer.OnDone.RemoveAllOf(this);
	m_HintTimer.OnDone.Add(this, [this] { OnTimerDone(); });
	m_HintTimer.Start(m_InactivityTime);
}

void ZodaTutorialState::OnEnd()
{
	State::OnEnd();
	m_HintTimer.Stop();
}

void ZodaTutorialState::ResetState()
{
	m_MessageText->ClearPersistantText();
	m_HintTimer.Stop();
}

void ZodaTutorialState::FinishAfterText() { m_MessageText->ClearPersistantText({this, [this] { IsDone = true; }}); }

void ZodaTutorialChooseColorState::OnBegin()
{
	ZodaTutorialState::OnBegin();
	StopListening();
	for (const auto& button : m_Buttons) button->ColorSelected.Add(this, &ZodaTutorialChooseColorState::OnButtonPressed);
}

void ZodaTutorialChooseColorState::OnEnd()
{
	ZodaTutorialState::OnEnd();
	StopListening();
}

void ZodaTutorialChooseColorState::ResetState()
{
	StopListening();
	ZodaTutorialState::ResetState();
}

void ZodaTutorialChooseColorState::StopListening()
{
	StopBouncing();
	for (const auto& button : m_Buttons) button->ColorSelected.RemoveAllOf(this);
}

void ZodaTutorialChooseColorState::StopBouncing()
{
	if (!m_HintSequence.IsPlaying()) return;
	m_HintSequence.Kill();
	// The sequence may be killed in mid-swell, so the pots are put back to full size by hand.
	for (const auto& button : m_Buttons) button->Owner().SetLocalScale(1);
}

void ZodaTutorialChooseColorState::OnButtonPressed()
{
	StopListening();
	FinishAfterText();
}

void ZodaTutorialChooseColorState::OnTimerDone()
{
	StopBouncing();
	m_HintSequence = Sequence(this);
	for (const auto& button : m_Buttons)
		if (button->Owner().IsActive()) m_HintSequence.Append(Tween::PunchScale(&button->Owner(), m_ButtonHintScale, m_HintBounceDuration, m_HintBounceVibrato, m_HintBounceElasticity));
	// The base restarts the timer, which makes the hint come again until a button is pressed.
	ZodaTutorialState::OnTimerDone();
}

void ZodaTutorialFillBoardState::OnBegin()
{
	ZodaTutorialState::OnBegin();
	m_Board->m_OnMoveDone.RemoveAllOf(this);
	m_Board->m_OnMoveDone.Add(this, &ZodaTutorialFillBoardState::OnMoveComplete);
}

void ZodaTutorialFillBoardState::OnEnd()
{
	ZodaTutorialState::OnEnd();
	m_Board->m_OnMoveDone.RemoveAllOf(this);
}

void ZodaTutorialFillBoardState::ResetState()
{
	ZodaTutorialState::ResetState();
	m_Board->m_OnMoveDone.RemoveAllOf(this);
}

void ZodaTutorialContext::ResetContext()
{
	// Goes through all states, not just the current one, before the context jumps to its end.
	for (const auto& state : States) if (auto* lesson = dynamic_cast<ZodaTutorialState*>(state.Get())) lesson->ResetState();
	SetCurrentState("END_STATE");
}

}
