/*
 * Draws with a small camera as often as it can in half a second, turns the count into a quality
 * and moves the app on. The first frame measures, or takes the stored score, and the third applies
 * the result. The quality is static, so other code can ask for it without the view.
 */
#include "Benchmark.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/Preferences.h>
#include <engine/core/Time.h>
#include <engine/drawing/Picture.h>
#include <fmt/format.h>

namespace RadazTrovapark::Benchmarking
{

REGISTER(Benchmark)

using Radaz::Debugging::Devorla;

namespace
{

constexpr const char* Tag = "BENCHMARK";
constexpr glm::ivec2 Size{54, 96}; // of the picture

long Ticks() { return long(double(Time::RealSinceStart()) * 1e7); }

}

void Benchmark::OnStart()
{
	View::OnStart();
	m_Camera->target = RenderTexture::New(Size.x, Size.y);
	m_Score = Preferences::GetInt(SCORE_KEY, -1);
}

void Benchmark::OnFrame()
{
	// The counter goes from -1 to 0 in the measuring frame and to 1 in the next. In the third
	// Continue runs and the counter passes on to 2, so that happens once.
	if (m_FrameCounter < 0) return DoBenchmark();
	if (m_FrameCounter == WAIT_FOR_FRAMES) Continue();
	++m_FrameCounter;
}

Benchmark::eBenchmarkQuality Benchmark::GetBenchmarkResult() const
{
	return m_Score < LOW_END_BENCHMARK ? eBenchmarkQuality::LOW : m_Score < MID_END_BENCHMARK ? eBenchmarkQuality::MID : eBenchmarkQuality::HIGH;
}

void Benchmark::DoBenchmark()
{
	if (m_Score < 0)
	{
		const long start = Ticks();
		// The score starts at -1, so n draws give n - 1. Counting stops at 751, enough for HIGH,
		// even when time is left.
		while (m_Score <= MID_END_BENCHMARK && Ticks() - start < SECOND)
		{
			m_Camera->Render();
			m_Camera->target->Read(); // else the device only takes the work down for later
			++m_Score;
		}
		if (GetBenchmarkResult() == eBenchmarkQuality::HIGH) Preferences::SetInt(SCORE_KEY, m_Score);
	}
	MarkTicks("Benchmark.Done");
	*m_Quality = GetBenchmarkResult();
	m_FrameCounter = 0;
}

void Benchmark::Continue()
{
	constexpr const char* Names[] = {"LOW", "MID", "HIGH"};
	Devorla::Log(Tag, fmt::format("Benchmark Score: {} || Benchmark Quality: {}", m_Score, Names[int(Quality())]));
	Time::SetTargetFrameRate(Quality() == eBenchmarkQuality::HIGH ? 60 : 30);
	Radaz::Flow::FlowManager::Instance().TriggerAction("GO_TO_LEGAL");
}

void Benchmark::MarkTicks(std::string_view location)
{
	const long ticks = Ticks();
	Devorla::Log(Tag, fmt::format("{}; Ticks since last check: {:.5f}", location, double(ticks - *PreviousTicks) / SECOND));
	*PreviousTicks = ticks;
}

}
