/*
 * Leads the game from disc to disc. BeginDuel takes an opponent from the pool, puts it where the
 * challenger waits and sets both marbles free; OnAIFell counts the point, returns the opponent and
 * flies on, and the end of the camera's flight begins the next duel. OnPlayerFell ends the run,
 * and ResetGame sets everything up anew. The discs form a ring of three indices that move on
 * together: the current one, the farthest one placed, and the one to be placed next. While
 * m_CurrentAIs is empty, no rim is watched and no disc leans.
 */
#include "ZeziDadediGameController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/EnumNames.h>
#include <engine/core/Numbers.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediGameController)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float PanOutTime = 0.5f, FlightTime = 1;
constexpr float ProudTime = 1.2f;
constexpr float Edge = 0.6f;        // from here on the player's marble worries
constexpr float Rim = 0.79f;        // and here it begins to fall
constexpr float FrightTime = 0.6f;
constexpr float BowDelay = 0.5f, StepBackDelay = 1.2f;

}

void ZeziDadediGameController::Initialize(Callback<> onPlayerFell)
{
	m_OnPlayerFell = std::move(onPlayerFell);
	Owner().Add<TuningMenu>()->Offer(ZeziDadediConfig::Document());
	m_Spectacle->Watch(m_PlayerVisual->Owner());
	m_Player->Initialize({this, &ZeziDadediGameController::OnPlayerFell}, m_Arenas.front()->PlayerSpawnLocation());
	ResetGame();
}

void ZeziDadediGameController::ResetGame()
{
	// A flight that went on would end in OnNextArenaArrival and begin a duel on the new board.
	Tweens::Kill(&m_Camera->CameraAnchor());
	m_DefeatedEnemies = 0;
	ReturnAIs();
	SetupArenas();
	m_Player->Reset(m_Arenas.front()->PlayerSpawnLocation());
	m_PlayerVisual->Follow(m_Player->Owner());
	m_IsNearEdge = m_IsOnRim = false;
	m_PlayerVisual->Face().Rest();
	m_Spectacle->Reset();
	m_Gulper->Reset();
}

void ZeziDadediGameController::SetupArenas()
{
	// The discs zigzag: even ones at x 0, odd ones at the offset, each one step farther in z.
	for (int i = 0; i < int(m_Arenas.size()); ++i) m_Arenas[size_t(i)]->Place({i % 2 ? ARENA_OFFSET.x : 0, ARENA_OFFSET.y, ARENA_OFFSET.z * float(i)}, false);
	m_Arenas.back()->Hide(); // two are seen ahead: a third one would wait behind the score
	m_Camera->Reset(m_Arenas.front()->StartScreenCameraAnchor());
	m_Camera->SetCenterPointReference(m_Arenas.front()->CameraCenterPoint());
	m_Gulper->WaitBelow(m_Arenas.front()->CameraCenterPoint());
	m_CurrentArenaIndex = 0;
	// With three discs: current 0, last 1, to move 2.
	m_LastArenaIndex = int(m_Arenas.size()) - 2;
	m_ArenaIndexToMove = int(m_Arenas.size()) - 1;
}

void ZeziDadediGameController::StartGame()
{
	const SceneObject& goal = CurrentArena().GameCameraAnchor();
	Tween::Move(&m_Camera->CameraAnchor(), goal.Position(), PanOutTime).Ease(Ease::OutQuad);
	// Move and turn take equally long; the turn alone reports the end, so the handler is called
	// once.
	Tween::Turn(&m_Camera->CameraAnchor(), goal.Angles(), PanOutTime).OnComplete(this, &ZeziDadediGameController::OnPanOutComplete);
}

void ZeziDadediGameController::OnNextArenaArrival()
{
	m_PlayerVisual->Squeeze({0, 1, 0});
	AudioManager::Instance().PlaySFX("zezidadedi/marble_lands");
	BeginDuel();
}

