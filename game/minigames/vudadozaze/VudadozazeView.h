#pragma once
#include "BestFlag.h"
#include "ExperienceBar.h"
#include "KnightLook.h"
#include "Skies.h"
#include "TurnHint.h"
#include "VudadozazeCamera.h"
#include "VudadozazeCharacter.h"
#include "VudadozazeLevelController.h"
#include <Radaz.UI.Components/UIButton.h>
#include <game/frame/events/GameEventDispatcher.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/texts/LocalizedPulseText.h>

namespace RadazTrovapark::Vudadozaze
{

struct VudadozazeCharacterEvent : GameEvents::BaseGameEvent
{
	int NewLevel = 0; // that the knight has reached
};

// Hero Path: a knight runs up a path in the air, each tap turns him at a corner, and imps in his way are knocked off it.
class VudadozazeView : public TrovaparkView, public Radaz::SeededRandom::ISeed
{
public:
	// For whoever counts along.
	static constexpr const char* ENEMY_DEFEATED_EVENT_KEY = "ENEMY_DEFEATED_EVENT_KEY"; // a ScoreEvent with its points
	static constexpr const char* ON_NEW_BEST_REACHED_EVENT = "ON_NEW_BEST_REACHED_EVENT"; // a ScoreEvent
	static constexpr const char* ON_LEVEL_UP_EVENT_KEY = "ON_LEVEL_UP_EVENT_KEY"; // a VudadozazeCharacterEvent

	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewClosed() override;
	void LoseFocus(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::RUDU_DOROD; }
	SceneObject* GetAdditiveUI() override { return m_StartIslets; }
	bool IsBeginner() const override; // who has never got past the first corners
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;
	void SeedRandom(Radaz::SeededRandom::Random& random) override { m_Random = random.GetRandomInstance(*this); }

protected:
	void OnPhysicsStep() override;

private:
	void InitSeededRandom();
	float GetCurrentSpeed() const;
	void UpdateDistance(float height);
	void OnBiomeEntered(eBiome biome);
	void OnEnemyReached(VudadozazeCollectable& enemy);
	void OnLevelUp(int level);
	void OnPlayerFell();

	Ref<Radaz::UI::Components::UIButton> m_TurnButton;
	Ref<VudadozazeLevelController> m_LevelController;
	Ref<VudadozazeCharacter> m_Character;
	Ref<KnightLook> m_Look;
	Ref<VudadozazeCamera> m_Camera;
	Ref<ExperienceBar> m_Experience;
	Ref<BestFlag> m_BestFlag;
	Ref<Skies> m_Skies;
	Ref<Gain> m_EnemyGain, m_LevelGain;
	Ref<Animator> m_Host; // watches from a balloon
	Ref<LocalizedPulseText> m_FeedbackTextDisplay;
	Ref<TurnHint> m_Hint;
	Ref<SceneObject> m_StartIslets; // for the start screen

	std::shared_ptr<Radaz::SeededRandom::Random> m_Random;
	Ref<Onlookers> m_Onlookers;
	int m_BestDistance = 0, m_CurrentDistance = 0; // points for the way

	FIELDS(m_TurnButton, m_LevelController, m_Character, m_Look, m_Camera, m_Experience, m_BestFlag, m_Skies, m_EnemyGain, m_LevelGain, m_Host, m_FeedbackTextDisplay, m_Hint, m_StartIslets)
};

}
