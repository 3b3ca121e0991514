/*
 * Builds a mesh once, on waking, from the shapes that a derived class draws. Colour, softness and
 * sizes must therefore be set before; later changes don't reach the mesh.
 */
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
	// Half to either side of the middle: 12 rays of 12 degrees stand 30 apart and leave gaps of
	// 18.
	const float half = glm::radians(m_Angle) / 2;
	for (int i = 0; i < m_Count; ++i)
	{
		const float middle = glm::two_pi<float>() * float(i) / float(m_Count);
		const glm::vec2 right = Direction(middle - half), left = Direction(middle + half);
		if (m_BrightestAt <= 0) shapes.Fill({{0, 0}, right * m_Length, left * m_Length}, m_Color);
		else shapes.Fill({{0, 0}, right * m_BrightestAt, right * m_Length, left * m_Length, left * m_BrightestAt}, m_Color);
	}
	// The shading below divides by m_BrightestAt.
	if (m_BrightestAt <= 0) return;
	shapes.Shade([this](glm::vec2 point)
	{
		// With the brightest point at 100, length 1100 and end strength 0.2, the strength is 0.5
		// at 50, 1 at 100, 0.6 at 600 and 0.2 at the end. m_Length must differ from m_BrightestAt.
		const float away = glm::length(point), outside = std::clamp((away - m_BrightestAt) / (m_Length - m_BrightestAt), 0.f, 1.f);
		return std::min(away / m_BrightestAt, 1.f) * glm::mix(1.f, m_EndStrength, outside);
	});
}

void RingOfLight::Draw(FlatShapes& shapes) const
{
	constexpr int Steps = 64;
	std::vector<glm::vec2> way;
	for (int i = 0; i < Steps; ++i) way.push_back(Direction(glm::two_pi<float>() * float(i) / Steps) * m_Radius);
	// The first point again closes the ring.
	way.push_back(way.front());
	shapes.Stroke(way, m_Width, m_Color);
}

void BeamOfLight::Draw(FlatShapes& shapes) const
{
	const glm::vec2 left(-m_EndWidth / 2, -m_Length), right(m_EndWidth / 2, -m_Length);
	// Without a width at the lamp, both upper corners would coincide, so a triangle does.
	if (m_Width > 0) shapes.Fill({{-m_Width / 2, 0}, left, right, {m_Width / 2, 0}}, m_Color);
	else shapes.Fill({{0, 0}, left, right}, m_Color);
	shapes.FadeOut({0, 0}, {0, -m_Length});
}

}
