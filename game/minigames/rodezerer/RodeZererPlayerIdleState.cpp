#include "RodeZererPlayerContext.h"

namespace RadazTrovapark::RodeZerer
{

// Stands on his ledge: before a round until it begins, between two levels for a moment.
class RodeZererPlayerIdleState : public RodeZererPlayerState
{
public:
	void OnBegin() override
	{
		RodeZererPlayerState::OnBegin();
		m_InitialPosition = Player().PlayerTransform().Position();
		Player().Figure().ReachUp(false);
		Player().Figure().MakeFists();
	}

	void OnEnd() override
	{
		RodeZererPlayerState::OnEnd();
		m_WasReset = false;
	}

	void Reset() override
	{
		m_WasReset = true;
		SceneObject& player = Player().PlayerTransform();
		player.SetPosition(m_InitialPosition);
		player.SetLocalAngles({0, 0, 0});
		player.ShowHereAtOnce();
		Player().CameraTransform().LookAt(glm::vec2(m_InitialPosition) + Player().CameraAbovePlayer());
		Player().Figure().ReachUp(false);
		Player().Figure().Jump();
		Player().Figure().Play("Idle");
	}

private:
	void Step() override { IsDone = !m_WasReset && Seconds() > LEVEL_TRANSITION_WAIT_TIME; }

	static constexpr float LEVEL_TRANSITION_WAIT_TIME = 1; // seconds

	bool m_WasReset = true; // waits for the round to begin
	glm::vec3 m_InitialPosition{0};

	FIELDS()
};

REGISTER(RodeZererPlayerIdleState)

}
