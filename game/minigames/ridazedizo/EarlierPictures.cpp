#include "EarlierPictures.h"
#include "RidazEdizoConstants.h"
#include <glm/gtc/matrix_transform.hpp>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(EarlierPictures)

namespace { constexpr int Grain = 3; } // each pixel is so many wide in the texture, or its edges would be soft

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

void EarlierPictures::Show(const std::vector<Picture>& pictures)
{
	const size_t count = std::min(pictures.size(), m_Plates.size() - 1);
	Picture all(m_Texture->Width(), m_Texture->Height());
	m_Mesh->Clear();
	for (size_t i = 0; i < m_Plates.size(); ++i)
	{
		m_Plates[i]->SetActive(i < count);
		if (i >= count) continue;
		const int top = int(i) * TEXTURE_DIMENSIONS * Grain;
		for (int y = 0; y < TEXTURE_DIMENSIONS * Grain; ++y)
			for (int x = 0; x < TEXTURE_DIMENSIONS * Grain; ++x) all.Set(x, top + y, pictures[i].At(x / Grain, y / Grain));
		Mesh* quad = Mesh::NewQuad({-m_Size / 2, -m_Size / 2, m_Size, m_Size}, {0, 1 - float(i + 1) / Most, 1, 1.f / Most});
		m_Mesh->Append(*quad, glm::translate(glm::mat4(1), Owner().ToLocal(m_Plates[i]->Position())));
		Destroy(quad);
	}
	m_Texture->SetPicture(all);
	m_NextFrame->SetPosition(m_Plates[count]->Position());
}

}
