/*
 * Lays copies of a link's sprite along a bending line into a single mesh. Each late frame compares
 * the present shape with the one laid last and rebuilds only on a difference; then the carried
 * object is moved to the end. AngleOf gives the direction for the links, End and the carried
 * object alike, so they stay together.
 */
#include "Hose.h"
#include "RadazSprite.h"
#include "SpriteData.h"
#include <cmath>

namespace Radaz::Sprites
{

REGISTER(Hose)

namespace
{

// 0 gives (0, -1), straight down, and 90 gives (1, 0).
glm::vec2 Along(float degrees) { return {std::sin(glm::radians(degrees)), -std::cos(glm::radians(degrees))}; }

}

void Hose::AddNeeded()
{
	if (!Get<MeshRenderer>()) Add<MeshRenderer>();
}

void Hose::OnWake()
{
	m_Mesh = Mesh::New(link.name);
	LayIfChanged();
}

void Hose::OnLateFrame() { LayIfChanged(); }
void Hose::OnDestroy() { Destroy(m_Mesh); }

float Hose::AngleOf(int number) const
{
	// With angle 54, bend 50 and 14 links the first has 54 and the last 54 + 50 * 13 / 13 = 104.
	// The max keeps a single link from dividing by zero.
	const float even = angle + bend * float(number) / float(std::max(count - 1, 1));
	// A kink turns its own link alone; later ones keep their angles but shift along.
	return number < int(kinks.size()) ? even + kinks[number] : even;
}

glm::vec2 Hose::End() const
{
	glm::vec2 end(0);
	for (int i = 0; i < count; ++i) end += Along(AngleOf(i)) * length;
	return end;
}

void Hose::LayIfChanged()
{
	// The screen's scale is part of the shape, as another scale can bring other sprite data.
	const Shape wanted{angle, bend, length, carriedTurn, RadazSprite::ScreenScale(), count, color};
	if ((wanted == m_Laid && kinks == m_LaidKinks) || !link.atlas) return;
	m_Laid = wanted;
	m_LaidKinks = kinks;

	const SpriteData& front = link.Data();
	const SpriteData* back = shade.atlas ? &shade.Data() : nullptr;
	// Both rows share one mesh, which is drawn with one material.
	if (back && back->Material != front.Material) throw std::runtime_error(shade.name + " and " + link.name + " must lie on one page");
	const Mesh::Lists lists = m_Mesh->Rewrite();
	// The shade goes in first, so that the front row's triangles come after it.
	if (back) Lay(lists, *back, shadeShift);
	Lay(lists, front, glm::vec2(0));
	Get<MeshRenderer>()->SetSharedMaterial(Resources::Load<Material>(front.Material));

	if (!carried) return;
	carried->SetLocalPosition({End(), carried->LocalPosition().z});
	carried->SetLocalAngles({0, 0, AngleOf(count - 1) + carriedTurn});
}

void Hose::Lay(const Mesh::Lists& to, const SpriteData& sprite, glm::vec2 from) const
{
	for (int i = 0; i < count; ++i)
	{
		const uint32_t first = uint32_t(to.points.size());
		// For a hanging link right is (1, 0), so its points stay as drawn; otherwise they turn
		// with it.
		const glm::vec2 down = Along(AngleOf(i)), right(-down.y, down.x);
		for (const glm::vec3& point : sprite.Vertices) to.points.emplace_back(from + right * point.x - down * point.y, 0);
		for (const glm::vec2& place : sprite.Uvs) to.places.emplace_back(place, 0, 0);
		to.colors.resize(to.points.size(), color);
		// The sprite's indices count from 0, so each copy adds the number of points already there.
		for (const uint32_t index : sprite.Indices) to.triangles.push_back(first + index);
		from += down * length;
	}
}

}
