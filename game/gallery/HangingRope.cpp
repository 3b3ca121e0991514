/*
 * Builds a chain of hinged bodies once at the start, with the held body last, and every late frame
 * passes the drawn places of the joints to the Line.
 */
#include "HangingRope.h"
#include <engine/physics2d/Colliders2D.h>
#include <engine/physics2d/Hinge2D.h>

namespace RadazTrovapark::Gallery
{

REGISTER(HangingRope)

void HangingRope::OnStart()
{
	Body2D* above = nullptr; // the first piece hangs from the world
	const auto hang = [&](SceneObject& object, glm::vec2 anchor)
	{
		auto* hinge = object.Add<Hinge2D>();
		hinge->SetAnchor(anchor);
		// Joins the piece to the one before; above then moves on to this piece, so the calls must
		// go from top to bottom.
		hinge->SetTo(above);
		above = object.Get<Body2D>();
	};
	for (int i = 0; i < m_Pieces; ++i)
	{
		SceneObject* link = SceneObject::New("Link", &Owner());
		// With pieces of 40 the middles lie at -20, -60 and so on, and the anchor 20 above each
		// meets the lower end of the piece before.
		link->SetLocalPosition({0, -(float(i) + 0.5f) * m_PieceLength, 0});
		link->Add<Body2D>()->SetMass(0.3f);
		hang(*link, {0, m_PieceLength / 2});
		m_Links.push_back(link);
	}
	// Ten pieces of 40 end at 400, and the anchor is 90 above the held body's middle, so it
	// belongs at 490. The 10 in depth is added again when the line is drawn.
	m_Held->Owner().SetPosition(Owner().Position() - glm::vec3(0, float(m_Pieces) * m_PieceLength + 90, 10));
	hang(m_Held->Owner(), {0, 90});
}

void HangingRope::OnLateFrame()
{
	m_Points.clear();
	for (const Ref<SceneObject>& link : m_Links) m_Points.emplace_back(link->DrawnMatrix() * glm::vec4(0, m_PieceLength / 2, 0, 1));
	m_Points.emplace_back(m_Held->Owner().DrawnMatrix() * glm::vec4(0, 90, 10, 1));
	Need<Line>().SetPoints(m_Points);
}

}
