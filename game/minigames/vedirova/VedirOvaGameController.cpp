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
constexpr float ACTIVATE_NEXT_TARGET_TIME = 0.6f;
constexpr float ThankingTime = 0.3f; // before a flower leaves
constexpr float NEXT_STAGE_TRANSITION_TIME = 1.5f;
constexpr float NEXT_LEVEL_DELAY = 1.5f, EncoreTime = 0.7f;
constexpr int AmberSky = 2;

}

void VedirOvaGameController::OnWake()
{
	m_Config = DebuggerConfig::Loaded<DebuggerConfig>();
	m_Target->LayerFinished.Add(this, &VedirOvaGameController::OnLayerFinished);
	m_Target->TargetFinished.Add(this, &VedirOvaGameController::OnTargetFinished);
	m_Player->PlayerHitObstacle.Add(this, &VedirOvaGameController::OnHit);
	m_Player->NearMiss.Add(this, &VedirOvaGameController::OnNearMiss);
}

// ---- a round

void VedirOvaGameController::InitializeGame() { BeginAt(SaveManager::Instance().Load(VEDIR_OVA_LEVEL_KEY, 0)); }
void VedirOvaGameController::ResetGame() { BeginAt(PlayAgainLevel); }

void VedirOvaGameController::BeginAt(int level)
{
	Tweens::Kill(this);
	m_CurrentLevel = std::max(level, 0);
	m_Garden->Reset();
	m_Garden->SetColors(m_CurrentLevel % Garden::COLORS_AVAILABLE, true);
	SpawnTargets();
	PrepareTarget();
	m_Target->ActivateTarget();
	m_Player->ResetPlayer();
	m_Player->SetPlayerColor(m_Target->CurrentLayer().GetColor());
}

void VedirOvaGameController::StopGame()
{
	Tweens::Kill(this);
	m_Player->EnableShooting(false);
}

const LevelData& VedirOvaGameController::Level() const
{
	return Radaz::Configurations::AtLevel(m_Config->Data().LevelDifficultyData, m_CurrentLevel);
}

void VedirOvaGameController::SpawnTargets()
{
	const LevelData& level = Level();
	m_Targets.clear();
	m_CurrentTarget = 0;
	for (const char digit : AnyOf(level.LayerCount))
	{
		const int layers = digit - '0';
		const auto* sequences = layers == 4 ? &level.FourLayerObstacleSequences : layers == 3 ? &level.ThreeLayerObstacleSequences : layers == 2 ? &level.TwoLayerObstacleSequences : nullptr;
		m_Targets.push_back({layers, sequences ? AnyOf(*sequences).Sequence : ""});
	}
}

void VedirOvaGameController::PrepareTarget()
{
	const Plan& plan = m_Targets.at(size_t(m_CurrentTarget));
	m_Target->InitializeTarget(plan.layers, plan.obstacleSequence, Level(), m_CurrentLevel % Garden::COLORS_AVAILABLE == AmberSky);
	m_Target->Arrive();
}

// ---- full rings and flowers

void VedirOvaGameController::OnLayerFinished()
{
	m_Player->StopShootingBeam();
	m_Player->SetPlayerColor(m_Target->CurrentLayer().GetColor());
	m_PulseText->PulseText();
	AudioManager::Instance().PlaySFX("QZJ_BeamB_RingComplete_" + std::to_string(1 + Whims().Other(-1, 3)));
}

void VedirOvaGameController::OnTargetFinished()
{
	m_Player->EnableShooting(false);
	m_PulseText->PulseText();
	AudioManager::Instance().PlaySFX("vedirova/beam_full");
	const bool isLast = m_CurrentTarget + 1 >= int(m_Targets.size());
	m_Garden->WakeFlower();
	m_Garden->Cheer(isLast);
	if (isLast)
	{
		m_Target->Bow();
		Tween::Delay(this, EncoreTime, [this] { m_Garden->Cheer(true); });
		Tween::Delay(this, NEXT_LEVEL_DELAY, [this] { BeginNextLevelTransition(); });
	}
	else
	{
		++m_CurrentTarget;
		JumpToNextTarget();
	}
}

void VedirOvaGameController::BeginNextLevelTransition()
{
	++m_CurrentLevel;
	if (m_CurrentLevel <= PlayAgainLevel) SaveManager::Instance().Save(VEDIR_OVA_LEVEL_KEY, m_CurrentLevel);
	SpawnTargets();
	m_Garden->SetColors(m_CurrentLevel % Garden::COLORS_AVAILABLE, false);
	JumpToNextTarget();
}

void VedirOvaGameController::JumpToNextTarget()
{
	Tween::Delay(this, ThankingTime, [this] { m_Target->Leave(); });
	Tween::Delay(this, PLAYER_JUMP_TIME, [this]
	{
		m_Player->Jump();
		AudioManager::Instance().PlaySFX("QZJ_BeamB_LvlUp");
	});
	Tween::Delay(this, ThankingTime + VedirOvaTarget::LeaveTime, [this] { PrepareTarget(); });
	Tween::Delay(this, PLAYER_JUMP_TIME + ACTIVATE_NEXT_TARGET_TIME, [this] { m_Target->ActivateTarget(); });
	Tween::Delay(this, NEXT_STAGE_TRANSITION_TIME, [this] { FinishMovingTargets(); });
}

void VedirOvaGameController::FinishMovingTargets()
{
	m_Player->SetPlayerColor(m_Target->CurrentLayer().GetColor());
	m_Player->EnableShooting(true);
}

// ---- beetles

void VedirOvaGameController::OnHit(SceneObject* beetle)
{
	m_Camera->Shake({0, 16, 0}, 0.4f);
	m_Garden->SunbatheAt(*beetle);
	m_Garden->Frighten();
	GameIsLost();
}

void VedirOvaGameController::OnNearMiss(SceneObject* beetle)
{
	AudioManager::Instance().PlaySFX("vedirova/beam_near");
	beetle->GetBelow<Mood>()->Show("startled", 0.6f);
	Tween::PunchTurn(beetle->Find("Beetle"), {0, 0, 35}, 0.6f, 4, 1);
}

}
