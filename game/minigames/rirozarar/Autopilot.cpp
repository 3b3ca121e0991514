#include "PlayerController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::RiroZArar
{

namespace
{

constexpr float Reach = 0.6f;   // units from the drill's middle to the ends of what it is in
constexpr float Caution = 0.3f; // seconds that a good driller lets go too early

// Holds, but for what only lets a folded saw through.
class Driller : public Autopilot
{
protected:
	void OnWake() override { m_Drill = Scenes::FindOne<PlayerController>(); }

	void Play() override
	{
		const float place = m_Drill->Owner().Position().y, ahead = place + m_Drill->Speed() * (Ahead() + Caution * skill);
		bool mustFold = false;
		for (const Shutter* shutter : Scenes::FindAll<Shutter>()) mustFold |= IsBetween(shutter->Owner().Position().y, place, ahead);
		for (const Pipe* pipe : Scenes::FindAll<Pipe>()) mustFold |= pipe->Type() > m_Drill->Size() && IsBetween(pipe->Owner().Position().y, place, ahead);
		if (mustFold) LetGo();
		else Hold();
	}

private:
	static bool IsBetween(float place, float from, float to) { return place > from - Reach && place < to + Reach; }

	Ref<PlayerController> m_Drill;
};

const AutopilotFor<Driller> s_Driller("RIRO_Z_ARAR_SCENE");

}

}
