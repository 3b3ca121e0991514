#pragma once
#include "DavoVuvuLevel.h"
#include <engine/audio/AudioClip.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::DavoVuvu
{

// Paints the floor under the ball, lets the paint glow now and then, and notices when no tile is left.
class DavoVuvuGridController : public Component
{
public:
	static constexpr float GLOW_CYCLE_TIME = 1.5f, GLOW_CYCLE_INTERVAL_TIME = 2; // seconds

	Event<float> OnPainted; // how much of the floor, 0 to 1

	void Initialize(Callback<> allTilesPainted) { m_AllTilesPainted = std::move(allTilesPainted); }
	void UpdateLevel(DavoVuvuLevel& level, const Color& color);
	void OnPlayerMoveStart(glm::ivec2 direction) { m_PlayerMoveDirection = direction; }
	void OnPlayerMoveDone();

protected:
	void OnFrame() override;

private:
	struct Fresh
	{
		glm::ivec2 cell;
		float age; // seconds
	};

	void PaintTiles();
	void CheckPreviousTiles();
	void SetTile(glm::ivec2 cell);
	void LetLastTileWave();
	void Dry();
	void Glow();

	Ref<SceneObject> m_PlayerTransform;
	Ref<Radaz::Sprites::Tile> m_PaintedTile, m_GlowingTile;
	Ref<SceneObject> m_LastTile; // waves for help
	Ref<AudioClip> m_TileSfx, m_LastTileSfx;

	Callback<> m_AllTilesPainted;
	Ref<DavoVuvuLevel> m_Level;
	Color m_Color;
	bool m_PaintTiles = false;
	bool m_IsBoardGlowing = false;
	float m_GlowCycleTime = 0, m_GlowAlpha = 0;
	int m_NbOfTiles = 0;
	glm::ivec2 m_CellPosition{0}, m_PreviousCellPosition{0}, m_PlayerMoveDirection{0};
	std::vector<glm::ivec2> m_TilesGlowing; // all that are painted
	std::vector<Fresh> m_Fresh;             // still lighter and larger than the others

	FIELDS(m_PlayerTransform, m_PaintedTile, m_GlowingTile, m_LastTile, m_TileSfx, m_LastTileSfx)
};

}
