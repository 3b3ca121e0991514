/*
 * Runs the order of flowers and levels. SpawnTargets draws the plan of a level, ShowNextTarget
 * sets up its next flower on the target that is not in use, and ActivateTarget brings it to life.
 * The targets report back through events: a full flower leads to the next in the plan or, after
 * the last, to the next level. The steps between are delays that belong to this component, so
 * BeginAt and StopGame can drop them all together.
 */
#include "VedirOvaGameController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Configurations/AtLevel.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/AnyOf.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::VedirOva
{

REGISTER(VedirOvaGameController)

using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;

namespace
{

constexpr float PLAYER_JUMP_TIME = 0.5f;
constexpr float ActivationTime = 0.1f, NEXT_STAGE_TRANSITION_TIME = 1.5f;              // from one flower to the next
constexpr float NEXT_LEVEL_DELAY = 1.5f;
// Activation must come later than spawning, since it works on the m_Target that ShowNextTarget has
// chosen by then.
constexpr float SpawnTime = 0.5f, ACTIVATE_NEXT_TARGET_TIME = 0.6f, NEXT_LEVEL_TRANSITION_TIME = 1.5f; // and from one level to the next
constexpr float PlayerColorTime = 0.07f;
constexpr int AmberSky = 2;

}

void VedirOvaGameController::OnWake()
{
	m_Target = m_TargetsInTurn.front();
	m_Player->SetCurrentTarget(*m_Target);
	// Both targets are listened to from the start, so changing over needs no new subscriptions.
	for (const auto& target : m_TargetsInTurn)
	{
		target->PointsWon.Add(this, [this](int points) { PointsWon(points); });
		target->LayerFinished.Add(this, &VedirOvaGameController::OnLayerFinished);
		target->TargetFinished.Add(this, &VedirOvaGameController::OnTargetFinished);
	}
	m_Player->PlayerHitObstacle.Add(this, &VedirOvaGameController::OnHit);
	m_Player->NearMiss.Add(this, &VedirOvaGameController::OnNearMiss);
}

// ---- a round

void VedirOvaGameController::InitializeGame() { BeginAt(SaveManager::Instance().Load(VEDIR_OVA_LEVEL_KEY, 0)); }
void VedirOvaGameController::ResetGame() { BeginAt(PlayAgainLevel); }

// The plan must be drawn before ShowNextTarget reads it, and the flower chosen before it is
// activated. A saved level below zero counts as zero. The beam is given free later, by StartGame.
void VedirOvaGameController::BeginAt(int level)
{
	Tweens::Kill(this);
	m_CurrentLevel = std::max(level, 0);
	m_Garden->Reset();
	m_Garden->SetColors(m_CurrentLevel % Garden::COLORS_AVAILABLE, true);
	for (const auto& target : m_TargetsInTurn) target->Hide();
	SpawnTargets();
	ShowNextTarget();
	m_Player->ResetPlayer();
	ActivateTarget();
}

void VedirOvaGameController::StopGame()
{
	// A delay left over could enable shooting again after the end.
	Tweens::Kill(this);
	m_Player->EnableShooting(false);
}

const LevelData& VedirOvaGameController::Level() const
{
	return Radaz::Configurations::AtLevel(DebuggerConfig::Values().LevelDifficultyData, m_CurrentLevel);
}

void VedirOvaGameController::SpawnTargets()
{
	const LevelData& level = Level();
	m_Targets.clear();
	m_CurrentTarget = 0;
	// Each digit is one flower. "23" plans two rings with a sequence from the list for two, then
	// three rings with one from the list for three. A single ring has no list and gets an empty
	// sequence.
	for (const char digit : AnyOf(level.LayerCount))
	{
		const int layers = digit - '0';
		const auto* sequences = layers == 4 ? &level.FourLayerObstacleSequences : layers == 3 ? &level.ThreeLayerObstacleSequences : layers == 2 ? &level.TwoLayerObstacleSequences : nullptr;
		m_Targets.push_back({layers, sequences ? AnyOf(*sequences).Sequence : ""});
	}
}

void VedirOvaGameController::ShowNextTarget()
{
	// Takes the other of the two targets, so the old flower can fade out while the new one
	// arrives.
	m_Target = m_TargetsInTurn[m_Target == m_TargetsInTurn.front() ? 1 : 0];
	const Plan& plan = m_Targets.at(size_t(m_CurrentTarget));
	// The last argument is true under the amber sky, at levels 2, 7, 12 and so on.
	m_Target->InitializeTarget(plan.layers, plan.obstacleSequence, Level(), m_CurrentLevel % Garden::COLORS_AVAILABLE == AmberSky);
	m_Target->Arrive();
	m_Player->SetCurrentTarget(*m_Target);
}

void VedirOvaGameController::ActivateTarget()
{
	m_Target->ActivateTarget();
	SetPlayerColorAfterDelay();
}

void VedirOvaGameController::SetPlayerColorAfterDelay()
{
	// The colour is read when the delay ends, from the ring that is current then.
	Tween::Delay(this, PlayerColorTime, [this] { m_Player->SetPlayerColor(m_Target->CurrentLayer().GetColor()); });
}

// ---- full rings and flowers

void VedirOvaGameController::OnLayerFinished()
{
	m_Player->OnLayerFinished();
	SetPlayerColorAfterDelay();
	m_PulseText->PulseText();
	AudioManager::Instance().PlaySFX("QZJ_BeamB_RingComplete_" + std::to_string(1 + Whims().Other(-1, 3)));
}

void VedirOvaGameController::OnTargetFinished()
{
	m_Player->EnableShooting(false);
	// Must come before ShowNextTarget, which makes m_Target the new flower.
	m_Target->FadeOut();
	// With two flowers planned, index 1 is the last: 1 + 1 >= 2.
	const bool isLast = m_CurrentTarget + 1 >= int(m_Targets.size());
	m_Garden->WakeFlower();
	m_Garden->Cheer(isLast);
	if (isLast)
	{
		// Saved now, although m_CurrentLevel itself rises only when the transition begins 1.5
		// seconds later.
		KeepLevel(m_CurrentLevel + 1);
		m_Garden->LightFireworks();
		Tween::Delay(this, NEXT_LEVEL_DELAY, [this] { BeginNextLevelTransition(); });
		return;
	}
	++m_CurrentTarget;
	m_Garden->SwapBackgrounds();
	ShowNextTarget();
	JumpAfterDelay();
	Tween::Delay(this, ActivationTime, [this] { ActivateTarget(); });
	Tween::Delay(this, NEXT_STAGE_TRANSITION_TIME, [this] { m_Player->EnableShooting(true); });
}

// On disk at once: nobody loses a level that he has won, whatever becomes of the app.
void VedirOvaGameController::KeepLevel(int level)
{
	// Winning level 3 saves 4; winning level 4 would make 5 and saves nothing.
	if (level > PlayAgainLevel) return;
	SaveManager::Instance().Save(VEDIR_OVA_LEVEL_KEY, level);
	SaveManager::Instance().Save();
}

void VedirOvaGameController::BeginNextLevelTransition()
{
	// Comes first, as the colours and, half a second later, the plan depend on it.
	++m_CurrentLevel;
	m_Garden->SetColors(m_CurrentLevel % Garden::COLORS_AVAILABLE, false);
	m_Garden->SwapBackgrounds();
	JumpAfterDelay();
	Tween::Delay(this, SpawnTime, [this]
	{
		SpawnTargets();
		ShowNextTarget();
	});
	Tween::Delay(this, ACTIVATE_NEXT_TARGET_TIME, [this] { ActivateTarget(); });
	Tween::Delay(this, NEXT_LEVEL_TRANSITION_TIME, [this] { m_Player->EnableShooting(true); });
}

void VedirOvaGameController::JumpAfterDelay()
{
	Tween::Delay(this, PLAYER_JUMP_TIME, [this]
	{
		m_Player->Jump();
		AudioManager::Instance().PlaySFX("QZJ_BeamB_LvlUp");
	});
}

// ---- beetles

void VedirOvaGameController::OnHit(SceneObject* beetle, float overAfter)
{
	m_Garden->SunbatheAt(*beetle);
	m_Garden->Frighten();
	// Nothing is stopped here; the listeners learn how many seconds remain until the round is
	// over.
	GameIsLost(overAfter);
}

void VedirOvaGameController::OnNearMiss(SceneObject* beetle)
{
	AudioManager::Instance().PlaySFX("vedirova/beam_near");
	beetle->GetBelow<Mood>()->Show("startled", 0.6f);
	Tween::PunchTurn(beetle->Find("Beetle"), {0, 0, 35}, 0.6f, 4, 1);
}

}
