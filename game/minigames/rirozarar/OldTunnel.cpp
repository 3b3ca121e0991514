/*
 * Makes an endless shaft of a few rims: in each frame a rim takes the first place of its own that
 * isn't nearer than the picture's edge, so that a passed one returns at the far end.
 */
#include "OldTunnel.h"

namespace RadazTrovapark::RiroZArar
{

REGISTER(OldTunnel)

namespace
{

constexpr float NearestSeen = 5.5f; // units from the camera; nearer ones lie round the picture
constexpr float FullDepth = 16;     // from here on they are as dark as they get

}

void OldTunnel::OnWake()
{
	// Each rim has a darkness of its own, and so needs its own material.
	for (SceneObject* rim : Owner().Children()) m_Rims.push_back({rim, rim->Need<MeshRenderer>().OwnMaterial()});
}

void OldTunnel::OnLateFrame()
{
	const float nearest = m_Camera->Owner().DrawnMatrix()[3].y + NearestSeen, length = m_Spacing * float(m_Rims.size());
	for (size_t i = 0; i < m_Rims.size(); ++i)
	{
		// With 5 rims 3 apart the length is 15: if the nearest place is 20, rim 1 goes to 3 +
		// ceil(17 / 15) * 15 = 33.
		const float first = float(i) * m_Spacing, y = first + std::ceil((nearest - first) / length) * length;
		if (y != m_Rims[i].y)
		{
			m_Rims[i].y = y;
			m_Rims[i].object->SetPosition({0, y, 0});
			ShowThing(*m_Rims[i].object, int(y / length));
		}
		m_Rims[i].material->SetColor(Blend(m_Near, m_Far, (y - nearest) / (FullDepth - NearestSeen)));
	}
}

void OldTunnel::ShowThing(const SceneObject& rim, int lap)
{
	const auto& things = rim.Children();
	for (size_t i = 0; i < things.size(); ++i) things[i]->SetActive(i == size_t(lap) % things.size());
}

}
