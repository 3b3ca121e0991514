#pragma once
#include "VazeRezizConfigurationValues.h"
#include <Radaz.Utilities/Timer.h>
#include <game/frame/texts/InGameScoreUI.h>
#include <game/frame/texts/LocalizedPulseText.h>

namespace RadazTrovapark::VazeReziz
{

// Counts what the way, gates and targets are worth, and says so.
class ScoreController : public Component
{
public:
	enum class eScoreType { DISTANCE, GATE, TARGET_CENTER, TARGET_EDGE, TARGET_MISSED, NONE };

	void Initialize(const Configurations::GamePlayValues& values) { m_Config = &values; }
	void OnStartGame() { m_PassiveScoreTimer.Start(PassiveScoreTime); }
	void OnGameOver() { m_PassiveScoreTimer.Stop(); }
	void Reset();
	void AddScore(eScoreType type);

	int CurrentScore() const { return m_ScoreUI->Score(); }
	int Combo() const { return m_MultiplierCount; } // gems in a row

protected:
	void OnWake() override { m_PassiveScoreTimer.OnDone.Add(this, &ScoreController::OnPassiveTimerDone); }
	void OnPhysicsStep() override { m_PassiveScoreTimer.Update(); }

private:
	static constexpr float PassiveScoreTime = 0.5f;

	void OnPassiveTimerDone();
	void Celebrate(int points, const std::string& text);
	bool MaySpeak();

	Ref<InGameScoreUI> m_ScoreUI;
	Ref<ScoreLocalizedPulseText> m_SuccessText;
	int m_DistanceScore = 1;

	const Configurations::GamePlayValues* m_Config = nullptr;
	int m_CurrentLevel = 1;
	int m_DelayedScore = 0;    // for a rim, until the target has been passed
	int m_MultiplierCount = 0;
	bool m_HitBullseye = false;
	double m_QuietUntil = 0;   // the host doesn't praise all the time
	Radaz::Utilities::Timer m_PassiveScoreTimer;

	FIELDS(m_ScoreUI, m_SuccessText, m_DistanceScore)
};

}
