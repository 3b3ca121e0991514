#pragma once
#include "VodevIdavBall.h"
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::VodevIdav
{

// Two balls melt into one, before a star. It is seen in the place of the ball for a moment.
class Melting : public Component
{
public:
	static constexpr float Duration = 0.2f; // then the new ball is there; the star stays a little longer

	void Play(const VodevIdavBall& ball, glm::vec3 from);

protected:
	void OnWake() override { m_Player = &Need<ClipPlayer>(); }
	void OnLateFrame() override;

private:
	void Paint(const BallTone& tone, bool isBeforeAmber);

	Ref<ClipPlayer> m_Player;
	Ref<const SceneObject> m_Ball;
	glm::vec3 m_Apart{0};
	float m_Time = 0;

	FIELDS()
};

}
