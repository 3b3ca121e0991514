/*
 * Runs a round: it lays out the balls, counts the time down, drops bombs and answers bursts with
 * two new balls and extra time. Balls are taken through GetPoolBall, which lists them in m_Balls,
 * and leave that list when the pool reports their return. Clock and bombs advance in physics steps
 * while m_GameStarted holds. Init comes once before the rounds, and ResetGame before each
 * OnGameStart.
 */
#include "VodevIdavGameController.h"
#include "SeenTable.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(VodevIdavGameController)

using GameEvents::GameEventDispatcher;

namespace
{

constexpr float SPAWNING_ZONE_SIZE = 4; // from ball to ball at the start
constexpr float PositionOffset = 1;     // of each, at most
constexpr float BallRadius = 0.5f;
constexpr float AppearDelay = 0.25f;    // of each after the one before
constexpr float SHAKE_STRENGTH = 0.6f, SHAKE_DISSIPATE = 1;
constexpr int SHAKE_MODE = CameraShakeController::X | CameraShakeController::Z;
constexpr float BombHeight = 3;

}

void VodevIdavGameController::Init()
{
	GameEventDispatcher::AddEventHandler<MergeBallEvent>({this, &VodevIdavGameController::HandleEvent});
	m_ObjectPool->BallReturned.Add(this, &VodevIdavGameController::OnBallRecycled);
	m_ObjectPool->InitializePools();
	m_ScoreController->Init();
	m_FiringController->Init([this]() -> VodevIdavBall& { return GetPoolBall(false); });
	m_CameraShake->InitializeShake(SHAKE_STRENGTH, SHAKE_DISSIPATE, SHAKE_MODE);
}

// Each return must lead to OnBallRecycled, which shortens m_Balls; otherwise the loop wouldn't
// end. The balls go back before the cue forgets its own, and the cue takes new ones afterwards.
void VodevIdavGameController::ResetGame()
{
	while (!m_Balls.empty()) m_ObjectPool->ReturnPoolBallPickup(*m_Balls.back());
	m_GameStarted = m_SpawnedFirstBomb = false;
	m_CurrentBombTime = 0;
	// Makes added time that is still on its way from the last round count for nothing.
	++m_Round;
	m_TimeLeft = float(VodevIdavConfig::Values().StartGameDuration);
	m_ScoreController->HideClock();
	m_FiringController->ResetGame();
	m_FiringController->AnimateNextBallInPlace();
	InitializeBoardBalls();
}

void VodevIdavGameController::InitializeBoardBalls()
{
	for (int i = 0; i < 9; ++i)
	{
		VodevIdavBall& ball = GetPoolBall(false);
		// Three by three: i = 0 lies at (4, 4), 4 in the middle and 8 at (-4, -4). Two neighbours
		// can each shift by 1 towards the other, which leaves 2 between centres, so balls 1 wide
		// don't touch.
		const float x = float(1 - i % 3) * SPAWNING_ZONE_SIZE + GlobalRandom::Range(-PositionOffset, PositionOffset);
		const float z = float(1 - i / 3) * SPAWNING_ZONE_SIZE + GlobalRandom::Range(-PositionOffset, PositionOffset);
		PutAt(ball.Owner(), {x, BallRadius, z});
		ball.OnPlaced();
		ball.Look().Appear(float(i) * AppearDelay);
	}
}

void VodevIdavGameController::OnGameStart()
{
	m_GameStarted = true;
	m_ScoreController->OnGameStart();
	m_FiringController->OnGameStart();
}

void VodevIdavGameController::OnGameOver()
{
	m_GameStarted = false;
	m_ScoreController->HideClock();
	m_FiringController->OnGameOver();
}

void VodevIdavGameController::OnBallRecycled(VodevIdavBall& ball)
{
	std::erase_if(m_Balls, [&](const auto& each) { return each.Get() == &ball; });
}

VodevIdavBall& VodevIdavGameController::GetPoolBall(bool isBomb)
{
	VodevIdavBall& ball = m_ObjectPool->GetPoolBall(isBomb);
	m_Balls.push_back(&ball);
	return ball;
}

