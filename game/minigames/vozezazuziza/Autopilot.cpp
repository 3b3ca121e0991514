#include "VozezAzuZizaObstacleController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::VozezAzuZiza
{

namespace
{

constexpr float Reach = 0.35f + 0.3f;   // half a thorn and the comet's radius
constexpr float Room = 0.45f;           // units that it likes to keep
constexpr float DashTime = 0.12f;       // seconds
constexpr float Leisure = 0.9f;         // seconds between two dashes that only count for the combo
constexpr float Misjudgement = 1;       // units, of a bad player

// Dashes before a thorn comes, while the way to the other wall is still free, and now and then for the combo.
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
		const float height = Ahead(m_Comet->TravelDistance(), m_Comet->GetCurrentSpeed());
		const float dash = m_Comet->GetCurrentSpeed() * DashTime;
		const bool mustGo = LastChance(height, dash) - height < Room + m_Error;
		const bool likesTo = m_Comet->PlayTime() > m_NextDash && IsFree(height, dash) && NextThorn(height, -m_Comet->Side()) - height > m_Comet->GetCurrentSpeed() * Leisure;
		if (!mustGo && !likesTo) return;
		m_NextDash = m_Comet->PlayTime() + Leisure;
		m_Error = Misjudgement * Mistake();
		Tap();
	}

private:
	static bool IsAtSide(const VozezAzuZizaObstacle& thorn, int side) { return thorn.Type() == (side < 0 ? eObstacleType::LEFT : eObstacleType::RIGHT) && !thorn.IsEnergy(); }

	float NextThorn(float height, int side) const
	{
		for (const auto& thorn : m_Thorns->Obstacles()) if (IsAtSide(*thorn, side) && thorn->Owner().Position().y > height - Reach) return thorn->Owner().Position().y;
		return 1e6f;
	}

	// How high it can get and still cross below the next thorn at its own wall, and below or above all others.
	float LastChance(float height, float dash) const
	{
		float chance = NextThorn(height, m_Comet->Side()) - Reach - dash;
		const auto& thorns = m_Thorns->Obstacles();
		for (size_t i = thorns.size(); i-- > 0;)
			if (const float other = thorns[i]->Owner().Position().y; !thorns[i]->IsEnergy() && other < chance + dash + Reach && other > chance - Reach && other > height - Reach)
				chance = other - Reach - dash;
		return chance;
	}

	bool IsFree(float height, float dash) const
	{
		return std::none_of(m_Thorns->Obstacles().begin(), m_Thorns->Obstacles().end(), [&](const auto& thorn)
		{
			const float other = thorn->Owner().Position().y;
			return !thorn->IsEnergy() && other > height - Reach - Room && other < height + dash + Reach + Room;
		});
	}

	Ref<VozezAzuZizaPlayerController> m_Comet;
	Ref<VozezAzuZizaObstacleController> m_Thorns;
	float m_NextDash = 0, m_Error = 0;
};

const AutopilotFor<Dasher> s_Dasher("VOZEZ_AZU_ZIZA");

}

}
