#include "PlayerController.h"
#include <engine/core/Scenes.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::RiroZArar
{

namespace
{

constexpr float Reach = 0.3f;   // units from the drill's middle to its ends
constexpr float Caution = 0.3f; // seconds that a good driller lets go too early

// Holds, but for what only lets a folded saw through.
class Driller : public Autopilot
{
protected:
	void OnWake() override { m_Drill = Scenes::FindOne<PlayerController>(); }

	void Play() override
	{
		const float way = m_Drill->Speed() * (Ahead() + Caution * skill);
		const glm::vec3 middle = m_Drill->Owner().Position() + glm::vec3(0, way / 2, 0);
		bool mustFold = false;
		for (const auto& met : Physics3D::OverlapBox(middle, {Reach, way + Reach * 2, Reach}, {1, 0, 0, 0}))
		{
			const auto* pipe = met->Get<Pipe>();
			mustFold |= met->Get<Shutter>() || (pipe && pipe->Type() > m_Drill->Size());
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
