#pragma once
#include "NodeController.h"
#include <Radaz.Patterns/States/Context.h>
#include <game/frame/texts/LocalizedPulseText.h>

namespace RadazTrovapark::Zoda
{

// A step of the lesson that the first levels are: its hint stays until the player has done it.
class ZodaTutorialState : public Radaz::Patterns::States::State
{
public:
	void OnBegin() override;
	void OnEnd() override;
	void UpdateState() override { m_HintTimer.Update(); }
	virtual void ResetState(); // the lesson is broken off

protected:
	virtual std::string TextLocalizedKey() const { return {}; }
	virtual void OnTimerDone() { m_HintTimer.Start(m_InactivityTime); }
	void FinishAfterText();
	void PointAt(const Component& goal); // for those who don't read
	void HideHand() { m_Hand->SetActive(false); }
	bool IsPointing() const { return m_Hand->IsActive(); }

	Ref<NodeController> m_Board;

private:
	Ref<LocalizedPulseText> m_MessageText;
	Ref<SceneObject> m_Hand;
	float m_InactivityTime = 2.5f; // seconds
	Radaz::Utilities::Timer m_HintTimer;

	FIELDS(m_Board, m_MessageText, m_Hand, m_InactivityTime)
};

// "Pick a colour!" While nobody does, one pot after the other hops.
class ZodaTutorialChooseColorState : public ZodaTutorialState
{
public:
	void OnBegin() override;
	void OnEnd() override;
	void ResetState() override;

protected:
	std::string TextLocalizedKey() const override { return "ZODA_INTRO_02"; }
	void OnTimerDone() override;

private:
	void OnButtonPressed();
	void StopListening();

	std::vector<Ref<ColourChangeButton>> m_Buttons;
	float m_HintBounceDuration = 0.3f; // from one pot to the next
	Sequence m_HintSequence;

	FIELDS(m_Buttons, m_HintBounceDuration)
};

// "Turn the whole board one colour!" While nobody does, the others hop.
class ZodaTutorialFillBoardState : public ZodaTutorialState
{
public:
	void OnBegin() override;
	void OnEnd() override;
	void UpdateState() override;
	void ResetState() override;

protected:
	std::string TextLocalizedKey() const override { return "ZODA_INTRO_01"; }
	void OnTimerDone() override;

private:
	void OnMoveComplete(bool isSolved) { if (isSolved) FinishAfterText(); }
	void PointAtNextMove();

	eNodeStates m_PointsFor = eNodeStates::NONE; // the colour that was chosen then

	FIELDS()
};

class ZodaTutorialContext : public Radaz::Patterns::States::Context
{
public:
	void StartTutorial() { SetCurrentState(m_InitialStateId); }
	void ResetContext();

private:
	std::string m_InitialStateId;

	FIELDS(m_InitialStateId)
};

}
