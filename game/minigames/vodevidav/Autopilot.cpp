/*
 * Plays the game by itself for trials. At each go it waits until the cue can fire, gives every
 * ball on the table a worth and taps the best one, with a mistake sideways. Less skill makes it
 * overlook colours more often.
 */
#include "VodevIdavGameController.h"
#include <engine/core/Scenes.h>
#include <engine/drawing/Camera.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VodevIdav
{

namespace
{

constexpr float WorstAim = 4;    // units beside the ball
constexpr float Whim = 0.9f;     // of the worst: how often the colour doesn't matter
constexpr float Width = 1;       // of the way that has to be free

class Shooter : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<VodevIdavGameController>(); }

	void Play() override
	{
		const VodevIdavBall* ball = m_Game->Cue().BallToLaunch();
		if (!ball || !m_Game->Cue().CanFire()) return;
		const glm::vec3 from = ball->Owner().Position();
		// Drawn once for each go, so all balls are judged alike. At skill 0 the bar is 0.9, at
		// skill 1 it is 0 and colours count.
		m_SeesColors = m_Random.Value() >= Whim * (1 - skill);
		const VodevIdavBall* best = nullptr;
		float bestWorth = -1e9f;
		for (const auto& each : m_Game->Balls())
		{
			if (!each->IsInteractable()) continue;
			const float worth = WorthOf(*each, *ball, from);
			if (worth <= bestWorth) continue;
			best = each;
			bestWorth = worth;
		}
		if (best) Tap(SeenAt(best->Owner().Position() + glm::vec3(Mistake() * WorstAim, 0, 0)));
	}

private:
	// Its like, if nobody is in the way, the larger the better.
	float WorthOf(const VodevIdavBall& target, const VodevIdavBall& ball, glm::vec3 from) const
	{
		const bool isLike = m_SeesColors && target.BallColor() == ball.BallColor();
		// A ball of the same colour, size 3, 10 units away and free is worth 10 + 3 - 1 = 12, and
		// 6 if something is in the way. That still beats a free one of another colour, which gets
		// 2.
		return (isLike ? 10.f : 0.f) + float(target.Size()) - (IsWayFree(target, from) ? 0.f : 6.f) - glm::distance(from, target.Owner().Position()) * 0.1f;
	}

	bool IsWayFree(const VodevIdavBall& target, glm::vec3 from) const
	{
		const glm::vec2 start(from.x, from.z), way = glm::vec2(target.Owner().Position().x, target.Owner().Position().z) - start;
		const float length = glm::length(way);
		return std::ranges::none_of(m_Game->Balls(), [&](const auto& other)
		{
			if (!other->IsInteractable() || other.Get() == &target) return false;
			const glm::vec2 place = glm::vec2(other->Owner().Position().x, other->Owner().Position().z) - start;
			// The dot product tells how far along the way the other ball lies, the cross product
			// how far beside it. Half of both widths has to fit: a ball of scale 2 blocks up to
			// 1.5 units to the side.
			const float along = glm::dot(place, way) / length, aside = std::abs(place.x * way.y - place.y * way.x) / length;
			return along > 0 && along < length && aside < Width * (1 + other->Owner().LocalScale().x) / 2;
		});
	}

	Ref<VodevIdavGameController> m_Game;
	bool m_SeesColors = true;
};

const AutopilotFor<Shooter> s_Shooter("VODEV_IDAV");

}

}
