#include "RodeZererPlayerContext.h"

namespace RadazTrovapark::RodeZerer
{

// Falls, with the peg in his claw if it was a loose one.
class RodeZererPlayerFailState : public RodeZererPlayerState
{
public:
	void OnBegin() override
	{
		RodeZererPlayerState::OnBegin();
		m_StartPosition = Player().PlayerTransform().Position();
		Player().Figure().Play("Fall");
		Player().Figure().Open(Player().HoldingHand());
		Player().Failed();
	}

private:
	void Step() override
	{
		Player().PlayerTransform().SetPosition(m_StartPosition - glm::vec3(0, std::min(FALLING_SPEED * Seconds(), FALL_OFFSET), 0));
	}

	static constexpr float FALL_OFFSET = 1000;
	static constexpr float FALLING_SPEED = 650;     // units a second

	glm::vec3 m_StartPosition{0};

	FIELDS()
};

REGISTER(RodeZererPlayerFailState)

}
