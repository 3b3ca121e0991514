#include "Hose.h"
#include "RadazSprite.h"
#include <cmath>

namespace Radaz::Sprites
{

REGISTER(Hose)

namespace
{

glm::vec2 Along(float degrees) { return {std::sin(glm::radians(degrees)), -std::cos(glm::radians(degrees))}; }

}

void Hose::AddNeeded()
{
	if (!Get<MeshRenderer>()) Add<MeshRenderer>();
}

void Hose::OnWake()
{
	m_Mesh = Mesh::New(link);
	LayIfChanged();
}

void Hose::OnLateFrame() { LayIfChanged(); }
void Hose::OnDestroy() { Destroy(m_Mesh); }

float Hose::AngleOf(int number) const
{
	const float even = angle + bend * float(number) / float(std::max(count - 1, 1));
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
	const Shape wanted{angle, bend, length, carriedTurn, RadazSprite::ScreenScale(), count};
	if ((wanted == m_Laid && kinks == m_LaidKinks) || !atlas || atlas->Resolutions().empty()) return;
	m_Laid = wanted;
	m_LaidKinks = kinks;

	const auto& sprites = atlas->Resolutions()[atlas->GetCurrentResolutionIndex()]->SpriteDataList();
	m_Points.clear();
	m_Places.clear();
	m_Triangles.clear();
	if (!shade.empty())
	{
		if (sprites[shade]->Material != sprites[link]->Material) throw std::runtime_error(shade + " and " + link + " must lie on one page");
		Lay(*sprites[shade], shadeShift);
	}
	Lay(*sprites[link], glm::vec2(0));
	m_Mesh->SetPoints(m_Points);
	m_Mesh->SetPlaces(m_Places);
	m_Mesh->SetTriangles(m_Triangles);
	Get<MeshRenderer>()->SetSharedMaterial(Resources::Load<Material>(sprites[link]->Material));

	if (!carried) return;
	carried->SetLocalPosition({End(), carried->LocalPosition().z});
	carried->SetLocalAngles({0, 0, AngleOf(count - 1) + carriedTurn});
}

void Hose::Lay(const SpriteData& sprite, glm::vec2 from)
{
	for (int i = 0; i < count; ++i)
	{
		const uint32_t first = uint32_t(m_Points.size());
		const glm::vec2 down = Along(AngleOf(i)), right(-down.y, down.x);
		for (const glm::vec3& point : sprite.Vertices) m_Points.emplace_back(from + right * point.x - down * point.y, 0);
		for (const glm::vec2& place : sprite.Uvs) m_Places.emplace_back(place, 0, 0);
		for (const uint32_t index : sprite.Indices) m_Triangles.push_back(first + index);
		from += down * length;
	}
}

}
