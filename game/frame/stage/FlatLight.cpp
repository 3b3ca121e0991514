#include "FlatLight.h"
#include <engine/drawing/FlatShapes.h>
#include <glm/gtc/constants.hpp>

namespace RadazTrovapark
{

REGISTER(RaysOfLight)
REGISTER(RingOfLight)
REGISTER(BeamOfLight)

void FlatLight::AddNeeded()
{
	if (!Get<MeshRenderer>()) Add<MeshRenderer>();
}

void FlatLight::OnWake()
{
	auto& renderer = Need<MeshRenderer>();
	if (!renderer.SharedMaterial()) renderer.SetSharedMaterial(&Resources::Need<Material>("Materials/Plain"));
	m_Mesh = Mesh::New("Light");
	FlatShapes shapes(m_Softness);
	Draw(shapes);
	shapes.WriteTo(*m_Mesh);
}

void FlatLight::OnDestroy() { Destroy(m_Mesh); }

void RaysOfLight::Draw(FlatShapes& shapes) const
{
	const float half = glm::radians(m_Angle) / 2;
	for (int i = 0; i < m_Count; ++i)
	{
		const float middle = glm::two_pi<float>() * float(i) / float(m_Count);
		shapes.Fill({{0, 0}, Direction(middle - half) * m_Length, Direction(middle + half) * m_Length}, m_Color);
	}
}

void RingOfLight::Draw(FlatShapes& shapes) const
{
	constexpr int Steps = 64;
	std::vector<glm::vec2> way;
	for (int i = 0; i < Steps; ++i) way.push_back(Direction(glm::two_pi<float>() * float(i) / Steps) * m_Radius);
	way.push_back(way.front());
	shapes.Stroke(way, m_Width, m_Color);
}

void BeamOfLight::Draw(FlatShapes& shapes) const
{
	shapes.Fill({{-m_Width / 2, 0}, {-m_EndWidth / 2, -m_Length}, {m_EndWidth / 2, -m_Length}, {m_Width / 2, 0}}, m_Color);
	shapes.FadeOut({0, 0}, {0, -m_Length});
}

}
