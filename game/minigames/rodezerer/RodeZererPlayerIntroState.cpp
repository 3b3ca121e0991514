/*
 * Moves the climber, the camera and the level by one clock, which runs from 0 to 1 after a short
 * wait. Each step works from the values recorded in OnBegin, so no errors add up and all three
 * arrive together.
 */
#include "RodeZererPlayerContext.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::RodeZerer
{

using Radaz::Audio::AudioManager;

// Jumps up to the first peg, while the level comes near.
class RodeZererPlayerIntroState : public RodeZererPlayerState
{
public:
	void OnBegin() override
	{
		RodeZererPlayerState::OnBegin();
		m_StartPosition = Player().PlayerTransform().Position();
		m_CameraStart = Player().CameraTransform().Owner().Position();
		m_LevelScale = Level().LocalScale();
		Player().Figure().Play("Jump_to_Pips");
		Player().Figure().Open(Player().GrabHand());
		Player().Figure().Open(Player().HoldingHand());
		AudioManager::Instance().PlaySFX(m_JumpSound);
	}

	void OnEnd() override
	{
		RodeZererPlayerState::OnEnd();
		// GoOn leaves the guests on the ledge he jumps from; they change over only when he has
		// left it.
		Player().Levels().SeatGuests();
	}

private:
	SceneObject& Level() const { return Player().Levels().Current().Owner(); }

	void Step() override
	{
		// During the first 0.1 seconds this is held at 0. After 0.289 seconds it is 0.5, and he is
		// 250 units up.
		const float time = glm::clamp((Seconds() - TIME_BEFORE_JUMP) / TIME_BEFORE_PLAYER_GRABS_POST, 0.f, 1.f);
		if (time > 0) Player().Figure().ReachUp(true);
		Player().PlayerTransform().SetPosition(m_StartPosition + glm::vec3(0, RodeZererLevelController::JumpHeight * time, 0));
		Player().CameraTransform().GoTo(glm::mix(glm::vec2(m_CameraStart), glm::vec2(Player().Levels().FirstNode()), time));
		// The level's own position is that of its first peg, so it grows round the peg he is
		// jumping to.
		Level().SetLocalScale(glm::mix(m_LevelScale, glm::vec3(1), time));
		IsDone = time >= 1;
	}

	static constexpr float TIME_BEFORE_JUMP = 0.1f, TIME_BEFORE_PLAYER_GRABS_POST = 0.378f; // seconds

	Ref<AudioClip> m_JumpSound;
	glm::vec3 m_StartPosition{0}, m_CameraStart{0}, m_LevelScale{1};

	FIELDS(m_JumpSound)
};

REGISTER(RodeZererPlayerIntroState)

}
