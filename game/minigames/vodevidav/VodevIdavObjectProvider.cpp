/*
 * Copies balls from a template into a pool, gives them out as a bomb or in a random colour, and
 * takes them back when they report that they are done.
 */
#include "VodevIdavObjectProvider.h"
#include <engine/core/GlobalRandom.h>
#include <game/frame/motion/OwnTime.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(VodevIdavObjectProvider)

namespace { constexpr int VODEV_IDAV_BALL_POOL_SIZE = 20; }

void VodevIdavObjectProvider::InitializePools() { m_PoolBallPool.Fill(VODEV_IDAV_BALL_POOL_SIZE); }

VodevIdavBall* VodevIdavObjectProvider::CreatePoolBall()
{
	auto* ball = Copy(*m_BallTemplate, &Owner());
	LiveInOwnTime(ball->Owner(), m_PoolBallPool.CountAll());
	ball->Init();
	// Added once for each copy, so a ball that is used again does not report twice.
	ball->ReadyForCleanup.Add(this, &VodevIdavObjectProvider::ReturnPoolBallPickup);
	ball->OnReturnedToPool();
	return ball;
}

VodevIdavBall& VodevIdavObjectProvider::GetPoolBall(bool isBomb)
{
	VodevIdavBall& ball = *m_PoolBallPool.Get();
	ball.OnSpawned(isBomb ? eBallColor::BOMB : eBallColor(GlobalRandom::Range(int(eBallColor::RED), int(eBallColor::COUNT))));
	return ball;
}

void VodevIdavObjectProvider::ReturnPoolBallPickup(VodevIdavBall& ball)
{
	// The ball is put to rest before the pool may give it out again. Listeners hear of it last,
	// when it is already back.
	ball.OnReturnedToPool();
	m_PoolBallPool.Release(&ball);
	BallReturned(ball);
}

}
