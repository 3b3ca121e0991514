/*
 * Provides the cubes of a picture in waves, from a pool. PlaceCubes reckons the waves and stands
 * the first; OnCubePlaced brings the next when few cubes are loose, and OnCubeHit wakes the cubes
 * of one path. ResetCubes must come between two pictures, since it returns the cubes and sets the
 * count of waves to zero. Blinking goes round by itself: the tween starts the timer, and the timer
 * calls BlinkCubes.
 */
#include "RidazEdizoCubeSpawner.h"
#include "RidazEdizoAudioPlayer.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoCubeSpawner)

using Radaz::Curves::BezierPath;
using Radaz::Curves::Space;
using Radaz::SeededRandom::Random;

namespace
{

constexpr float StartledTime = 0.9f;

// Whole slots that fit: a path of 3.1 units with a distance of 0.05 gives 3.1 / 0.2 = 15.
int SlotsOf(const BezierPath& path, float distance) { return int(path.Length() / (distance + CUBE_SIZE)); }

}

void RidazEdizoCubeSpawner::OnWake()
{
	m_BlinkHintTimer.OnDone.Add(this, &RidazEdizoCubeSpawner::BlinkCubes);
}

RidazEdizoCube* RidazEdizoCubeSpawner::NewCube()
{
	auto* cube = Copy(*m_CubeTemplate, &Owner());
	cube->ResetCube();
	return cube;
}

void RidazEdizoCubeSpawner::ResetCubes()
{
	for (auto* cube : m_UsedCubes) cube->ResetCube();
	m_CubePool.Release(m_UsedCubes);
	m_UsedCubes.clear();
	m_LooseCubes.clear();
	m_CubesPerPath.clear();
	m_WavesSpawned = m_TotalWaves = 0;
	// Also ends Reveal calls that are still waiting, as they are tweens of the spawner too.
	StopBlinking();
}

void RidazEdizoCubeSpawner::PlaceCubes(int cubeCount, int level)
{
	m_Level = level;
	// Seeded with the level, so that a level gets the same shapes each time.
	m_Random.InitState(level);
	const int cap = std::max(RidazEdizoConfig::Values().MaxCubesPerWave, MIN_CUBES_PER_WAVE);
	// The fewest waves that keep to the cap. 402 cubes with a cap of 100 make 4 waves of 100, and
	// the first takes the 2 left over, so it may exceed the cap.
	for (m_TotalWaves = 1; cubeCount / m_TotalWaves > cap;) ++m_TotalWaves;
	m_CubesPerWave = cubeCount / m_TotalWaves;
	m_CubePool.Fill(cubeCount); // no wave makes a frame wait
	SpawnWave(m_CubesPerWave + cubeCount % m_TotalWaves, false);
}

// Another one than the level before would begin with.
const RidazEdizoCubeSpawner::sCubeSpawnShapeData& RidazEdizoCubeSpawner::NextShape()
{
	const int count = int(m_Shapes.size());
	int shape = m_Random.Range(0, count);
	// A new generator repeats the first draw of the level before. If both draw 3 of 4 shapes, 0 is
	// taken; a single shape stays as it is.
	if (shape == Random(m_Level - 1).Range(0, count)) shape = (shape + 1) % count;
	return m_Shapes[size_t(shape)];
}

void RidazEdizoCubeSpawner::SpawnWave(int cubeCount, bool playAnimation)
{
	const auto& shape = NextShape();
	m_CubesPerPath.assign(shape.Paths.size(), {});
	for (const auto& path : shape.Paths) path->PreCalculatePoints();
	size_t path = 0;
	int slot = 0, layer = 0;
	for (int cube = 0; cube < cubeCount; ++cube)
	{
		const int slots = SlotsOf(*shape.Paths[path], shape.MinDistanceBetweenCubes);
		const bool isOdd = layer % 2 == 1; // shifted by half a cube, as bricks are
		StandCube(*shape.Paths[path], int(path), (float(slot) + (isOdd ? 0.5f : 0)) / float(slots), layer, playAnimation);
		// The shift costs odd layers a slot: with 15 slots, even ones hold 15 cubes and odd ones
		// 14, from 0.5 / 15 to 13.5 / 15. A layer is filled on all paths before the next begins.
		if (++slot < slots - int(isOdd)) continue;
		slot = 0;
		if (++path < shape.Paths.size()) continue;
		path = 0;
		++layer;
	}
	++m_WavesSpawned;
	if (!playAnimation) return;
	RidazEdizoAudioPlayer::OnNewWave();
	for (int shown = 0; shown <= layer; ++shown) Tween::Delay(this, float(shown) * WAVE_REVEAL_DELAY_PER_LAYER, [this, shown] { Reveal(shown); });
}

