/*
 * Draws a gradient as a strip of 24 rows whose points carry the colours. The points are laid once
 * on waking; afterwards Show replaces only the colours, for SetColors at once and for FadeTo step
 * by step.
 */
#include "GradientSky.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark
{

REGISTER(GradientSky)

namespace { constexpr int Rows = 24; }

void GradientSky::AddNeeded()
{
	if (!Get<MeshRenderer>()) Add<MeshRenderer>();
}

void GradientSky::OnWake()
{
	auto& renderer = Need<MeshRenderer>();
	if (!renderer.SharedMaterial()) renderer.SetSharedMaterial(&Resources::Need<Material>("Materials/Plain"));

	m_Mesh = Mesh::New("Sky");
	std::vector<glm::vec3> points;
	std::vector<uint32_t> triangles;
	for (int row = 0; row <= Rows; ++row)
	{
		// Corners 0 and 1 lie on this line, 2 and 3 on the next one up; row 5 begins with 10, 12,
		// 11. The last line has no row above it.
		if (row < Rows) for (const int corner : {0, 2, 1, 1, 2, 3}) triangles.push_back(uint32_t(2 * row + corner));
		const float y = (float(row) / Rows - 0.5f) * m_Size.y;
		points.insert(points.end(), {{-m_Size.x / 2, y, 0}, {m_Size.x / 2, y, 0}});
	}
	m_Mesh->SetPoints(std::move(points));
	// Before the next line, which moves the triangles away.
	m_Mesh->SetSolidTriangles(triangles);
	m_Mesh->SetTriangles(std::move(triangles));
	SetColors(m_Colors);
}

void GradientSky::OnDestroy() { Destroy(m_Mesh); }

void GradientSky::SetColors(const Gradient& colors)
{
	// A running fade would paint over the new colours. Show itself mustn't do this, as the fade
	// calls it.
	Tweens::Kill(this);
	Show(colors);
}

void GradientSky::Show(const Gradient& colors)
{
	m_Colors = colors;
	std::vector<Color> rows;
	rows.reserve(2 * (Rows + 1));
	for (int row = 0; row <= Rows; ++row) rows.insert(rows.end(), 2, colors.At(float(row) / Rows));
	m_Mesh->SetColors(std::move(rows));
}

void GradientSky::FadeTo(const Gradient& colors, float seconds)
{
	Tweens::Kill(this);
	Gradient from;
	// Sampled at every line, so gradients with different keys can be blended. m_Colors follows a
	// fade, so a new one starts from what is seen.
	for (int row = 0; row <= Rows; ++row) from.keys.push_back({float(row) / Rows, m_Colors.At(float(row) / Rows)});
	Tween::Run(this, 0.f, 1.f, seconds, [this, from, colors](float part)
	{
		Gradient between = from;
		for (auto& key : between.keys) key.color = Blend(key.color, colors.At(key.at), part);
		Show(between);
	});
}

}
