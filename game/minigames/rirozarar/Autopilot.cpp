#include "PlayerController.h"
#include <engine/core/Scenes.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::RiroZArar
{

namespace
{

constexpr float Reach = 0.3f;   // units from the drill's middle to its ends
constexpr float Bite = 0.4f;    // that what is narrow reaches behind where it is seen
constexpr float Caution = 0.3f; // seconds that a good driller lets go too early

// Holds, but for what only lets a folded saw through.
class Driller : public Autopilot
{
protected:
	void OnWake() override { m_Drill = Scenes::FindOne<PlayerController>(); }

	void Play() override
	{
		const float seen = Reach * 2 + m_Drill->Speed() * (Ahead() + Caution * skill), length = Reach + seen + Bite;
		const glm::vec3 drill = m_Drill->Owner().Position(), middle = drill + glm::vec3(0, length / 2 - Reach, 0);
		bool mustFold = false;
		for (const auto& met : Physics3D::OverlapBox(middle, {Reach, length, Reach}, {1, 0, 0, 0}))
		{
			if (met->Owner().Position().y > drill.y + seen) continue;
			const auto* pipe = met->Get<Pipe>();
			mustFold |= met->Get<Shutter>() || (pipe && pipe->StopsOpenSaw(m_Drill->Size()));
		}
		if (mustFold) LetGo();
		else Hold();
	}

private:
	Ref<PlayerController> m_Drill;
};

const AutopilotFor<Driller> s_Driller("RIRO_Z_ARAR_SCENE");

}

}