void ZeziDadediGameController::BeginDuel()
{
	const ZeziDadediArena& arena = CurrentArena();
	m_Player->OnStart(true);
	m_Camera->SetUpdatePosition(true);
	// A cast to a reference throws if the pool hands out another kind.
	auto& ai = dynamic_cast<ZeziDadediMoveToCenterAI&>(*m_AIPool->Get(ZeziDadediBaseAI::AIType::MoveToCenter));
	ai.Owner().SetActive(true);
	ai.Owner().SetPosition(arena.Challenger().Owner().Position()); // who has been waiting there
	// Its place is set before this, since OnStart lets the body go and has the challenger's look
	// follow it.
	ai.OnStart(arena.Challenger(), {this, &ZeziDadediGameController::OnAIFell});
	ai.SetTarget(arena.CameraCenterPoint());
	arena.Challenger().LookAt(*m_PlayerVisual);
	m_PlayerVisual->LookAt(arena.Challenger());
	m_CurrentAIs.push_back(&ai);
	m_RimLights->RunRound(arena.Owner());
}

void ZeziDadediGameController::OnPhysicsStep()
{
	if (m_CurrentAIs.empty() || !m_Player->IsAlive()) return;
	// Stands before the return below, which leaves in every step where the player hasn't crossed
	// the edge line.
	WatchRim();
	const bool isNearEdge = glm::length(FromCenter(*m_Player)) > Edge;
	if (std::exchange(m_IsNearEdge, isNearEdge) == isNearEdge) return;
	m_PlayerVisual->Face().Show(isNearEdge ? "worried" : "sly");
	m_RimLights->Warn(isNearEdge ? &m_Player->Owner() : nullptr);
	if (isNearEdge) AudioManager::Instance().PlaySFX("zezidadedi/marble_edge");
}

void ZeziDadediGameController::OnLateFrame()
{
	if (m_CurrentAIs.empty()) return;
	// Marbles on opposite sides cancel out: 0.5 and -0.5 leave the disc level. Once the player has
	// fallen the sum is multiplied by 0, and the disc swings back.
	CurrentArena().LeanTo((FromCenter(*m_Player) + FromCenter(*m_CurrentAIs.front())) * float(m_Player->IsAlive()));
}

void ZeziDadediGameController::WatchRim()
{
	const bool isRivalOut = glm::length(FromCenter(*m_CurrentAIs.front())) > Rim;
	const bool isOnRim = isRivalOut || glm::length(FromCenter(*m_Player)) > Rim;
	// One flag serves both marbles: the fright comes when the first goes over the rim, and again
	// only after both have been inside. If both are out at once, the rival shows it.
	if (std::exchange(m_IsOnRim, isOnRim) == isOnRim || !isOnRim) return;
	(isRivalOut ? CurrentArena().Challenger() : *m_PlayerVisual).Face().Show("startled", FrightTime);
	AudioManager::Instance().PlaySFX("zezidadedi/marble_wobble");
}

void ZeziDadediGameController::OnAIFell(ZeziDadediBaseAI& ai)
{
	const glm::vec3 place = ai.Owner().Position();
	ai.Owner().SetActive(false);
	CurrentArena().Challenger().Leave();
	m_Gulper->Swallow(EnumName(CurrentArena().Skin()));
	AudioManager::Instance().PlaySFX("zezidadedi/marble_gulp");
	// A winner that falls after the player is swallowed too, but brings no point and no next disc.
	if (!m_Player->IsAlive()) return;
	m_ScoreUI->UpdateScore(CurrentScore() + 1);
	m_Spectacle->Celebrate(place);
	// The flight waits until as many have fallen as were in the duel.
	if (++m_DefeatedEnemies < int(m_CurrentAIs.size())) return;
	m_DefeatedEnemies = 0;
	ReturnAIs();
	GoToNextArena();
}

