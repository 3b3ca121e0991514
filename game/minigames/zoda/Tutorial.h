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

private:
	Ref<LocalizedPulseText> m_MessageText;
	float m_InactivityTime = 2.5f; // seconds
	Radaz::Utilities::Timer m_HintTimer;

	FIELDS(m_MessageText, m_InactivityTime)
};

// "Pick a colour!" While nobody does, one pot after the other swells.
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
	void StopBouncing();

	std::vector<Ref<ColourChangeButton>> m_Buttons;
	glm::vec3 m_ButtonHintScale{0.25f, 0.25f, 0};
	float m_HintBounceDuration = 2; // seconds for each pot
	int m_HintBounceVibrato = 1;
	float m_HintBounceElasticity = 1;
	Sequence m_HintSequence;

	FIELDS(m_Buttons, m_ButtonHintScale, m_HintBounceDuration, m_HintBounceVibrato, m_HintBounceElasticity)
};

// "Make it all one colour!"
class ZodaTutorialFillBoardState : public ZodaTutorialState
{
public:
	void OnBegin() override;
	void OnEnd() override;
	void ResetState() override;

protected:
	std::string TextLocalizedKey() const override { return "ZODA_INTRO_01"; }

private:
	void OnMoveComplete(bool isSolved) { if (isSolved) FinishAfterText(); }

	Ref<NodeController> m_Board;

	FIELDS(m_Board)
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
