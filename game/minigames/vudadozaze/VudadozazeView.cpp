/*
 * Runs the rounds of a knight on an endless path and ties level, character, experience bar and
 * score together through their events. OnViewLoaded connects these once, ResetRound puts the parts
 * back to their start, and StartRound lets him go. In a physics step he moves first; if he is
 * still running, the level and the distance follow his new height. A fall saves a better distance
 * and ends the run. The path hangs on a seed that is kept from round to round until the view
 * closes.
 */
#include "VudadozazeView.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/GlobalRandom.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/tuning/TuningMenu.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(VudadozazeView)

using GameEvents::GameEventDispatcher;
using GameEvents::ScoreEvent;
using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;
using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

// Saved values are found by these two texts; changing one loses what players have stored under it.
constexpr const char* VUDADOZAZE_SEEDED_RANDOM_SAVE_KEY = "VUDADOZAZE_SEEDED_RANDOM_SAVE_KEY";
constexpr const char* VUDADOZAZE_BEST_DISTANCE_KEY = "VUDADOZAZE_BEST_DISTANCE_KEY";
constexpr const char* LEVEL_UP_LOCALIZED_KEY = "LEVEL_UP";
constexpr const char* FURTHEST_DISTANCE_LOCALIZED_TEXT_KEY = "INGAME_NEWDISTANCE_01";

constexpr int LEVEL_UP_POINTS = 100;
constexpr float TitleTime = 0.4f; // until it has gone
constexpr float GainBehind = 130; // him, where nothing else is to be seen
constexpr int Knocks = 3;         // in the hand, when he is gone
constexpr float KnockTime = 0.15f;

}

void VudadozazeView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(VudadozazeConfig::Document());
	m_TurnButton->Pressed.Add(this, [this] { if (!IsPlayPressedAgain()) m_Character->OnDirectionChanged(); });
	m_LevelController->BiomeEntered.Add(this, &VudadozazeView::OnBiomeEntered);
	m_Character->EnemyReached.Add(this, &VudadozazeView::OnEnemyReached);
	m_Character->m_OnPlayerFell.Add(this, &VudadozazeView::OnPlayerFell);
	m_Experience->LevelReached.Add(this, &VudadozazeView::OnLevelUp);
	m_Onlookers = &Need<Onlookers>();
	m_Onlookers->Watch(m_Character->Owner());
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

// All rounds of one visit have the same path, so that one can get to know it.
void VudadozazeView::OnViewClosed()
{
	// InitSeededRandom reads 0 as no seed and then takes a new one.
	SaveManager::Instance().Save(VUDADOZAZE_SEEDED_RANDOM_SAVE_KEY, 0);
	TrovaparkView::OnViewClosed();
}

void VudadozazeView::LoseFocus(const SharedParameters& parameters)
{
	TrovaparkView::LoseFocus(parameters);
	// Focus can go elsewhere too; just the way to the game over screen gets the fail music and the
	// knocks.
	if (Radaz::Flow::FlowManager::Instance().LastUsedActionKey != GO_TO_GAME_OVER) return;
	m_Experience->OnGameOver();
	AudioManager::Instance().SetMusicAsLooping(false);
	AudioManager::Instance().PlayMusic("Audio/SFX/QZJ_Sir_Jingle_Fail", false);
	Sequence(this).Interval(KnockTime).Call([] { Vibrate(Impact::MEDIUM); }).Loops(Knocks);
}

void VudadozazeView::InitSeededRandom()
{
	if (!m_Random) m_Random = Radaz::SeededRandom::Root::GetRandomInstance(*this);
	if (!m_Random) m_Random = std::make_shared<Radaz::SeededRandom::Random>(GlobalRandom::Range(1, 1 << 30)); // the scene was opened without the app's start
	const VudadozazeConfigData& configs = VudadozazeConfig::Values();
	int seed = configs.UseGlobalSeed ? configs.GlobalSeed : SaveManager::Instance().Load(VUDADOZAZE_SEEDED_RANDOM_SAVE_KEY, 0);
	// A seed of 0, from the config or the save, is replaced by the instance's own and saved for
	// the next rounds.
	if (seed == 0) SaveManager::Instance().Save(VUDADOZAZE_SEEDED_RANDOM_SAVE_KEY, seed = m_Random->Seed());
	// Starts the sequence over; otherwise a new round would draw on from where the last one
	// stopped and get another path.
	m_Random->InitState(seed);
}

// ---- the round

void VudadozazeView::ResetRound()
{
	TrovaparkView::ResetRound();
	const VudadozazeConfigData& configs = VudadozazeConfig::Values();
	InitSeededRandom();
	m_CurrentDistance = 0;
	m_BestDistance = SaveManager::Instance().Load(VUDADOZAZE_BEST_DISTANCE_KEY, 0);
	m_Host->SetTrigger("Neutral");
	m_Onlookers->Rest();
	m_BestFlag->Init();
	m_LevelController->Init(*m_Random, configs);
	m_Skies->Show(configs.Biomes.at(0).Biome, 0);
	m_Experience->Init(configs.CharacterLevelUpThresholds, configs.ShowXPBar);
	m_Character->Init();
	m_Look->SetLevel(0);
	m_Camera->Init(m_Character->Owner(), configs.CameraMaxYDeltaOffset);
}

void VudadozazeView::StartRound()
{
	TrovaparkView::StartRound();
	Telemetry::SetExtraGameProperty(Telemetry::RUSH_BONUS_ENEMY_COUNT_TELEMETRY_PROPERTY, "0");
	m_Experience->OnGameStart();
	m_Character->OnGameStart();
	if (IsBeginner()) Tween::Delay(m_Hint, TitleTime, [this] { m_Hint->Show(); });
}

