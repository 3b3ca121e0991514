#include "DozevOrezView.h"
#include "DozevOrezTuning.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(DozevOrezView)

using Radaz::Cameras::CameraManager;

namespace
{

constexpr float INITIAL_SPAWNING_TIMER = 1.2f;
constexpr float COMBO_TEXT_PULSE_TIME = 0.25f;
constexpr float COMBO_TEXT_RESET_TIME = 1;
constexpr int OBSTACLE_POINTS = 10;
constexpr int GEM_BASE_POINTS = 25;

constexpr glm::vec3 Parked{-1000, 0, 0};
constexpr glm::vec3 AboveFish{70, 230, -1};
constexpr glm::vec3 BelowFish{70, -190, -1};
constexpr float HighUp = 260;
constexpr float ComboGrowth = 0.08f; // of the text, with each gem
constexpr int LongCombo = 3;         // gems that make the host jump for joy

int NextInPool(int index) { return (index + 1) % DozevOrezView::MAX_OBSTACLES_POOL; }

}

// ---- from the menu and back

void DozevOrezView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	DozevOrezTuning::Current().Load();
	m_ObstaclesTimer.OnDone.Add(this, &DozevOrezView::SpawnObstacle);
	m_GemsTimer.OnDone.Add(this, &DozevOrezView::SpawnGem);
	m_ComboTimer.OnDone.Add(this, &DozevOrezView::ResetComboText);
	m_Fish->CharacterHitAction.Add(this, &DozevOrezView::CharacterHit);
	m_Fish->GemHitAction.Add(this, &DozevOrezView::GemHit);

	MakeObstacles();
	m_Faces.clear();
	for (Mood* face : Owner().GetAllBelow<Mood>(true)) if (!face->Owner().IsBelow(m_Fish->Owner())) m_Faces.push_back(face);

	m_MainCamera = &CameraManager::Instance().MainCamera()->Owner();
	m_InitialCameraPosition = m_MainCamera->Position();
	m_ParentToCamera->SetParent(m_MainCamera, Keep::Local);
	GoToStartGameView(Parameters::Make());
}

void DozevOrezView::MakeObstacles()
{
	for (size_t i = 0; i < MAX_OBSTACLES_POOL; ++i)
	{
		m_Obstacles.push_back(Copy(*m_ObstaclePrefabs[i % m_ObstaclePrefabs.size()], Parked, &Owner()));
		m_Gems.push_back(Copy(*m_GemPrefab, Parked, &Owner()));
		for (Gaze* gaze : m_Obstacles.back()->Owner().GetAllBelow<Gaze>(true)) gaze->LookAt(&m_Fish->Owner());
	}
}

void DozevOrezView::GainFocus(const SharedParameters& parameters)
{
	TrovaparkView::GainFocus(parameters);
	if (CameFrom(START_GAME_VIEW))
	{
		MoveCamera();
		m_Fish->StartCharacter();
		m_Fish->ApplyMomentum();
		if (HighScoreManager::Instance().LoadHighScore(eGames::ZADO_ZUZ) <= 0) m_TapHint->Show();
	}
	if (CameFrom(GAME_OVER_VIEW))
	{
		ResetCameraPosition();
		ReplayButtonHit();
		GoToStartGameView(parameters);
	}
}

void DozevOrezView::GoToStartGameView(const SharedParameters& parameters)
{
	parameters->Set(GAME_KEY, &eGames::ZADO_ZUZ);
	TrovaparkView::GoToStartGameView(parameters);
}

void DozevOrezView::StartClosingSequence()
{
	StopCamera();
	m_Fish->StopCharacter();
	TrovaparkView::StartClosingSequence();
}

void DozevOrezView::OnViewClosed()
{
	m_ParentToCamera->SetParent(&Owner(), Keep::Local);
	DozevOrezTuning::Current().Save();
	TrovaparkView::OnViewClosed();
}

void DozevOrezView::OnDestroy()
{
	if (m_MainCamera) ResetCameraPosition();
	TrovaparkView::OnDestroy();
}

// ---- the round

void DozevOrezView::MoveCamera()
{
	m_GameRunning = true;
	m_ObstaclesTimer.Start(INITIAL_SPAWNING_TIMER);
	m_GemsTimer.Start(INITIAL_SPAWNING_TIMER + DozevOrezTuning::Current().spawningCooldown / 2); // halfway between two obstacles
}

void DozevOrezView::StopCamera()
{
	m_GameRunning = false;
	m_ObstaclesTimer.Pause();
	m_GemsTimer.Pause();
}

void DozevOrezView::ResetCameraPosition()
{
	Tweens::Kill(m_MainCamera);
	m_MainCamera->SetPosition(m_InitialCameraPosition);
}

