/*
 * Collects the lamps and their first colours on waking, then deals those colours out again,
 * shifted by one lamp per step.
 */
#include "RunningLights.h"
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(RunningLights)

void RunningLights::OnWake()
{
	for (SceneObject* object : Owner().Children())
		if (auto* lamp = object->Get<Radaz::Sprites::RadazSprite>(); lamp && lamp->CurrentSprite() == "rim-lamp")
		{
			m_Lamps.emplace_back(lamp);
			m_Colors.push_back(lamp->Color());
		}
}

void RunningLights::OnFrame()
{
	const int step = int(Time::SinceStart() / m_Step);
	if (std::exchange(m_Shown, step) == step) return;
	const size_t count = m_Lamps.size();
	// With 3 lamps at step 4, colour 0 lands on lamp 1.
	for (size_t i = 0; i < count; ++i) m_Lamps[(i + size_t(step)) % count]->SetColor(m_Colors[i]);
}

}
