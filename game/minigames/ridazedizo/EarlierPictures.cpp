#include "EarlierPictures.h"
#include "RidazEdizoConstants.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(EarlierPictures)

namespace
{

constexpr int Grain = 3; // each pixel is so many wide in the texture, or its edges would be soft
constexpr float FlightTime = 0.75f;

}

void EarlierPictures::AddNeeded()
{
	if (!Get<MeshRenderer>()) Add<MeshRenderer>();
}

void EarlierPictures::OnWake()
{
	m_Mesh = Mesh::New("EarlierPictures");
	m_Texture = Texture::New(Picture(TEXTURE_DIMENSIONS * Grain, TEXTURE_DIMENSIONS * Grain * Most), "EarlierPictures");
	Need<MeshRenderer>().SetSharedMaterial(Material::New(Shader::Sprite(), m_Texture));
}

void EarlierPictures::OnDestroy()
{
	Destroy(m_Mesh);
	Destroy(m_Texture);
}

void EarlierPictures::Show(const std::vector<Picture>& pictures, bool isNewestInTray)
{
	m_Count = std::min(pictures.size(), m_Plates.size() - 1);
	Picture all(m_Texture->Width(), m_Texture->Height());
	for (size_t i = 0; i < m_Plates.size(); ++i)
	{
		m_Plates[i]->SetActive(i < m_Count);
		if (i >= m_Count) continue;
		const int top = int(i) * TEXTURE_DIMENSIONS * Grain;
		for (int y = 0; y < TEXTURE_DIMENSIONS * Grain; ++y)
			for (int x = 0; x < TEXTURE_DIMENSIONS * Grain; ++x) all.Set(x, top + y, pictures[i].At(x / Grain, y / Grain));
	}
	m_Texture->SetPicture(all);
	m_NextFrame->SetPosition(m_Plates[m_Count]->Position());
	Tweens::Kill(this);
	m_NewestsWay = isNewestInTray ? 0 : 1;
	Lay();
}

bool EarlierPictures::PutNewestAway()
{
	if (m_Count == 0 || m_NewestsWay > 0) return false;
	Tween::Run(this, 0.f, 1.f, FlightTime, [this](float way)
	{
		m_NewestsWay = way;
		Lay();
	}).Ease(Ease::InBack);
	return true;
}

void EarlierPictures::Lay()
{
	const Mesh::Lists to = m_Mesh->Rewrite();
	for (size_t i = 0; i < m_Count; ++i)
	{
		const float way = i + 1 == m_Count ? m_NewestsWay : 1;
		const glm::vec3 middle = Owner().ToLocal(glm::mix(m_Tray->Position(), m_Plates[i]->Position(), way));
		const float size = glm::mix(TEXTURE_DIMENSIONS * CELL_PITCH, m_Size, way);
		const auto first = uint32_t(to.points.size());
		for (const glm::vec2 corner : {glm::vec2(0, 0), {0, 1}, {1, 1}, {1, 0}})
		{
			to.points.push_back(middle + glm::vec3((corner - 0.5f) * size, 0));
			to.places.emplace_back(corner.x, 1 - (float(i + 1) - corner.y) / Most, 0, 0);
		}
		for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) to.triangles.push_back(first + corner);
	}
}

}
