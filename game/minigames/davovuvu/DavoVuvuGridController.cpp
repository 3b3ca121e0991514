/*
 * Paints the cell under the ball in each frame, fills in those that it passed between two frames,
 * and counts what is painted against the size of the floor. UpdateLevel must come before the rest,
 * and OnPlayerMoveStart before a slide, because the way back over passed cells follows its
 * direction. Whether the board is done is asked only in OnPlayerMoveDone, so the ball comes to
 * rest first. Fresh tiles dry one by one, while the glow runs over all painted ones at once.
 */
#include "DavoVuvuGridController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Ease.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuGridController)

namespace { constexpr float DryTime = 0.25f, FreshScale = 1.2f; }

void DavoVuvuGridController::UpdateLevel(DavoVuvuLevel& level, const Color& color)
{
	m_Level = &level;
	m_Color = color;
	// Without a direction the start tile makes no sound, and CheckPreviousTiles looks only at the
	// ball's own cell, however far that is from its last one on the board before.
	m_PlayerMoveDirection = {0, 0};
	m_TilesGlowing.clear();
	m_Fresh.clear();
	m_NbOfTiles = 0;
	const auto& floor = level.FloorTilemap();
	const auto cells = floor.Cells();
	for (int y = cells.min.y; y < cells.max.y; ++y) for (int x = cells.min.x; x < cells.max.x; ++x) m_NbOfTiles += floor.HasTile({x, y});
	m_PaintTiles = true;
	m_LastTile->SetActive(false);
	// The ball must already stand on the new board, since the cell that gets painted is taken from
	// its position.
	PaintTiles();
}

void DavoVuvuGridController::OnPlayerMoveDone()
{
	PaintTiles();
	if (int(m_TilesGlowing.size()) == m_NbOfTiles - 1) LetLastTileWave();
	// The exchange comes only after the count is full, so painting goes on until then and
	// completion is reported once a level.
	if (int(m_TilesGlowing.size()) < m_NbOfTiles || !std::exchange(m_PaintTiles, false)) return;
	Vibrate(Impact::HEAVY);
	m_AllTilesPainted();
}

void DavoVuvuGridController::LetLastTileWave()
{
	// Moves that leave the same tile over come here again, and must not repeat the sound. SetTile
	// hides the tile as soon as anything is painted.
	if (m_LastTile->IsActive()) return;
	const auto& floor = m_Level->FloorTilemap();
	const auto cells = floor.Cells();
	for (int y = cells.min.y; y < cells.max.y; ++y)
		for (int x = cells.min.x; x < cells.max.x; ++x)
			if (floor.HasTile({x, y}) && !m_Level->PaintedFloorTilemap().HasTile({x, y})) m_LastTile->SetPosition({glm::vec2(floor.PlaceOf({x, y})), m_LastTile->Position().z});
	m_LastTile->SetActive(true);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_LastTileSfx);
}

void DavoVuvuGridController::OnFrame()
{
	if (!m_Level) return;
	if (m_PaintTiles) PaintTiles();
	Dry();
	Glow();
}

void DavoVuvuGridController::PaintTiles()
{
	const auto& painted = m_Level->PaintedFloorTilemap();
	m_PreviousCellPosition = std::exchange(m_CellPosition, painted.CellAt(m_PlayerTransform->Position()));
	if (!painted.HasTile(m_CellPosition))
	{
		SetTile(m_CellPosition);
		Vibrate(Impact::MEDIUM);
	}
	CheckPreviousTiles();
}

// A fast ball passes several cells in a frame.
void DavoVuvuGridController::CheckPreviousTiles()
{
	// From (2, 5) to (5, 5) with direction (1, 0) the distance is 3, so (4, 5), (3, 5) and (2, 5)
	// are looked at, backwards from the ball.
	const int passed = int(std::ceil(glm::distance(glm::vec2(m_CellPosition), glm::vec2(m_PreviousCellPosition))));
	for (int i = 1; i <= passed; ++i)
	{
		const glm::ivec2 cell = m_CellPosition - m_PlayerMoveDirection * i;
		if (m_Level->FloorTilemap().HasTile(cell) && !m_Level->PaintedFloorTilemap().HasTile(cell)) SetTile(cell);
	}
}

void DavoVuvuGridController::SetTile(glm::ivec2 cell)
{
	m_Level->PaintedFloorTilemap().SetTile(cell, m_PaintedTile);
	m_Level->PaintedFloorLightenedColor().SetTile(cell, m_GlowingTile);
	// A tile painted in the middle of a glow starts as bright as the others.
	m_Level->PaintedFloorLightenedColor().SetColor(cell, Color::White.WithAlpha(m_GlowAlpha));
	m_LastTile->SetActive(false);
	m_TilesGlowing.push_back(cell);
	m_Fresh.push_back({cell, 0});
	if (m_PlayerMoveDirection != glm::ivec2(0)) Radaz::Audio::AudioManager::Instance().PlaySFX(m_TileSfx);
	OnPainted(float(m_TilesGlowing.size()) / float(m_NbOfTiles));
}

void DavoVuvuGridController::Dry()
{
	std::erase_if(m_Fresh, [this](Fresh& fresh)
	{
		fresh.age += Time::Frame();
		// Held at 1, so that the frame which drops a tile from the list leaves it in the full
		// paint colour and at scale 1.
		const float dried = std::min(fresh.age / DryTime, 1.f);
		m_Level->PaintedFloorTilemap().SetColor(fresh.cell, Blend(Color::White, m_Color, dried));
		m_Level->PaintedFloorTilemap().SetScale(fresh.cell, glm::mix(FreshScale, 1.f, Eased(Ease::OutBack, dried)));
		return fresh.age >= DryTime;
	});
}

void DavoVuvuGridController::Glow()
{
	m_GlowCycleTime += Time::Frame();
	if (!m_IsBoardGlowing)
	{
		if (m_GlowCycleTime <= GLOW_CYCLE_INTERVAL_TIME) return;
		m_IsBoardGlowing = true;
		m_GlowCycleTime = 0;
	}
	// Half a sine wave: 0 at the start, 1 after 0.75 seconds, 0 again after 1.5. The last frame
	// may run past the end, where the sine is negative, so it is held at 0 and the tiles stay
	// unlit during the pause.
	m_GlowAlpha = std::max(0.f, std::sin(m_GlowCycleTime / GLOW_CYCLE_TIME * glm::pi<float>()));
	for (const glm::ivec2 cell : m_TilesGlowing) m_Level->PaintedFloorLightenedColor().SetColor(cell, Color::White.WithAlpha(m_GlowAlpha));
	if (m_GlowCycleTime < GLOW_CYCLE_TIME) return;
	m_IsBoardGlowing = false;
	m_GlowCycleTime = 0;
}

}