// The best distance is in points, so the height of the hint is turned into points too.
bool VudadozazeView::IsBeginner() const { return float(m_BestDistance) < TurnHint::Highest * VudadozazeConfig::Values().PointsPerVerticalDistanceUnit; }

void VudadozazeView::StopRound()
{
	TrovaparkView::StopRound();
	// Stops the delay from StartRound, or a run that ends within 0.4 s would still bring up the
	// hint.
	Tweens::Kill(m_Hint);
	m_Hint->Leave();
	m_Camera->Follow(nullptr);
}

float VudadozazeView::GetCurrentSpeed() const
{
	const VudadozazeConfigData& configs = VudadozazeConfig::Values();
	const float part = configs.ScaleCharacterSpeedOverTime ? std::clamp(RunTime() / configs.MaxCharacterSpeedReachedAt, 0.f, 1.f) : 0;
	// InSine at half the time gives 1 - cos(45°) = 0.29, so under a third of the gain in speed.
	return glm::mix(configs.CharacterMovementSpeed, configs.MaxCharacterMovementSpeed, Eased(Ease::InSine, part)); // hardly faster at first
}

void VudadozazeView::OnPhysicsStep()
{
	if (!IsRunning()) return;
	// Can end the run through OnPlayerFell, hence the second check of IsRunning below.
	m_Character->Run(GetCurrentSpeed());
	const float height = m_Character->Owner().Position().y;
	if (!IsRunning()) return; // he has just fallen
	m_LevelController->UpdatePosition(height);
	UpdateDistance(height);
}

void VudadozazeView::UpdateDistance(float height)
{
	const int distance = int(height * VudadozazeConfig::Values().PointsPerVerticalDistanceUnit);
	if (distance <= m_CurrentDistance) return;
	const bool wasBehindBest = m_CurrentDistance <= m_BestDistance;
	// exchange returns the old distance, so going from 13 to 15 adds 2; losing height neither adds
	// nor takes.
	AddScore(distance - std::exchange(m_CurrentDistance, distance));
	// With a best of 50 the step from 50 to 51 is announced, that from 51 to 52 is not.
	// m_BestDistance stays as loaded during the run, so this comes once a round at most, and not
	// at all without an earlier best.
	if (m_BestDistance == 0 || !wasBehindBest || distance <= m_BestDistance) return;
	GameEventDispatcher::DispatchEvent(ScoreEvent{{ON_NEW_BEST_REACHED_EVENT}});
	AudioManager::Instance().PlaySFX("QZJ_Sir_NewRecord");
	m_FeedbackTextDisplay->PulseText(LocalizedTextUtility::GetLocalizedText(FURTHEST_DISTANCE_LOCALIZED_TEXT_KEY, ""));
}

void VudadozazeView::OnBiomeEntered(eBiome biome)
{
	m_Skies->Show(biome);
	AudioManager::Instance().PlaySFX("vudadozaze/hero_gate");
}

void VudadozazeView::OnEnemyReached(VudadozazeCollectable& enemy)
{
	const int level = m_Experience->CurrentPlayerLevel();
	// Level 0 gives PointsPerCoin once, level 2 three times. The level is read before
	// OnEnemyDefeated, so one gained by this enemy counts from the next.
	const int points = VudadozazeConfig::Values().PointsPerCoin * (level + 1);
	// The sound is drawn from GlobalRandom, as a draw from m_Random could change the path.
	AudioManager::Instance().PlaySFX(fmt::format("QZJ_Sir_EnemyKill_{}", GlobalRandom::Range(2, 4)));
	enemy.OnCollected(m_Character->IsRight(), level);
	m_EnemyGain->At(m_Character->Owner().Position() + glm::vec3(m_Character->IsRight() ? -GainBehind : GainBehind, 0, 0), points);
	GameEventDispatcher::DispatchEvent(ScoreEvent{{ENEMY_DEFEATED_EVENT_KEY}, points});
	Telemetry::IncreaseExtraGameProperty(Telemetry::RUSH_BONUS_ENEMY_COUNT_TELEMETRY_PROPERTY);
	m_Experience->OnEnemyDefeated();
}

void VudadozazeView::OnLevelUp(int level) // also of who falls while the bar fills
{
	m_LevelGain->At(m_Character->Owner().Position(), LEVEL_UP_POINTS);
	GameEventDispatcher::DispatchEvent(VudadozazeCharacterEvent{{ON_LEVEL_UP_EVENT_KEY}, level});
	m_Look->PlayLevelUpSequence(level);
	m_Host->SetTrigger("Excited");
	m_FeedbackTextDisplay->PulseText(LocalizedTextUtility::GetLocalizedText(LEVEL_UP_LOCALIZED_KEY, ""));
}

void VudadozazeView::OnPlayerFell()
{
	AudioManager::Instance().PlaySFX("QZJ_Sir_Fall");
	m_Host->SetTrigger("Surprised");
	m_Onlookers->Show("startled");
	m_Onlookers->Show("laugh"); // as imps do
	m_BestFlag->OnPlayerFell(m_Character->LastValidPathLocation(), m_Character->IsRight());
	// Written only when beaten; the field itself is loaded again in ResetRound.
	if (m_CurrentDistance > m_BestDistance) SaveManager::Instance().Save(VUDADOZAZE_BEST_DISTANCE_KEY, m_CurrentDistance);
	EndRun(m_Character->PlayDeathSequence(GetCurrentSpeed()));
}

}
