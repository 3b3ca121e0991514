#include "OldTunnel.h"

namespace RadazTrovapark::RiroZArar
{

REGISTER(OldTunnel)

namespace
{

constexpr float NearestSeen = 5.5f; // units from the camera; nearer ones lie round the picture
constexpr float FullDepth = 16;     // from here on they are as dark as they get
constexpr float EdgeShade = 0.3f;

}

void OldTunnel::OnWake()
{
	for (SceneObject* rim : Owner().Children())
	{
		const auto renderers = rim->GetAllBelow<MeshRenderer>();
		m_Rims.push_back({rim, renderers.at(0)->OwnMaterial(), renderers.at(1)->OwnMaterial()});
	}
}

void OldTunnel::OnLateFrame()
{
	const float nearest = m_Camera->Owner().DrawnMatrix()[3].y + NearestSeen, length = m_Spacing * float(m_Rims.size());
	for (size_t i = 0; i < m_Rims.size(); ++i)
	{
		const float first = float(i) * m_Spacing, y = first + std::ceil((nearest - first) / length) * length;
		m_Rims[i].object->SetPosition({0, y, 0});
		const Color color = Blend(m_Near, m_Far, (y - nearest) / (FullDepth - NearestSeen));
		m_Rims[i].rock->SetColor(color);
		m_Rims[i].edge->SetColor(Blend(color, m_Far, EdgeShade));
	}
}

}
