#pragma once
#include "RidazEdizoConfig.h"
#include "RidazEdizoCube.h"
#include <Radaz.Curves/BezierPath.h>
#include <Radaz.Patterns/Pooling/Pool.h>
#include <Radaz.Utilities/Timer.h>
#include <game/frame/random/Random.h>

namespace RadazTrovapark::RidazEdizo
{

// Brings as many cubes as the picture has pixels, a wave at a time. They stand in walls along paths, one layer on the other, and
// sleep until the magnet touches their path.
class RidazEdizoCubeSpawner : public Component
{
public:
	static constexpr float RATIO_SAMPLE_OFFSET = 0.05f;
	static constexpr float WAVE_REVEAL_DELAY_PER_LAYER = 0.05f;
	static constexpr int MIN_CUBES_PER_WAVE = 50;
	static constexpr float CUBE_PERCENTAGE_LEFT_TO_SPAWN_WAVE = 0.15f;
	static constexpr float BLINK_HINT_REPEAT_DELAY = 2.5f;
	static constexpr float BLINK_INSTANCE_DURATION = 0.5f;
	static constexpr int BLINK_REPETITION_COUNT = 4; // there and back are two

	struct sCubeSpawnShapeData
	{
		std::string ID;
		std::vector<Ref<Radaz::Curves::BezierPath>> Paths;
		float MinDistanceBetweenCubes = 0;

		FIELDS(ID, Paths, MinDistanceBetweenCubes)
	};

	void PlaceCubes(int cubeCount, int level);  // of the whole picture; the first wave stands at once
	void ResetCubes();
	void OnCubePlaced(RidazEdizoCube& cube);    // the next wave may be due
	void OnCubeHit(const RidazEdizoCube& cube); // by the magnet: all on its path wake up
	void BlinkCubes();                          // again and again, so that nobody looks for the last ones
	void StopBlinking();

	bool HasMoreWaves() const { return m_WavesSpawned < m_TotalWaves; }
	const std::vector<RidazEdizoCube*>& LooseCubes() const { return m_LooseCubes; } // neither in the pool nor in the picture
	bool AreBlinking() const { return m_AreBlinking; }                              // or will again in a moment
	float BlinkRatio() const { return m_BlinkRatio; }                               // 0 to 1

protected:
	void OnWake() override;
	void OnFrame() override { m_BlinkHintTimer.Update(); }

private:
	RidazEdizoCube* NewCube();
	void SpawnWave(int cubeCount, bool playAnimation);
	const sCubeSpawnShapeData& NextShape();
	void StandCube(const Radaz::Curves::BezierPath& path, int pathID, float ratio, int layer, bool playAnimation);
	void Reveal(int layer);

	Ref<RidazEdizoCube> m_CubeTemplate;
	std::vector<sCubeSpawnShapeData> m_Shapes;

	Radaz::Patterns::Pooling::Generic::Pool<RidazEdizoCube*> m_CubePool{[this] { return NewCube(); }};
	std::vector<RidazEdizoCube*> m_UsedCubes, m_LooseCubes;
	std::vector<std::vector<RidazEdizoCube*>> m_CubesPerPath; // still asleep
	int m_Level = 0;
	int m_CubesPerWave = 0, m_WavesSpawned = 0, m_TotalWaves = 0;
	Radaz::SeededRandom::Random m_Random;
	Radaz::Utilities::Timer m_BlinkHintTimer{BLINK_HINT_REPEAT_DELAY};
	bool m_AreBlinking = false;
	float m_BlinkRatio = 0;

	FIELDS(m_CubeTemplate, m_Shapes)
};

}
