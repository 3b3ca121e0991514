/*
 * Finishes a level in three phases: he swings on until he is upright, flies to the ledge, and is
 * cheered while a text pulses. m_JumpedAt is below 0 during the first phase and then holds the
 * time of the jump. IsDone isn't set here; the end of the text calls ChangeLevel, which sets the
 * next state.
 */
#include "RodeZererPlayerContext.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Numbers.h>
#include <game/frame/texts/LocalizedPulseText.h>

namespace RadazTrovapark::RodeZerer
{

using Radaz::Audio::AudioManager;

// From the last peg he swings himself up onto the ledge, and everybody cheers.
class RodeZererPlayerJumpToTopState : public RodeZererPlayerState
{
public:
	void OnBegin() override
	{
		RodeZererPlayerState::OnBegin();
		m_JumpedAt = -1;
		m_IsCongratulated = false;
		Player().Levels().Current().FlashLights();
		AudioManager::Instance().PlaySFX(m_LightsSound);
	}

private:
	SceneObject& Body() const { return Player().PlayerTransform(); }

	void Step() override
	{
		if (m_JumpedAt < 0) return ResetRotation();
		const float since = Seconds() - m_JumpedAt, time = std::min(since / TIME_TO_JUMP, 1.f);
		Body().SetPosition(glm::mix(m_StartingPosition, m_PlayerTarget, time));
		Player().CameraTransform().GoTo(glm::mix(m_CameraStartingPosition, m_CameraTarget, time));
		// Steps go on after he has landed, so the exchange lets the cheering start only once.
		if (time < 1 || std::exchange(m_IsCongratulated, true)) return;
		Player().Figure().ReachUp(false);
		Player().Figure().MakeFists();
		Player().Figure().Squash();
		Player().Excite("glad", 2.5f);
		AudioManager::Instance().PlaySFX(m_CheerSound);
		// The text ends later than this step. If the state has been left by then, through a Reset
		// for example, the level must not change.
		m_CongratulationsText->PulseText(LocalizedPulseText::PULSE_TEXT_TIME, {}, 0, {this, [this] { if (IsRunning) Player().ChangeLevel(); }});
	}

	void ResetRotation()
	{
		const float before = AngleNear(0, Body().LocalAngles().z), step = m_RotationSpeed * Time::PhysicsStep();
		// With steps of 0.02 seconds, step is 5 degrees. Further than that from upright he keeps
		// turning the way he was going, even if the other way is shorter. The limit is never less
		// than one step, so he can't swing past the upright unnoticed.
		if (std::abs(before) > std::max(ROTATION_EPSILON, step)) return Player().Swing(step * float(Player().CurrentRotationDirection()));
		// Takes off exactly what is left, so he jumps at an angle of 0.
		Player().Swing(-before);
		Jump();
	}

	void Jump()
	{
		m_JumpedAt = Seconds();
		m_StartingPosition = Body().Position();
		// The landing place gives only x and y; he keeps his own depth.
		m_PlayerTarget = {glm::vec2(Player().Levels().Current().PlayerLandPosition()), m_StartingPosition.z};
		m_CameraStartingPosition = Player().CameraTransform().Owner().Position();
		// Ends at the height above him that the camera has while he stands on a ledge.
		m_CameraTarget = {m_PlayerTarget.x, m_PlayerTarget.y + Player().CameraAbovePlayer().y};
		Player().Figure().Play("Jump_from_pips");
		Player().Levels().Current().TopTile().StartGradientFade();
		AudioManager::Instance().PlaySFX(m_JumpSound);
	}

	static constexpr float TIME_TO_JUMP = 0.5f;     // seconds
	static constexpr float ROTATION_EPSILON = 5;    // degrees from upright

	Ref<LocalizedPulseText> m_CongratulationsText;
	Ref<AudioClip> m_LightsSound, m_JumpSound, m_CheerSound;
	float m_RotationSpeed = 250;                    // degrees a second

	float m_JumpedAt = -1;                          // not yet
	bool m_IsCongratulated = false;
	glm::vec3 m_StartingPosition{0}, m_PlayerTarget{0};
	glm::vec2 m_CameraStartingPosition{0}, m_CameraTarget{0};

	FIELDS(m_CongratulationsText, m_LightsSound, m_JumpSound, m_CheerSound, m_RotationSpeed)
};

REGISTER(RodeZererPlayerJumpToTopState)

}