void DozevOrezView::ReplayButtonHit()
{
	UpdateScore(-m_CurrentScore);
	ResetComboText();
	m_CurrentObstacleIndex = m_PassedObstacleIndex = m_CurrentGemIndex = 0;
	m_Edges->Reset();
	m_Fish->Reset();
	for (const auto& face : m_Faces) face->Rest();
}

// Everything that decides a round happens in physics steps, so it is the same at any frame rate.
void DozevOrezView::OnPhysicsStep()
{
	m_ComboTimer.Update();
	if (!m_GameRunning) return;
	m_MainCamera->Move({DozevOrezTuning::Current().cameraSpeed * Time::PhysicsStep(), 0, 0});
	m_ObstaclesTimer.Update();
	m_GemsTimer.Update();
	ScorePassedObstacle();
}

void DozevOrezView::SpawnObstacle()
{
	MovingObstacleController& obstacle = *m_Obstacles[size_t(m_CurrentObstacleIndex)];
	obstacle.BuildObstacle(obstacle.Owner().Position().y, m_SpawnAnchor->Position(), false);
	m_CurrentObstacleIndex = NextInPool(m_CurrentObstacleIndex);
	m_ObstaclesTimer.Start(DozevOrezTuning::Current().spawningCooldown - m_ObstaclesTimer.DoneTimeOver());
}

void DozevOrezView::SpawnGem()
{
	GemMovingObstacleController& gems = *m_Gems[size_t(m_CurrentGemIndex)];
	gems.BuildObstacle(0, m_SpawnAnchor->Position(), true);
	m_Fish->LookAt(&gems.Owner());
	m_CurrentGemIndex = NextInPool(m_CurrentGemIndex);
	m_GemsTimer.Start(DozevOrezTuning::Current().spawningCooldown - m_GemsTimer.DoneTimeOver());
}

void DozevOrezView::ScorePassedObstacle()
{
	MovingObstacleController& next = *m_Obstacles[size_t(m_PassedObstacleIndex)];
	if (next.PlayerPassed || m_MainCamera->Position().x < next.RightSidePosition()) return;
	next.PlayerPassed = true;
	m_PassedObstacleIndex = NextInPool(m_PassedObstacleIndex);
	UpdateScore(OBSTACLE_POINTS);
}

// ---- the score

void DozevOrezView::UpdateScore(int increase)
{
	m_CurrentScore += increase;
	m_CurrentScoreText->UpdateScore(m_CurrentScore);
}

void DozevOrezView::GemHit(SceneObject&)
{
	m_AudioController->PlayCollectGem();
	++m_CurrentGemBonus;
	UpdateScore(GEM_BASE_POINTS * m_CurrentGemBonus);
	m_ComboText->UpdateText(fmt::format("+{}", GEM_BASE_POINTS * m_CurrentGemBonus));
	PulseComboText();
	m_ComboTimer.Start(COMBO_TEXT_RESET_TIME);
	if (m_CurrentGemBonus != LongCombo) return;
	m_Host->SetTrigger("Excited");
	m_Sparkles->Play();
}

void DozevOrezView::PulseComboText()
{
	SceneObject& text = m_ComboText->Owner();
	Tweens::Kill(&text, true);
	const glm::vec3 fish = m_Fish->Owner().Position();
	text.SetPosition(fish + (fish.y < HighUp ? AboveFish : BelowFish));
	text.SetLocalScale(1 + ComboGrowth * float(m_CurrentGemBonus - 1));
	Tween::PunchScale(&text, glm::vec3(0.5f), COMBO_TEXT_PULSE_TIME, 1);
}

void DozevOrezView::ResetComboText()
{
	m_CurrentGemBonus = 0;
	m_ComboText->UpdateText("");
	m_Host->SetTrigger("Neutral");
	m_Sparkles->Stop();
}

// ---- the end

void DozevOrezView::CharacterHit(SceneObject& obstacle)
{
	auto& scores = HighScoreManager::Instance();
	if (m_CurrentScore > TruncateToInt(scores.LoadHighScore(eGames::ZADO_ZUZ))) scores.Save(eGames::ZADO_ZUZ, m_CurrentScore);
	m_AudioController->PlayFail();
	StopCamera();
	m_TapHint->Leave();
	StartleEverybody(obstacle);
	GoToGameOverView(Parameters::Make({{SCORE, m_CurrentScore}, {GAME_KEY, &eGames::ZADO_ZUZ}}));
}

void DozevOrezView::StartleEverybody(SceneObject& obstacle)
{
	for (const auto& face : m_Faces) face->Show("startled");
	m_Host->SetTrigger("Surprised");
	if (Mood* hit = obstacle.GetBelow<Mood>()) hit->Show("dizzy");
	Tween::PunchMove(m_MainCamera, {16, 10, 0}, 0.25f, 3);
}

}
