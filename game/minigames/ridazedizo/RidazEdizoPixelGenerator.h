#pragma once
#include "CaughtCubes.h"
#include "RidazEdizoCubeSpawner.h"
#include <Radaz.Sprites/Tilemap.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::RidazEdizo
{

// Lays the picture of a level as a grid of empty cells, and shows each cube that one of them has caught.
class RidazEdizoPixelGenerator : public Component
{
public:
	static constexpr float TRANSPARENCY_THRESHOLD = 0.9f;      // more opaque pixels are part of the picture
	static constexpr float PIXEL_PLACED_SFX_THRESHOLD = 0.15f; // seconds in which placements count as one group

	Event<int> OnGroupPlaced; // so many

	void LoadLevel(const Picture& texture, int level);
	void CleanupLevel();

	std::vector<RidazEdizoBlockCatcher*> GetActiveCatchers() const;                                // that still wait
	const std::vector<RidazEdizoBlockCatcher*>& GetAllCatchers() const { return m_CatchersUsed; } // row by row, the nearest first
	CaughtCubes& Pixels() const { return *m_CaughtCubes; }

protected:
	void OnFrame() override;

private:
	void AddCatcher(glm::ivec2 position, const Color& color);
	void OnCubeCaught(RidazEdizoBlockCatcher& catcher);
	void OnCubePlaced(RidazEdizoBlockCatcher& catcher);
	void ShowGlow();

	Ref<RidazEdizoBlockCatcher> m_CatcherTemplate;
	Ref<RidazEdizoCubeSpawner> m_CubeSpawner;
	Ref<CaughtCubes> m_CaughtCubes;
	Ref<Radaz::Sprites::Tilemap> m_Floor, m_Holes, m_Glow;
	Ref<Radaz::Sprites::Tile> m_FloorTile, m_HoleTile, m_GlowTile;
	std::vector<Ref<Burst>> m_CatchBursts; // taken in turn

	std::vector<RidazEdizoBlockCatcher*> m_CatcherPool, m_CatchersUsed;
	float m_CurrentTime = 0;               // since the first one of this group
	int m_TotalNbPixelsPlaced = 0;         // in this group
	size_t m_NextBurst = 0;

	FIELDS(m_CatcherTemplate, m_CubeSpawner, m_CaughtCubes, m_Floor, m_Holes, m_Glow, m_FloorTile, m_HoleTile, m_GlowTile, m_CatchBursts)
};

}
