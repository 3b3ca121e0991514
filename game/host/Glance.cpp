/*
 * Eases one number between -1 and 1 towards the wanted side and moves the parts found on waking
 * sideways from their resting x.
 */
#include "Glance.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Host
{

REGISTER(Glance)

namespace
{

constexpr float FarAside = 220; // from there on he looks as far aside as he can

constexpr std::pair<const char*, float> Shifts[]{
	{"front", 6}, {"tie", 8}, {"head/ear", -7}, {"head/ear-2", -7}, {"head/screen", 9}, {"head/face", 19}, {"head/glint", 6},
};

}

void Glance::OnWake()
{
	const SceneObject* torso = Owner().Find("figure/bot/torso");
	for (const auto& [path, shift] : Shifts)
		if (SceneObject* part = torso->Find(path)) m_Parts.push_back({part, part->LocalPosition().x, shift});
}

// A place 110 units to the right gives 0.5; 330 units are cut to 1.
void Glance::LookAt(glm::vec2 place) { m_Wanted = std::clamp((place.x - Owner().Position().x) / FarAside, -1.f, 1.f); }

void Glance::OnLateFrame()
{
	if (m_Now == m_Wanted) return;
	m_Now = SmoothDamp(m_Now, m_Wanted, m_Speed, 0.06f, Time::Frame());
	// Snapping makes both equal, so that the early return above can end the work.
	if (std::abs(m_Now - m_Wanted) < 0.01f) m_Now = m_Wanted;
	for (const Part& part : m_Parts)
	{
		const glm::vec3 place = part.object->LocalPosition();
		part.object->SetLocalPosition({part.rest + m_Now * part.shift, place.y, place.z});
	}
}

}
