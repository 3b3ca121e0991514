#pragma once
#include <engine/animation/Curve.h>
#include <engine/drawing/Gradient.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark
{

// Lays a colour over the whole picture that changes from a middle outwards, with a veil on it. It is made of coloured points and
// costs half of what a drawing does.
//
//     <Tint m_Strength="0 0.95, 1 0" m_Veil="0.5 #32207A00 1 #32207A4D" m_Middle="0 137" m_Radius="476 847"/>
class Tint : public Component, public IMeshSource
{
public:
	void SetColor(const Color& color);
	const Mesh* MeshToDraw() const override { return m_Mesh; }

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnDestroy() override;

private:
	Color At(glm::vec2 place) const;

	Color m_Color;
	Curve m_Strength{Curve::Straight({0, 1}, {1, 1})}; // how much covers, over the distance
	Gradient m_Veil;
	glm::vec2 m_Size{768, 1400};
	glm::vec2 m_Middle{0};
	glm::vec2 m_Radius{384, 683};
	Ref<Mesh> m_Mesh;

	FIELDS(m_Color, m_Strength, m_Veil, m_Size, m_Middle, m_Radius)
};

}
