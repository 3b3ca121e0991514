/*
 * Turns the object's way into a line's points. In a late frame it marks where the object is,
 * forgets what is older than seconds, and rebuilds the points from the newest mark back to the
 * oldest.
 */
#include "Trail.h"
#include <engine/core/Time.h>

namespace Engine
{

REGISTER(Trail)

namespace { constexpr float Fineness = 0.1f; } // of the width: nearer places count as one

void Trail::Clear()
{
	m_Marks.clear();
	ChangePoints().clear();
}

void Trail::OnDisable() { Clear(); }

void Trail::OnLateFrame()
{
	const double now = Time::SinceStart();
	const glm::vec3 here(Owner().DrawnMatrix()[3]);
	if (isEmitting && !m_WasEmitting) m_Marks.clear();
	m_WasEmitting = isEmitting;
	if (isEmitting)
	{
		// An object that rests renews its last mark's time, so this place does not age.
		const bool isFar = m_Marks.empty() || glm::distance(m_Marks.back().place, here) > startWidth * Fineness;
		if (isFar) m_Marks.push_back({here, now});
		else m_Marks.back().time = now;
	}
	Forget(now - std::max(seconds, 0.f));

	std::vector<glm::vec3>& points = ChangePoints();
	points.clear();
	if (m_Marks.empty()) return;
	if (isEmitting) points.push_back(here);
	for (size_t i = m_Marks.size(); i-- > 0;) points.push_back(m_Marks[i].place);
}

// The last place before that moment moves on towards the next, so that the end glides.
void Trail::Forget(double before)
{
	const auto kept = std::find_if(m_Marks.begin(), m_Marks.end(), [before](const Mark& mark) { return mark.time > before; });
	if (kept == m_Marks.begin()) return;
	if (kept == m_Marks.end()) return m_Marks.clear();
	Mark& last = *(kept - 1);
	// Marks at 1.0 and 1.2 and a limit of 1.05 move the place a quarter of the way.
	last.place = glm::mix(last.place, kept->place, float((before - last.time) / (kept->time - last.time)));
	last.time = before;
	m_Marks.erase(m_Marks.begin(), kept - 1);
}

}