void ZeziDadediGameController::GoToNextArena()
{
	// Must come first: from here on CurrentArena is the disc flown to.
	UpdateArenaPositions();
	const ZeziDadediArena& arena = CurrentArena();
	// The panner would pull against the tween; BeginDuel switches it on again.
	m_Camera->SetUpdatePosition(false);
	m_Camera->SetCenterPointReference(arena.CameraCenterPoint());
	m_Gulper->WaitBelow(arena.CameraCenterPoint());
	Tween::Move(&m_Camera->CameraAnchor(), arena.GameCameraAnchor().Position(), FlightTime).Ease(Ease::OutQuad).OnComplete(this, &ZeziDadediGameController::OnNextArenaArrival);
	// Taken before the player is moved, so that the look can leap from the old place while the
	// marble is already assigned to the new one.
	const glm::vec3 from = m_Player->Owner().Position();
	m_Player->MoveToNextArena(arena.PlayerSpawnLocation());
	m_PlayerVisual->LeapFrom(from, FlightTime);
	m_IsNearEdge = m_IsOnRim = false;
	m_PlayerVisual->Face().Rest();
	m_PlayerVisual->Face().Show("win", ProudTime);
	m_Spectacle->FlyOn(arena.Owner().Position().x > 0 ? 1.f : -1.f, FlightTime);
	// The score already holds the point just won.
	m_Spectacle->ColourSpace(CurrentScore());
	AudioManager::Instance().PlaySFX("zezidadedi/marble_next");
}

void ZeziDadediGameController::UpdateArenaPositions()
{
	const auto next = [this](int index) { return (index + 1) % int(m_Arenas.size()); };
	m_CurrentArenaIndex = next(m_CurrentArenaIndex);
	const glm::vec3 last = m_Arenas[size_t(m_LastArenaIndex)]->Owner().Position();
	// With three discs, the first call puts disc 2 behind disc 1, at x 0 and two steps in z; then
	// last is 2 and the next to move is 0, the disc just left. The second puts disc 0 at the
	// offset, three steps in z.
	const glm::vec3 place(last.x == 0 ? ARENA_OFFSET.x : 0, last.y, last.z + ARENA_OFFSET.z);
	m_Arenas[size_t(m_ArenaIndexToMove)]->Place(place, true);
	m_LastArenaIndex = next(m_LastArenaIndex);
	m_ArenaIndexToMove = next(m_ArenaIndexToMove);
}

void ZeziDadediGameController::OnPlayerFell()
{
	m_Camera->SetUpdatePosition(false);
	m_RimLights->Warn(nullptr);
	for (const auto& ai : m_CurrentAIs)
	{
		ai->OnPlayerFell();
		// The bow at 0.5 lasts 0.35 seconds, so it is over before the step at 1.2. Both delays
		// belong to the opponent, and ReturnAIs kills them with it.
		Tween::Delay(ai, BowDelay, {ai.Get(), &ZeziDadediBaseAI::TakeBow});
		Tween::Delay(ai, StepBackDelay, {ai.Get(), &ZeziDadediBaseAI::StepBack});
	}
	m_Spectacle->Gasp(CurrentArena().Owner().Position());
	CurrentArena().Challenger().Face().Show("win");
	m_PlayerVisual->Leave();
	m_Gulper->SwallowHero();
	AudioManager::Instance().PlaySFX("zezidadedi/marble_over");
	m_OnPlayerFell();
}

void ZeziDadediGameController::StopGame()
{
	// After a fall the ending plays on undisturbed.
	if (!m_Player->IsAlive()) return;
	// Otherwise the camera's arrival would still start a duel.
	Tweens::Kill(&m_Camera->CameraAnchor());
	m_Camera->SetUpdatePosition(false);
	m_Player->OnStart(false);
	for (const auto& ai : m_CurrentAIs) ai->Freeze();
}

void ZeziDadediGameController::ReturnAIs()
{
	for (const auto& ai : m_CurrentAIs)
	{
		// A bow or step still due would act on an opponent that is back in the pool.
		Tweens::Kill(ai);
		m_AIPool->Return(*ai);
	}
	m_CurrentAIs.clear();
}

}
