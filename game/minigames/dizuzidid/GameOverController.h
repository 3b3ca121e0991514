#pragma once
#include "Arms.h"
#include "FruitPositionController.h"
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <game/frame/motion/Pulse.h>

namespace RadazTrovapark::DizuZidid
{

// The clock: it runs down, each catch gives it some seconds back, and a round ends with it, or when the hoop has fallen.
class GameOverController : public Component
{
public:
	using Values = Configurations::GameOverControllerValues;

	Event<bool> OnEnd;  // whether the hoop has fallen
	Event<> OnLastTick; // of the last ten seconds, each

	void Initialize(const Values& values) { m_Values = values; }
	void OnGameBegin();
	void Stop() { m_Timer.Pause(); }
	void Hide() { m_Display->SetActive(false); } // the clock
	void Reset();
	void OnScore(eFruitType type, glm::vec3 position);
	void Step();        // in each physics step of the round
	bool HasFallen() const { return m_FloorLevelTransform->Position().y > m_Hoop->Bounds().min.y; }
	float RemainingTime() const { return m_Timer.TimeLeft(); }

protected:
	void OnWake() override;

private:
	void UpdateTimeText();
	void StopPulse();
	void Flash(float pulse);
	void ReachForHoop();
	void EndGame();

	Ref<SceneObject> m_Display; // of the clock, in a round
	Ref<SceneObject> m_FloorLevelTransform;
	Ref<Hoop> m_Hoop;
	Ref<Radaz::UI::Components::Text::BoundedText> m_TimeUI;
	Ref<Pulse> m_TimePulse;
	Ref<SceneObject> m_Waves; // beside the clock, while it pulses
	Ref<Arms> m_Thorns;       // of those who stand on the floor
	Ref<AudioClip> m_TimerSFX, m_TimerDoneSFX, m_FallSFX;

	Values m_Values;
	Radaz::Utilities::Timer m_Timer;
	int m_ShownSeconds = -1;
	bool m_IsFlashing = false;

	FIELDS(m_Display, m_FloorLevelTransform, m_Hoop, m_TimeUI, m_TimePulse, m_Waves, m_Thorns, m_TimerSFX, m_TimerDoneSFX, m_FallSFX)
};

}
