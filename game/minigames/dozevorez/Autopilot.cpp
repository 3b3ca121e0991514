#include "FishController.h"
#include "MovingObstacleController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DozevOrez
{

namespace
{

constexpr float LowInGap = 30;      // below its middle: each kick lifts the fish by 53
constexpr float ObstacleDistance = 360;
constexpr float BehindFish = 66;    // where an obstacle can't be touched any more
constexpr float WorstMistake = 190; // units
constexpr float Concentration = 3;  // obstacles, until the worst swimmer makes such

class Swimmer : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Fish = Scenes::FindOne<FishController>();
		for (auto* each : Scenes::FindAll<MovingObstacleController>()) if (!dynamic_cast<GemMovingObstacleController*>(each)) m_Obstacles.push_back(each);
	}

	void Play() override
	{
		const glm::vec3 fish = m_Fish->Owner().Position();
		if (fish.y < HeightOfNextGap(fish.x) - LowInGap) Tap();
	}

private:
	float HeightOfNextGap(float x)
	{
		const SceneObject* next = nullptr;
		for (const auto& each : m_Obstacles)
		{
			const bool isAhead = each->RightSidePosition() > x - BehindFish;
			if (isAhead && (!next || each->Owner().Position().x < next->Position().x)) next = &each->Owner();
		}
		if (!next) return 0;
		if (std::exchange(m_Next, next->Position()) != next->Position()) m_Mistake = Mistake() * WorstMistake * std::min(x / (Concentration * ObstacleDistance), 1.f);
		return next->Position().y + m_Mistake;
	}

	Ref<FishController> m_Fish;
	std::vector<Ref<MovingObstacleController>> m_Obstacles;
	glm::vec3 m_Next{0};
	float m_Mistake = 0;
};

const AutopilotFor<Swimmer> s_Swimmer("DOZEV_OREZ_LEVEL");

}

}
