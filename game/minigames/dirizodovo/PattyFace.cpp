/*
 * Lays the face that fits the active patty's type on its drawn middle, late in the frame, and
 * picks a mood from how it moves. Show forgets the mood when the patty changes, so that the
 * comparison after it sets the new face afresh.
 */
#include "PattyFace.h"

namespace RadazTrovapark::DirizodOvo
{

REGISTER(PattyFace)

void PattyFace::OnWake() { Show(nullptr); }

void PattyFace::OnLateFrame()
{
	Patty* patty = m_PattyManager->ActivePatty();
	if (patty != m_Patty) Show(patty);
	if (!patty) return;
	const glm::mat4 place = patty->DrawnCenter();
	Owner().SetPosition({place[3].x, place[3].y, Owner().Position().z});
	Owner().SetRotation(glm::quat_cast(place));
	const std::string_view mood = MoodOf(*patty);
	if (mood != m_Mood) m_Faces[size_t(patty->Type())]->Show(m_Mood = mood);
}

std::string_view PattyFace::MoodOf(const Patty& patty) const
{
	// Comes first, as a patty that falls past the bun would otherwise pass for a flying one.
	if (patty.Position().y < m_FallingBelow->Position().y && patty.Velocity().y < 0) return "bye";
	if (patty.IsFlying()) return "whee";
	if (patty.WasFlipped() || patty.DistanceFromTip() < 0) return "startled";
	return "glad";
}

void PattyFace::Show(Patty* patty)
{
	m_Patty = patty;
	m_Mood = {};
	for (size_t type = 0; type < m_Faces.size(); ++type) m_Faces[type]->Owner().Parent()->SetActive(patty && size_t(patty->Type()) == type);
}

}
