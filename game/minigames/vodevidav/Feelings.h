#pragma once
#include "VodevIdavGameController.h"

namespace RadazTrovapark::VodevIdav
{

// What the balls think of it all: they look at their like, fear bombs, greet who is of their colour, and are sorry when that one
// rolls past.
class Feelings : public Component
{
public:
	void FallAsleep(); // all of them
	void Reset() { m_AreAsleep = false; m_Shot = nullptr; }

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void OnBallFired(VodevIdavBall& ball);
	void Feel(VodevIdavBall& ball);
	VodevIdavBall* NearestLike(const VodevIdavBall& ball) const;
	bool IsNearBomb(const VodevIdavBall& ball) const;
	void WatchShot();

	Ref<VodevIdavGameController> m_Game;

	Ref<VodevIdavBall> m_Shot; // that has met nobody yet
	float m_TimeToLook = 0;
	bool m_AreAsleep = false;

	FIELDS(m_Game)
};

}
