#include "VodevIdavGameController.h"
#include "SeenTable.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/AnyOf.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>
#include <numbers>

namespace RadazTrovapark::VodevIdav
{

REGISTER(VodevIdavGameController)

using GameEvents::GameEventDispatcher;

namespace
{

constexpr float SPAWNING_ZONE_SIZE = 4; // from ball to ball at the start
constexpr int StraightAhead = 7;         // of the nine: a beginner finds a friend of the first ball there
constexpr float PositionOffset = 1;     // of each, at most
constexpr float BallRadius = 0.5f;
constexpr float AppearDelay = 0.25f;    // of each after the one before
constexpr float SHAKE_STRENGTH = 0.6f, SHAKE_DISSIPATE = 1;
constexpr int SHAKE_MODE = CameraShakeController::X | CameraShakeController::Z;
constexpr float BombHeight = 3;
constexpr Radaz::Types::MinMaxFloat BombBesideBall{0.65f, 1.3f}; // from its surface, so that it doesn't knock the ball away
constexpr float BombAside = 1;       // radians, from the way to the table's middle
constexpr float Attracts = 6, MostAside = 22; // units before a ball, and degrees beside its way, where its like attracts it
constexpr float Bend = 120;             // degrees a second
constexpr float ClockStaysFor = 1.6f;   // after time is up

}

void VodevIdavGameController::Init()
{
	m_Configs = VodevIdavConfig::Loaded<VodevIdavConfig>();
	GameEventDispatcher::AddEventHandler<MergeBallEvent>({this, &VodevIdavGameController::HandleEvent});
	m_ObjectPool->BallReturned.Add(this, &VodevIdavGameController::OnBallRecycled);
	m_ObjectPool->InitializePools();
	m_ScoreController->Init();
	m_FiringController->Init([this]() -> VodevIdavBall& { return GetPoolBall(false); });
	m_FiringController->BallFired.Add(this, [this](VodevIdavBall& ball) { m_Shot = &ball; });
	m_CameraShake->InitializeShake(SHAKE_STRENGTH, SHAKE_DISSIPATE, SHAKE_MODE);
}

void VodevIdavGameController::OnDestroy() { GameEventDispatcher::RemoveEventHandler<MergeBallEvent>({this, &VodevIdavGameController::HandleEvent}); }

void VodevIdavGameController::ResetGame(bool isForBeginner)
{
	while (!m_Balls.empty()) m_ObjectPool->ReturnPoolBallPickup(*m_Balls.back());
	m_GameStarted = m_SpawnedFirstBomb = false;
	m_Slopes->SetActive(false);
	m_CurrentBombTime = 0;
	m_BonusesOnTheirWay = 0;
	++m_Round;
	m_TimeLeft = float(m_Configs->Data().StartGameDuration);
	m_ScoreController->Reset();
	m_FiringController->ResetGame();
	m_FiringController->AnimateNextBallInPlace();
	InitializeBoardBalls(isForBeginner);
}

void VodevIdavGameController::InitializeBoardBalls(bool isForBeginner)
{
	for (int i = 0; i < 9; ++i)
	{
		VodevIdavBall& ball = GetPoolBall(false);
		if (isForBeginner && i == StraightAhead) ball.OnSpawned(m_FiringController->BallToLaunch()->BallColor());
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
	m_Slopes->SetActive(true);
	m_ScoreController->OnGameStart();
	m_FiringController->OnGameStart();
}

void VodevIdavGameController::OnGameOver()
{
	m_GameStarted = false;
	m_ScoreController->OnGameOver(m_TimeLeft < 0 ? ClockStaysFor : 0);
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
	if (!m_GameStarted) return;
	BendShot();
	UpdateBombs();
	UpdateClock();
}

// A shot is drawn to its like when that lies almost on its way: who aims at the right one gets it, also if a little beside.
void VodevIdavGameController::BendShot() const
{
	if (!m_Shot || !m_Shot->IsInteractable() || m_Shot->Size() > 1) return;
	const glm::vec3 velocity = m_Shot->Velocity(), from = m_Shot->Owner().Position();
	const float way = std::atan2(velocity.x, velocity.z), most = glm::radians(Bend) * Time::PhysicsStep();
	float nearest = Attracts, turn = 0;
	for (const auto& ball : m_Balls)
	{
		const glm::vec3 apart = ball->Owner().Position() - from;
		const float aside = std::remainder(std::atan2(apart.x, apart.z) - way, 2 * std::numbers::pi_v<float>), distance = glm::length(apart);
		if (ball == m_Shot || !ball->IsInteractable() || ball->BallColor() != m_Shot->BallColor() || distance >= nearest || std::abs(aside) > glm::radians(MostAside)) continue;
		nearest = distance;
		turn = std::clamp(aside, -most, most);
	}
	if (turn != 0) m_Shot->Bend(turn);
}

void VodevIdavGameController::UpdateClock()
{
	m_TimeLeft -= Time::PhysicsStep();
	m_ScoreController->UpdateTime(m_TimeLeft);
	if (m_TimeLeft < 0 && m_BonusesOnTheirWay == 0) TimeIsUp(); // nobody loses time that flies to the clock
}

void VodevIdavGameController::UpdateBombs()
{
	m_CurrentBombTime += Time::PhysicsStep();
	const auto& values = m_Configs->Data();
	if (m_CurrentBombTime <= float(m_SpawnedFirstBomb ? values.BombSpawnInterval : values.TimeForFirstBomb)) return;
	m_CurrentBombTime = 0;
	if (!std::exchange(m_SpawnedFirstBomb, true) || GlobalRandom::Value() > values.PercentChanceToSpawnBomb) SpawnBomb();
}

void VodevIdavGameController::SpawnBomb()
{
	const glm::vec3 place = PlaceForBomb();
	VodevIdavBall& bomb = GetPoolBall(true);
	PutAt(bomb.Owner(), OnBoard(place + glm::vec3(0, BombHeight, 0)));
	bomb.Launch(glm::vec3(0));
	BombFalls(bomb);
}

// Beside any of the balls: on an empty part of the table nobody would fear it.
glm::vec3 VodevIdavGameController::PlaceForBomb() const
{
	const glm::vec3 middle = m_BoardCollider->Owner().Position();
	std::vector<const VodevIdavBall*> near;
	for (const auto& ball : m_Balls) if (ball->IsInteractable() && ball->BallColor() != eBallColor::BOMB) near.push_back(ball);
	if (near.empty()) return middle;
	const SceneObject& ball = AnyOf(near)->Owner();
	const glm::vec3 place = ball.Position();
	const float way = std::atan2(middle.z - place.z, middle.x - place.x) + GlobalRandom::Range(-BombAside, BombAside);
	const float distance = ball.LocalScale().x * BallRadius + GlobalRandom::Range(BombBesideBall.Min, BombBesideBall.Max);
	return {place.x + std::cos(way) * distance, middle.y, place.z + std::sin(way) * distance};
}

glm::vec3 VodevIdavGameController::OnBoard(glm::vec3 place) const
{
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
	for (const float side : {1.f, -1.f})
	{
		VodevIdavBall& ball = GetPoolBall(false);
		PutAt(ball.Owner(), OnBoard(place + glm::vec3(side, 0, 0)));
		ball.OnPlaced();
		ball.Look().Appear(0);
	}
	if (!m_GameStarted) return;
	++m_BonusesOnTheirWay;
	const auto add = [this, round = m_Round] { if (round == m_Round && m_GameStarted) OnAddedTimeDone(); };
	if (!m_AddedTimeText->AddTime(place, m_Configs->Data().BonusTimePerMaxSizeReached, {this, add})) add();
}

void VodevIdavGameController::OnAddedTimeDone()
{
	--m_BonusesOnTheirWay;
	m_TimeLeft = std::max(m_TimeLeft, 0.f) + float(m_Configs->Data().BonusTimePerMaxSizeReached);
	m_ScoreController->CheerClock();
}

}
