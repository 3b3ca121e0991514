/*
 * Keeps how full a ring is and cuts its light to that share. FillLayer only raises the ratio and
 * works out the points; the meshes follow in OnLateFrame, once a frame at most, however often
 * light was added. Cut starts from the sprite's full shape each time, so a ring that was emptied
 * can fill again.
 */
#include "VedirOvaLayer.h"
#include <Radaz.Sprites/SpriteData.h>
#include <engine/animation/Tween.h>
#include <engine/canvas/ShapeCutter.h>

namespace RadazTrovapark::VedirOva
{

REGISTER(VedirOvaLayer)

namespace
{

constexpr std::array<int, 4> Points{24, 46, 62, 60}; // LAYER_1_POINTS to LAYER_4_POINTS
constexpr std::array<float, 4> Radii{57.5f, 97.5f, 137.5f, 177.5f};
constexpr float FullSwing = 0.06f, FullTime = 0.35f;

}

float VedirOvaLayer::Radius() const { return Radii.at(size_t(m_LayerNumber - 1)); }

void VedirOvaLayer::OnWake()
{
	m_Background = Owner().Find("empty");
	m_Visual = Owner().Find("full");
	for (const char* part : {"colour", "light"}) m_Parts.push_back({m_Visual->Find(part)->Get<Radaz::Sprites::RadazSprite>()});
}

// A ring that is switched off returns early and keeps its old colour and ratio.
void VedirOvaLayer::InitializeLayer(const Color& color, bool isEnabled)
{
	Owner().SetActive(isEnabled);
	if (!isEnabled) return;
	m_Color = color;
	m_Parts.front().sprite->SetColor(color);
	m_LayerFillRatio = 0;
	m_Visual->SetActive(false);
	m_Background->SetActive(true);
}

int VedirOvaLayer::FillLayer(float amount)
{
	const float worth = float(Points.at(size_t(m_LayerNumber - 1))), before = m_LayerFillRatio;
	m_LayerFillRatio = std::min(before + amount, 1.f);
	if (m_LayerFillRatio > 0.9999f) m_LayerFillRatio = 1; // steps add up to a little less
	m_Visual->SetActive(true);
	if (IsFilled())
	{
		m_Background->SetActive(false);
		Tweens::Kill(&Owner(), true);
		Tween::PunchScale(&Owner(), glm::vec3(FullSwing, FullSwing, 0), FullTime, 2, 0.3f);
	}
	// Subtracts rounded totals, so no fraction is lost over many small steps. In the innermost
	// ring, worth 24, going from 0.50 to 0.53 gives 12 - 12 = 0 points, and on to 0.55 gives 13 -
	// 12 = 1. The small addition catches products just under a whole number.
	return int(m_LayerFillRatio * worth + 0.001f) - int(before * worth + 0.001f);
}

void VedirOvaLayer::OnLateFrame()
{
	if (!m_Visual->IsActive()) return;
	// A new version means that something else has rewritten the mesh, and the cut must be made
	// again.
	for (Part& part : m_Parts) if (m_ShownRatio != m_LayerFillRatio || part.version != part.sprite->SpriteMesh()->Version()) Cut(part);
	m_ShownRatio = m_LayerFillRatio;
}

// The cutter begins at the top, so the picture stands on its head meanwhile.
void VedirOvaLayer::Cut(Part& part) const
{
	const auto& drawn = *part.sprite->CurrentSpriteData();
	Mesh& mesh = *part.sprite->SpriteMesh();
	Mesh::Lists lists = mesh.Rewrite();
	for (const glm::vec3& point : drawn.Vertices) lists.points.emplace_back(-point.x, -point.y, point.z);
	for (const glm::vec2& place : drawn.Uvs) lists.places.emplace_back(place, 0, 0);
	lists.colors.assign(lists.points.size(), part.sprite->Color());
	lists.triangles.assign(drawn.Indices.begin(), drawn.Indices.end());
	ShapeCutter(lists).KeepSector({0, 0}, m_LayerFillRatio, false);
	for (glm::vec3& point : lists.points) point = {-point.x, -point.y, point.z};
	// Noted after the rewriting, so that this cut doesn't pass for a foreign change.
	part.version = mesh.Version();
}

}
