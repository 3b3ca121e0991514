#pragma once
#include <Radaz.Flow/View.h>
#include <engine/core/PerRun.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::Benchmarking
{

// Measures on the first launch how fast the device draws, while the maker's picture stands still: how often a camera with a
// small picture can draw in half a second. Only a good result is kept: a fast device may have been busy this time. Slow devices
// get 30 frames a second, and games ask IsLowEnd before they draw what is only pretty.
class Benchmark : public Radaz::Flow::View
{
public:
	enum class eBenchmarkQuality { NONE = -1, LOW, MID, HIGH };

	static constexpr int LOW_END_BENCHMARK = 375, MID_END_BENCHMARK = 750; // below them it is low, or middling
	static constexpr long SECOND = 5'000'000;                              // the time it takes, in ticks of 100 ns
	static constexpr const char* SCORE_KEY = "BENCHMARK_SCORE_01";
	static constexpr int WAIT_FOR_FRAMES = 1;

	static eBenchmarkQuality Quality() { return *m_Quality; }
	static bool IsLowEnd() { return Quality() < eBenchmarkQuality::MID; } // also before it has been measured
	eBenchmarkQuality GetBenchmarkResult() const;

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	void Continue();
	void DoBenchmark();
	static void MarkTicks(std::string_view location);

	Ref<Camera> m_Camera;
	int m_Score = -1;
	int m_FrameCounter = -1;
	static inline PerRun<eBenchmarkQuality> m_Quality{eBenchmarkQuality::NONE};
	static inline PerRun<long> PreviousTicks{0};

	FIELDS(m_Camera)
};

}
