/*
 * Places the figure at the middle of the lower edge and scales it to the room above.
 */
#include "Onlooker.h"

namespace Radaz::UI
{

REGISTER(Onlooker)

void Onlooker::Fit()
{
	constexpr float OverEdge = -22, OverSign = 26, Largest = 0.86f;
	const Rectangle room = Rect().Rect();
	const bool hasSign = m_Sign && m_Sign->IsActive();
	const float neck = hasSign ? OverSign : OverEdge;
	if (m_Grip) m_Grip->SetActive(!hasSign);
	m_Figure->SetLocalPosition({room.Centre().x, room.y + neck, m_Figure->LocalPosition().z});
	// With a room of 217 and a height of 256: 239 / 256 = 0.93 without a sign, held at 0.86; 191 /
	// 256 = 0.75 with one.
	m_Figure->SetLocalScale(std::clamp((room.height - neck) / m_Height, 0.01f, Largest));
}

}
