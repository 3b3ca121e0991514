#pragma once
#include "VodevIdavBall.h"
#include <Radaz.Patterns/Pooling/Pool.h>

namespace RadazTrovapark::VodevIdav
{

// Makes the balls and bombs when the game is loaded, and hands them out again and again.
class VodevIdavObjectProvider : public Component
{
public:
	Event<VodevIdavBall&> BallReturned;

	void InitializePools();
	VodevIdavBall& GetPoolBall(bool isBomb);
	void ReturnPoolBallPickup(VodevIdavBall& ball);

private:
	VodevIdavBall* CreatePoolBall();

	Ref<VodevIdavBall> m_BallTemplate;

	Radaz::Patterns::Pooling::Generic::Pool<VodevIdavBall*> m_PoolBallPool{[this] { return CreatePoolBall(); }};

	FIELDS(m_BallTemplate)
};

}
