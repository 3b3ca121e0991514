#include "FishController.h"
#include "MovingObstacleController.h"
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DozevOrez
{

namespace
{

constexpr float RoomInGap = 60;  // up and down, for who is good at it
constexpr float BehindFish = 15; // an obstacle that will have been passed when the finger acts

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
		const float speed = m_Fish->VerticalVelocity() / Time::PhysicsStep(), gravity = m_Fish->Gravity() / Time::PhysicsStep();
		const float fastest = FishController::MAXIMUM_VERTICAL_VELOCITY / Time::PhysicsStep();
		if (Ahead(fish.y, std::max(speed + gravity * Ahead() / 2, -fastest)) < BestHeight(fish.x - BehindFish)) Tap();
	}

private:
	// In the next gap, on the side from where it is nearer to the one behind it.
	float BestHeight(float from) const
	{
		const SceneObject* next = GapBehind(from);
		const SceneObject* second = next ? GapBehind(next->Position().x + 1) : nullptr;
		const float room = RoomInGap * skill;
		return !next ? 0 : !second ? next->Position().y : std::clamp(second->Position().y, next->Position().y - room, next->Position().y + room);
	}

	const SceneObject* GapBehind(float x) const
	{
		const SceneObject* next = nullptr;
		for (const auto& each : m_Obstacles)
			if (const SceneObject& gap = each->Owner(); gap.Position().x > x && (!next || gap.Position().x < next->Position().x)) next = &gap;
		return next;
	}

	Ref<FishController> m_Fish;
	std::vector<Ref<MovingObstacleController>> m_Obstacles;
};

const AutopilotFor<Swimmer> s_Swimmer("DOZEV_OREZ_LEVEL");

}

}