void VodevIdavGameController::OnPhysicsStep()
{
	if (m_GameStarted) UpdateClock();
	// Asked again, because TimeIsUp in UpdateClock can lead to OnGameOver.
	if (m_GameStarted) UpdateBombs();
}

void VodevIdavGameController::UpdateClock()
{
	m_TimeLeft -= Time::PhysicsStep();
	m_ScoreController->UpdateTime(m_TimeLeft);
	if (m_TimeLeft < 0) TimeIsUp();
}

void VodevIdavGameController::UpdateBombs()
{
	m_CurrentBombTime += Time::PhysicsStep();
	const auto& values = VodevIdavConfig::Values();
	if (m_CurrentBombTime <= float(m_SpawnedFirstBomb ? values.BombSpawnInterval : values.TimeForFirstBomb)) return;
	m_CurrentBombTime = 0;
	// The first bomb is certain and draws no number. Later ones come when the draw is above the
	// value: with 0.3, about 7 times in 10. The timer starts again either way.
	if (!std::exchange(m_SpawnedFirstBomb, true) || GlobalRandom::Value() > values.PercentChanceToSpawnBomb) SpawnBomb();
}

void VodevIdavGameController::SpawnBomb()
{
	const glm::vec3 board = m_BoardCollider->Owner().Position(), reach = m_BoardCollider->Size() / 2.f;
	const float x = GlobalRandom::Range(-reach.x, reach.x), z = GlobalRandom::Range(-reach.z, reach.z);
	VodevIdavBall& bomb = GetPoolBall(true);
	PutAt(bomb.Owner(), OnBoard(board + glm::vec3(x, BombHeight, z)));
	// No push, but Launch lets it fall and lights the fuse, so whoever hears BombFalls can already
	// read FuseTime.
	bomb.Launch(glm::vec3(0));
	BombFalls(bomb);
}

glm::vec3 VodevIdavGameController::OnBoard(glm::vec3 place) const
{
	// Drawn in by the radius, so that the whole ball lies on the board: at a width of 10 the
	// centre stays within 4.5 of the middle. The board must be at least 1 wide and deep, or the
	// clamp's bounds would cross.
	const glm::vec3 board = m_BoardCollider->Owner().Position(), reach = m_BoardCollider->Size() / 2.f - BallRadius;
	return {std::clamp(place.x, board.x - reach.x, board.x + reach.x), place.y, std::clamp(place.z, board.z - reach.z, board.z + reach.z)};
}

void VodevIdavGameController::HandleEvent(const MergeBallEvent& event)
{
	if (event.Key == ON_AOE_FORCE_WAVE_EVENT_KEY) m_CameraShake->ShakeCamera();
	if (event.IsExploding) OnMaxSizeReached(event.Location);
}

void VodevIdavGameController::OnMaxSizeReached(glm::vec3 place)
{
	// One to each side of the burst, also when the game is over, though then no time is added.
	for (const float side : {1.f, -1.f})
	{
		VodevIdavBall& ball = GetPoolBall(false);
		PutAt(ball.Owner(), OnBoard(place + glm::vec3(side, 0, 0)));
		ball.OnPlaced();
		ball.Look().Appear(0);
	}
	if (!m_GameStarted) return;
	// It may run much later, when the text has finished. The round is copied, so a reset in
	// between is noticed even if a new game is already going.
	const auto add = [this, round = m_Round] { if (round == m_Round && m_GameStarted) OnAddedTimeDone(); };
	// If AddTime returns false, the time is added at once, so the bonus isn't lost.
	if (!m_AddedTimeText->AddTime(place, VodevIdavConfig::Values().BonusTimePerMaxSizeReached, {this, add})) add();
}

void VodevIdavGameController::OnAddedTimeDone()
{
	m_TimeLeft += float(VodevIdavConfig::Values().BonusTimePerMaxSizeReached);
	m_ScoreController->CheerClock();
}

}
