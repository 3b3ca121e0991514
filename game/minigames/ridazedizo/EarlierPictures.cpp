/*
 * Shows the finished pictures with one texture and one mesh. Show copies the pictures into the
 * texture, measures the drawn part of each and has Lay write a quad for each of them.
 * PutNewestAway then moves just the newest quad: its tween changes m_NewestsWay and calls Lay
 * again, while the texture stays as it is.
 */
#include "EarlierPictures.h"
#include "RidazEdizoConstants.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(EarlierPictures)

namespace
{

constexpr int Grain = 6; // each pixel is so many wide in the texture, or its edges would be soft
constexpr float PutAwayTime = 0.75f;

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
	// One plate is kept back for the frame of the next picture: six plates show five pictures at
	// most, and the frame goes to the plate at index count.
	const size_t count = std::min(pictures.size(), m_Plates.size() - 1);
	Picture all(m_Texture->Width(), m_Texture->Height());
	m_Parts.clear();
	for (size_t i = 0; i < m_Plates.size(); ++i)
	{
		m_Plates[i]->SetActive(i < count);
		if (i >= count) continue;
		const int top = int(i) * TEXTURE_DIMENSIONS * Grain;
		for (int y = 0; y < TEXTURE_DIMENSIONS * Grain; ++y)
			for (int x = 0; x < TEXTURE_DIMENSIONS * Grain; ++x) all.Set(x, top + y, pictures[i].At(x / Grain, y / Grain));
		m_Parts.push_back(DrawnPart(pictures[i]));
	}
	m_Texture->SetPicture(all);
	m_NextFrame->SetPosition(m_Plates[count]->Position());
	// A flight that still runs would go on changing m_NewestsWay after it is set here.
	Tweens::Kill(this);
	m_NewestsWay = isNewestInTray ? 0 : 1;
	Lay();
}

// Small pictures fill their place in the floor as well as large ones.
EarlierPictures::Part EarlierPictures::DrawnPart(const Picture& picture)
{
	// Both start at the wrong end, so the first drawn pixel sets them. Rows are read from the
	// bottom up, as a part's corner is the lower left one.
	glm::vec2 low(TEXTURE_DIMENSIONS), high(0);
	for (int y = 0; y < TEXTURE_DIMENSIONS; ++y)
		for (int x = 0; x < TEXTURE_DIMENSIONS; ++x)
		{
			if (picture.At(x, TEXTURE_DIMENSIONS - 1 - y).a == 0) continue;
			low = glm::min(low, glm::vec2(x, y));
			high = glm::max(high, glm::vec2(x + 1, y + 1));
		}
	const float size = std::max(high.x - low.x, high.y - low.y);
	// The square is centred on what is drawn, then kept inside the picture. Drawn from (10, 0) to
	// (20, 6), the size is 10 and the corner (10, -2), which becomes (10, 0).
	return {glm::clamp((low + high - size) / 2.f, 0.f, TEXTURE_DIMENSIONS - size), size};
}

bool EarlierPictures::PutNewestAway()
{
	if (m_Parts.empty() || m_NewestsWay > 0) return false;
	// InBack first runs a little below 0, and glm::mix follows it past its end, so the picture
	// draws back before it flies.
	Tween::Run(this, 0.f, 1.f, PutAwayTime, [this](float way)
	{
		m_NewestsWay = way;
		Lay();
	}).Ease(Ease::InBack);
	return true;
}

void EarlierPictures::Lay()
{
	const Mesh::Lists to = m_Mesh->Rewrite();
	for (size_t i = 0; i < m_Parts.size(); ++i)
	{
		const Part& part = m_Parts[i];
		const float way = i + 1 == m_Parts.size() ? m_NewestsWay : 1;
		// A part with corner 10 and size 10 has its middle at 15, which is 2.5 cells before the
		// picture's middle at 17.5: 10 + (10 - 35) / 2 = -2.5.
		const glm::vec2 played = (part.corner + (part.size - TEXTURE_DIMENSIONS) / 2) * CELL_PITCH; // from the tray's middle
		const glm::vec3 middle = glm::mix(Owner().ToLocal(m_Tray->Position()) + glm::vec3(played, 0), Owner().ToLocal(m_Plates[i]->Position()), way);
		const float size = glm::mix(part.size * CELL_PITCH, m_Size, way);
		const auto first = uint32_t(to.points.size());
		for (const glm::vec2 corner : {glm::vec2(0, 0), {0, 1}, {1, 1}, {1, 0}})
		{
			const glm::vec2 place = (part.corner + corner * part.size) / float(TEXTURE_DIMENSIONS);
			to.points.push_back(middle + glm::vec3((corner - 0.5f) * size, 0));
			// The first picture is the top strip of the texture: for i = 0 the height runs from
			// 0.8 at its lower edge to 1 at its upper one.
			to.places.emplace_back(place.x, 1 - (float(i + 1) - place.y) / Most, 0, 0);
		}
		for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) to.triangles.push_back(first + corner);
	}
}

}
