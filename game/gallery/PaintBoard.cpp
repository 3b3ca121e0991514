/*
 * Lays a floor from rows of text and lets the pointer paint it tile by tile. Paint and RunOff only
 * queue entries in m_Fresh, and OnFrame ages these and drops each one that Show reports as
 * finished. m_Left counts the floor tiles without paint: it falls in Paint, and rises again in
 * Show as the paint leaves.
 */
#include "PaintBoard.h"
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>

namespace RadazTrovapark::Gallery
{

REGISTER(PaintBoard)

namespace { constexpr float FlashLength = 0.35f, WaveDelay = 0.05f; } // seconds

void PaintBoard::OnStart()
{
	m_Source = Get<AudioSource>();
	for (Camera* camera : Camera::AllEnabled()) if (camera->Owner().Scene() == Owner().Scene()) m_Camera = camera;
	for (size_t row = 0; row < m_Rows.size(); ++row)
		for (size_t x = 0; x < m_Rows[row].size(); ++x)
		{
			if (m_Rows[row][x] != '#') continue;
			// Rows are written from the top, but y grows upwards: of five rows the first lies at y
			// 5 and the last at y 1.
			m_Floor->SetTile({x, m_Rows.size() - row}, m_FloorTile);
			m_Left++;
		}
}

void PaintBoard::OnFrame()
{
	const Touch* touch = Touches::Pointer();
	if (touch && m_Camera) Paint(m_Floor->CellAt(glm::vec3(m_Camera->PlaceAt(touch->position), 0)));
	std::erase_if(m_Fresh, [this](Fresh& fresh) { return Show(fresh); });
}

void PaintBoard::Paint(glm::ivec2 cell)
{
	if (m_Left == 0 || !m_Floor->HasTile(cell) || m_Paint->HasTile(cell)) return;
	m_Paint->SetTile(cell, m_PaintTile);
	m_Fresh.push_back({cell, 0, false});
	m_Source->PlayOneShot(m_Sound);
	if (--m_Left == 0) RunOff(cell);
}

void PaintBoard::RunOff(glm::ivec2 from)
{
	const auto& cells = m_Floor->Cells();
	// The half second lets the last tile's flash of 0.35 end first. A tile four cells away starts
	// to fade after 0.5 + 4 * 0.05 = 0.7 seconds.
	for (int y = cells.min.y; y < cells.max.y; ++y)
		for (int x = cells.min.x; x < cells.max.x; ++x)
			if (m_Floor->HasTile({x, y})) m_Fresh.push_back({{x, y}, -0.5f - WaveDelay * glm::distance(glm::vec2(x, y), glm::vec2(from)), true});
}

// True when there is nothing more to be seen of it.
bool PaintBoard::Show(Fresh& fresh)
{
	fresh.age += Time::Frame();
	if (fresh.age < 0) return false;
	const float part = std::min(fresh.age / FlashLength, 1.f);
	const Color color = m_Colors[size_t(fresh.cell.y) % m_Colors.size()];
	m_Paint->SetColor(fresh.cell, fresh.isLeaving ? color.WithAlpha(1 - part) : Blend(Color::White, color, part));
	if (part < 1) return false;
	if (!fresh.isLeaving) return true;
	m_Paint->SetTile(fresh.cell, nullptr);
	m_Left++;
	return true;
}

}
