/*
 * Turns the opaque pixels of a picture into cells that wait for cubes, and gathers the catches
 * that follow closely into groups. A catch starts or joins a group and takes the glow off its
 * cell; the placement then closes the hole and hands the cell to the caught cubes. OnFrame ends
 * the group and reports its size once. Catchers are pooled, so loading a level first resets those
 * of the last one.
 */
#include "RidazEdizoPixelGenerator.h"
#include "RidazEdizoAudioPlayer.h"
#include <engine/animation/Tween.h>
#include <engine/core/Log.h>
#include <engine/core/Time.h>
#include <engine/drawing/Picture.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoPixelGenerator)

namespace
{

constexpr float PopScale = 1.3f, PopTime = 0.22f;
constexpr int BurstsInGroup = 3;

}

void RidazEdizoPixelGenerator::CleanupLevel()
{
	for (auto* catcher : m_CatchersUsed) catcher->ResetCatcher();
	m_CatchersUsed.clear();
	m_CaughtCubes->Clear();
	m_Holes->Clear();
	m_Glow->Clear();
	m_CubeSpawner->ResetCubes();
	m_TotalNbPixelsPlaced = 0;
}

void RidazEdizoPixelGenerator::LoadLevel(const Picture& texture, int level)
{
	if (texture.width != TEXTURE_DIMENSIONS || texture.height != TEXTURE_DIMENSIONS)
		Log::Error(fmt::format("Incorrect texture size!  Only texture with each dimension of {0} are valid.  Supplied texture dimensions: {1}x{2}", TEXTURE_DIMENSIONS, texture.width, texture.height));
	CleanupLevel();
	for (int y = 0; y < texture.height; ++y)
		for (int x = 0; x < texture.width; ++x)
		{
			if (!m_Floor->HasTile({x, y})) m_Floor->SetTile({x, y}, m_FloorTile);
			// The rows are read in reverse: y 0, the nearest row of cells, takes the last row of
			// the texture.
			const Color color = Color::From(glm::vec4(texture.At(x, texture.height - 1 - y)) / 255.f);
			if (color.a > TRANSPARENCY_THRESHOLD) AddCatcher({x, y}, color);
		}
	m_CubeSpawner->PlaceCubes(int(m_CatchersUsed.size()), level);
}

void RidazEdizoPixelGenerator::AddCatcher(glm::ivec2 position, const Color& color)
{
	// The pool grows only when all its catchers are in use. The handlers are added here and not at
	// each use, or a catcher that comes back would report every cube several times.
	if (m_CatchersUsed.size() == m_CatcherPool.size())
	{
		auto* made = m_CatcherPool.emplace_back(Copy(*m_CatcherTemplate, &Owner()));
		made->OnCubeCaught.Add(this, &RidazEdizoPixelGenerator::OnCubeCaught);
		made->OnCubePlaced.Add(this, &RidazEdizoPixelGenerator::OnCubePlaced);
	}
	auto* catcher = m_CatchersUsed.emplace_back(m_CatcherPool[m_CatchersUsed.size()]);
	// Puts the middle of the grid at the owner's origin. With 5 cells a side, cell 0 would lie at
	// -2 pitches and cell 4 at +2; the picture's y becomes z on the floor.
	const glm::vec2 place = (glm::vec2(position) - float(TEXTURE_DIMENSIONS - 1) / 2) * CELL_PITCH;
	catcher->Wait(position, color, {place.x, 0, place.y});
	m_Holes->SetTile(position, m_HoleTile);
}

std::vector<RidazEdizoBlockCatcher*> RidazEdizoPixelGenerator::GetActiveCatchers() const
{
	std::vector<RidazEdizoBlockCatcher*> active;
	std::copy_if(m_CatchersUsed.begin(), m_CatchersUsed.end(), std::back_inserter(active), [](const auto* catcher) { return catcher->IsInUse(); });
	return active;
}

void RidazEdizoPixelGenerator::OnCubeCaught(RidazEdizoBlockCatcher& catcher)
{
	// Only the first catch sets the clock back, so a steady stream of cubes can't keep a group
	// open: it ends once more than 0.15 s have passed since that catch.
	if (m_TotalNbPixelsPlaced++ == 0) m_CurrentTime = 0;
	if (m_Glow->HasTile(catcher.Position())) m_Glow->SetTile(catcher.Position(), nullptr);
}

// From now on it is a pixel.
void RidazEdizoPixelGenerator::OnCubePlaced(RidazEdizoBlockCatcher& catcher)
{
	RidazEdizoCube& cube = *catcher.GetPlacedCube();
	cube.SetShown(false);
	m_Holes->SetTile(catcher.Position(), nullptr);
	m_CaughtCubes->Add(catcher);
	cube.Owner().SetLocalScale(PopScale);
	Tween::Scale(&cube.Owner(), 1, PopTime);
	// Only while the group counts up to 3 catches is there a burst, so a large group doesn't use
	// up all of them at once.
	if (m_TotalNbPixelsPlaced <= BurstsInGroup) m_CatchBursts[m_NextBurst++ % m_CatchBursts.size()]->At(catcher.Owner().Position());
	Vibrate(Impact::LIGHT);
}

void RidazEdizoPixelGenerator::OnFrame()
{
	if (m_CubeSpawner->BlinkRatio() > 0) ShowGlow();
	if (m_TotalNbPixelsPlaced == 0) return;
	m_CurrentTime += Time::Frame();
	if (m_CurrentTime <= PIXEL_PLACED_SFX_THRESHOLD) return;
	// Set to 0 before anyone is told, so that the next catch opens a new group.
	const int count = std::exchange(m_TotalNbPixelsPlaced, 0);
	RidazEdizoAudioPlayer::OnPixelPlaced(count);
	OnGroupPlaced(count);
}

// The last cells blink together with the last cubes.
void RidazEdizoPixelGenerator::ShowGlow()
{
	for (const auto* catcher : m_CatchersUsed)
	{
		if (!catcher->IsInUse()) continue;
		if (!m_Glow->HasTile(catcher->Position())) m_Glow->SetTile(catcher->Position(), m_GlowTile);
		m_Glow->SetColor(catcher->Position(), Color::White.WithAlpha(m_CubeSpawner->BlinkRatio()));
	}
}

}
