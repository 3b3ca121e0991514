#pragma once
#include "DartUI.h"
#include "GroundCrew.h"
#include "Pilot.h"
#include "VevuZuvodoObstacleManager.h"
#include "VevuZuvodoVisualSequenceController.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/hints/TapHint.h>
#include <game/frame/turning/DiveruVivarGameplayButton.h>

namespace RadazTrovapark::VevuZuvodo
{

// Each tap throws the next rocket straight up. In the planet it sticks, and turns with it; one that touches another, or a thorn,
// is lost, and the round with it. When all are in, the planet bursts and the next one comes. Quick throws earn more and more.
class VevuZuvodoGameController : public Component
{
public:
	static constexpr int DART_LANDED_POINTS = 10;
	static constexpr int INITIAL_COMBO_SCORE = 50, COMBO_MULTIPLIER = 2, MAX_COMBO_SCORE = 200;
	static constexpr float COMBO_TIME_DELAY = 0.5f; // seconds: a throw that comes sooner is a quick one

	Event<> Lost;

	void SetUpNewGame();
	void StartGameFromStartScreen(bool isBeginner); // with the first throw
	void Stop();
	void FireDart();
	void OnFingerUp() { m_CanPress = true; }

	bool CanPress() const { return m_CanPress && m_HasStarted && m_DartsThrown < m_DartsToWin; }
	bool IsGapComing(float secondsAhead) const; // would one that is thrown then stick?
	int Level() const { return m_Level; }
	int DartsToWin() const { return m_DartsToWin; }
	int DartsLandedThisRound() const { return m_DartsLandedThisRound; }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	void SetUpGameData(int level);
	void SetUpReload();
	void BringNextDart();
	void Fly(VevuZuvodoDartObject& dart);
	void DartLanded(VevuZuvodoDartObject& dart);
	void Score(bool willCombo);
	void WinGame();
	void LoseGame(VevuZuvodoDartObject& dart, VevuZuvodoDartObject& other);

	Ref<VevuZuvodoDartObject> m_DartPrefab;
	Ref<SceneObject> m_DartParent, m_DartSpawnLocation, m_DartLaunchLocation;
	float m_DartSpeed = 475; // by which a rocket's rise grows, units per physics step in a second
	Ref<DiveruVivar::DiveruVivarGameplayButton> m_Touchable;
	Ref<VevuZuvodoWheel> m_Wheel;
	Ref<VevuZuvodoObstacleManager> m_ObstacleManager;
	Ref<VevuZuvodoVisualSequenceController> m_VisualSetup;
	Ref<DartUI> m_DartUI;
	Ref<GroundCrew> m_Crew;
	Ref<Pilot> m_Pilot;
	Ref<Onlookers> m_Onlookers;
	Ref<SceneObject> m_Watched;            // goes where the newest rocket is
	Ref<ClipPlayer> m_HitParticles, m_Bump;
	Ref<InGameScoreUI> m_ScoreUI;
	std::vector<Ref<Gain>> m_Gains;        // of quick hits
	std::vector<Ref<SceneObject>> m_GainPlaces; // one for each
	Ref<LocalizedPulseText> m_Congrats;
	Ref<Hints::TapHint> m_Hint;

	std::vector<Ref<VevuZuvodoDartObject>> m_Darts; // as many as have ever been needed
	Ref<SceneObject> m_NewestDart;
	int m_DartsToWin = 1, m_DartsThrown = 0, m_DartsLandedThisRound = 0;
	int m_Level = 0;                       // from 0 on
	int m_CurrentCombo = 0, m_QuickHits = 0;
	float m_CurrentBonusTime = COMBO_TIME_DELAY; // since the last throw
	bool m_HasStarted = false;
	bool m_CanPress = true;                // a finger has been lifted: each touch throws one rocket
	Tween m_NextLevel;

	FIELDS(m_DartPrefab, m_DartParent, m_DartSpawnLocation, m_DartLaunchLocation, m_DartSpeed, m_Touchable, m_Wheel, m_ObstacleManager, m_VisualSetup, m_DartUI, m_Crew, m_Pilot, m_Onlookers,
		m_Watched, m_HitParticles, m_Bump, m_ScoreUI, m_Gains, m_GainPlaces, m_Congrats, m_Hint)
};

}
