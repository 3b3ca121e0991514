/*
 * Leads the climber through his rounds by choosing his state, and keeps what the states share: the
 * hands, the direction and the speed. Initialize puts him on his ledge, StartGame sends him into
 * the intro, and both Reset and ChangeLevel bring him back to idling.
 */
#include "RodeZererPlayerContext.h"
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/animation/Tween.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(RodeZererPlayerContext)

using Radaz::Saving::SaveManager;

namespace
{

constexpr int DefaultRotationDirection = -1;
constexpr float DEFAULT_ROTATION_SPEED = 150;

void ResetTelemetry() { Telemetry::SetExtraGameProperty(Telemetry::RODE_ZERER_NODES_EARNED_TELEMETRY_PROPERTY, "0"); }

}

void RodeZererPlayerContext::Initialize()
{
	// Measured while he stands at his starting place; the camera later returns to this distance
	// above a ledge.
	m_CameraAbovePlayer = m_CameraTransform->Owner().Position() - m_PlayerTransform->Position();
	m_LevelController->LoadLevels(m_RightHand->Position());
	m_Onlookers->Watch(m_Figure->Owner());
	SetState(eRodeZererPlayerState::IDLE_STATE);
}

void RodeZererPlayerContext::StartGame(bool isBeginner)
{
	NeedsHint = isBeginner;
	m_RotationSpeed = Radaz::Configurations::ConfigurationManager::Instance().GetFloatValue("RodeZererRotationSpeed", DEFAULT_ROTATION_SPEED);
	SetState(eRodeZererPlayerState::INTRO_STATE);
	ResetTelemetry();
}

void RodeZererPlayerContext::Reset()
{
	// Must come before SetState: the idle state's Reset puts him back on his ledge, and its
	// OnBegin then records where he is. The other way round it would record the place he fell to.
	for (const auto& state : States) static_cast<RodeZererPlayerState&>(*state).Reset();
	m_CurrentRotationDirection = DefaultRotationDirection;
	m_LevelController->ResetNodes();
	CalmDown();
	SetState(eRodeZererPlayerState::IDLE_STATE);
	ResetTelemetry();
}

void RodeZererPlayerContext::ChangeLevel()
{
	// Has to precede GoOn, after which Current is already the next level.
	m_LevelController->Current().TopTile().PanBuildingsOut();
	m_LevelController->GoOn();
	m_CurrentRotationDirection = DefaultRotationDirection;
	SetState(eRodeZererPlayerState::IDLE_STATE);
	SaveManager::Instance().Save(SAVE_KEY_LEVEL_COUNT, SaveManager::Instance().Load(SAVE_KEY_LEVEL_COUNT, 1) + 1);
	SaveManager::Instance().Save(); // a round can be long, and the app may not see its end
}

void RodeZererPlayerContext::Excite(std::string_view mood, float seconds)
{
	m_Onlookers->Show(mood);
	m_Host->SetTrigger(mood == "glad" ? "Excited" : "Surprised");
	// Otherwise the delay of an earlier excitement would end this one too soon.
	Tweens::Kill(m_Onlookers);
	Tween::Delay(m_Onlookers, seconds, {this, &RodeZererPlayerContext::CalmDown});
}

void RodeZererPlayerContext::CalmDown()
{
	Tweens::Kill(m_Onlookers);
	m_Onlookers->Rest();
	m_Host->SetTrigger("Neutral");
}

void RodeZererPlayerContext::Swing(float degrees)
{
	const glm::vec3 held = HoldingHand().Position();
	m_PlayerTransform->Turn({0, 0, degrees});
	// Turning the frame carries the holding hand along. If it went by (3, -2), he is moved by (-3,
	// 2), so the hand stays on its peg.
	m_PlayerTransform->Move(held - HoldingHand().Position());
}

}