void RidazEdizoCubeSpawner::StandCube(const BezierPath& path, int pathID, float ratio, int layer, bool playAnimation)
{
	glm::vec3 place = path.GetPointOnPath(ratio, Space::World);
	// Looks ahead near the start and back elsewhere, so the sample stays on the path. Looking back
	// turns the cube by a further 180 degrees, which doesn't change how it lines up.
	const glm::vec3 along = path.GetPointOnPath(ratio + (ratio <= RATIO_SAMPLE_OFFSET ? RATIO_SAMPLE_OFFSET : -RATIO_SAMPLE_OFFSET), Space::World) - place;
	const float turn = glm::degrees(std::atan2(-along.z, along.x));
	place.y = CUBE_SIZE * (float(layer) + 0.5f);
	auto* cube = m_CubePool.Get();
	cube->Stand(place, RotationFromAngles({0, turn, 0}), pathID);
	m_UsedCubes.push_back(cube);
	m_LooseCubes.push_back(cube);
	m_CubesPerPath[size_t(pathID)].push_back(cube);
	// Has to follow Stand, which shows the cube.
	cube->SetShown(!playAnimation);
}

// All up to this layer; whoever has been woken meanwhile is seen anyway.
void RidazEdizoCubeSpawner::Reveal(int layer)
{
	// The limit lies between two layers: for layer 1 it is 0.3, with that layer's middles at 0.225
	// and the next one's at 0.375.
	for (auto* cube : m_LooseCubes) if (!cube->IsStanding() || cube->Owner().Position().y < CUBE_SIZE * float(layer + 1)) cube->SetShown(true);
}

void RidazEdizoCubeSpawner::OnCubePlaced(RidazEdizoCube& cube)
{
	std::erase(m_LooseCubes, &cube);
	// With 100 cubes to a wave, the next one comes when 14 are left.
	if (HasMoreWaves() && float(m_LooseCubes.size()) / float(m_CubesPerWave) < CUBE_PERCENTAGE_LEFT_TO_SPAWN_WAVE) SpawnWave(m_CubesPerWave, true);
}

void RidazEdizoCubeSpawner::OnCubeHit(const RidazEdizoCube& hit)
{
	if (!hit.IsStanding()) return;
	// The list is emptied as it is taken, so a path wakes once. Its number is read before
	// EnablePhysics clears it.
	for (auto* cube : std::exchange(m_CubesPerPath.at(size_t(hit.PathID())), {}))
	{
		cube->EnablePhysics();
		cube->Feel(RidazEdizoCube::Face::Oh, StartledTime);
	}
	RidazEdizoAudioPlayer::OnPixelIntroCrash();
}

void RidazEdizoCubeSpawner::StopBlinking()
{
	m_AreBlinking = false;
	m_BlinkHintTimer.Stop();
	Tweens::Kill(this);
	m_BlinkRatio = 0;
}

void RidazEdizoCubeSpawner::BlinkCubes()
{
	m_AreBlinking = true;
	RidazEdizoAudioPlayer::OnFewLeft();
	// Four passes of 0.5 seconds end at 0 again, so the lids are white during the pause of 2.5
	// seconds.
	Tween::Run(this, 0.f, 1.f, BLINK_INSTANCE_DURATION, [this](float ratio) { m_BlinkRatio = ratio; }).Loops(BLINK_REPETITION_COUNT, LoopMode::YoYo)
		.OnComplete(this, [this] { m_BlinkHintTimer.Start(); });
}

}
