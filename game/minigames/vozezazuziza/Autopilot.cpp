#include "VozezAzuZizaObstacleController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VozezAzuZiza
{

namespace
{

constexpr float Reach = 0.35f + 0.3f; // half a thorn and the comet's radius
constexpr float Room = 0.5f;          // units that it likes to keep
constexpr float DashTime = 0.12f;     // seconds, with the step before
constexpr float Leisure = 0.9f;       // seconds between two dashes that only count for the combo

class Dasher : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Comet = Scenes::FindOne<VozezAzuZizaPlayerController>();
		m_Thorns = Scenes::FindOne<VozezAzuZizaObstacleController>();
	}

	void Play() override
	{
		if (!m_Comet->IsAlive() || m_Comet->IsJumping()) return;
		const float speed = m_Comet->GetCurrentSpeed(), height = Ahead(m_Comet->TravelDistance(), speed);
		const int side = m_Comet->Side();
		const float here = FreeAbove(height, side), there = FreeAbove(height + speed * DashTime, -side);
		const bool canCross = IsFree(height - Reach, height + speed * DashTime + Reach);
		const bool mustGo = here < speed * DashTime + Room;
		const bool likesToGo = m_Comet->PlayTime() > m_NextDash && there > here && there > 2 * Room;
		if ((mustGo || likesToGo) && (canCross || here < Room / 2))
		{
			m_NextDash = m_Comet->PlayTime() + Leisure * (1 + Mistake() / 2);
			Tap();
		}
	}

private:
	// How far the comet could climb at a wall.
	float FreeAbove(float height, int side) const
	{
		float free = 100;
		for (const auto& thorn : m_Thorns->Obstacles())
			if (thorn->Type() == (side < 0 ? eObstacleType::LEFT : eObstacleType::RIGHT) && !thorn->IsEnergy())
				if (const float way = thorn->Owner().Position().y - height; way > -Reach) free = std::min(free, std::max(way - Reach, 0.f));
		return free;
	}

	bool IsFree(float from, float to) const
	{
		return std::none_of(m_Thorns->Obstacles().begin(), m_Thorns->Obstacles().end(), [&](const auto& thorn)
		{
			const float height = thorn->Owner().Position().y;
			return !thorn->IsEnergy() && height > from && height < to;
		});
	}

	Ref<VozezAzuZizaPlayerController> m_Comet;
	Ref<VozezAzuZizaObstacleController> m_Thorns;
	float m_NextDash = 0;
};

const AutopilotFor<Dasher> s_Dasher("VOZEZ_AZU_ZIZA");

}

}
