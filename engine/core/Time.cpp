/*
 * Turns readings of a clock into frame lengths and fixed physics steps, with the shared state in
 * s_Clocks. Begin sets the clock and the zero point. Each ReadClock counts as one frame: it
 * measures the time since the last reading, caps and scales it, and adds it to the running total
 * and to what is owed to physics. BeginPhysicsStep then pays off that debt one step a call. Dates
 * go another way, from the clock's UTC shifted by dateMoved.
 */
#include "Time.h"
#include "Claims.h"
#include "PerRun.h"
#include "PhysicsStep.h"
#include <algorithm>
#include <ctime>
#include <optional>

namespace Engine
{

namespace
{

struct ClockState
{
	std::shared_ptr<Clock> source = std::make_shared<RealClock>();
	double begin = 0;
	double lastRead = 0;
	double sinceStart = 0;
	// Scaled time not yet simulated. What is less than a step carries over to the next frame.
	double owedToPhysics = 0;
	float frame = 0;
	float unscaledFrame = 0;
	float scale = 1;
	float physicsStep = 0.02f;
	bool isInPhysicsStep = false;
	int frameCount = 0;
	int physicsStepCount = 0;
	int targetFrameRate = 60;
	std::optional<std::chrono::minutes> localOffset;
	std::chrono::seconds dateMoved{0};
};

PerRun<ClockState> s_Clocks;

}

double RealClock::Seconds()
{
	timespec now{};
	clock_gettime(CLOCK_BOOTTIME, &now); // the other steady ones stand still while the computer sleeps
	return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

Date RealClock::Utc() { return std::chrono::floor<Date::duration>(std::chrono::system_clock::now()); }

VirtualClock::VirtualClock() : m_Utc(std::chrono::sys_days(std::chrono::year(2026) / 6 / 1) + std::chrono::hours(12)) {}
double VirtualClock::Seconds() { return m_Seconds; }
Date VirtualClock::Utc() { return m_Utc; }
float VirtualClock::LongestFrame() const { return 1e9f; }

void VirtualClock::Advance(double seconds)
{
	m_Seconds += seconds;
	m_Utc += std::chrono::duration_cast<Date::duration>(std::chrono::duration<double>(seconds));
}

// Code that multiplies by the frame's length thus works unchanged in both frame and physics hooks.
float Time::Frame() { return s_Clocks->isInPhysicsStep ? s_Clocks->physicsStep : s_Clocks->frame; }
float Time::UnscaledFrame() { return s_Clocks->isInPhysicsStep ? s_Clocks->physicsStep : s_Clocks->unscaledFrame; }
int Time::FrameCount() { return s_Clocks->frameCount; }
double Time::SinceStart() { return s_Clocks->sinceStart; }
float Time::RealSinceStart() { return float(s_Clocks->source->Seconds() - s_Clocks->begin); }
float Time::Scale() { return s_Clocks->scale; }
void Time::SetScale(float scale) { s_Clocks->scale = std::max(scale, 0.f); }

Claim Time::ClaimScale(float scale)
{
	static PerRun<Claims<float>> s_Claims{{&Time::Scale, &Time::SetScale}};
	return s_Claims->Add(scale);
}

Claim ClaimPhysicsStep(float seconds)
{
	static PerRun<Claims<float>> s_Claims{{&Time::PhysicsStep, [](float step) { s_Clocks->physicsStep = step; }}};
	return s_Claims->Add(seconds);
}

Claim Time::ClaimFrameRate(int framesPerSecond)
{
	static PerRun<Claims<int>> s_Claims{{&Time::TargetFrameRate, &Time::SetTargetFrameRate}};
	return s_Claims->Add(framesPerSecond);
}

float Time::PhysicsStep() { return s_Clocks->physicsStep; }
bool Time::IsInPhysicsStep() { return s_Clocks->isInPhysicsStep; }
int Time::PhysicsStepCount() { return s_Clocks->physicsStepCount; }
int Time::TargetFrameRate() { return s_Clocks->targetFrameRate; }
// Zero and negative rates are ignored and the former one stays.
void Time::SetTargetFrameRate(int framesPerSecond) { if (framesPerSecond > 0) s_Clocks->targetFrameRate = framesPerSecond; }
Date Time::Utc() { return s_Clocks->source->Utc() + s_Clocks->dateMoved; }
void Time::MoveDate(std::chrono::seconds by) { s_Clocks->dateMoved += by; }
void Time::SetLocalOffset(std::chrono::minutes offset) { s_Clocks->localOffset = offset; }
const std::shared_ptr<Clock>& Time::Source() { return s_Clocks->source; }

float Time::BetweenPhysicsSteps()
{
	// With 0.005 s owed and steps of 0.02 s this is 0.25. The clamp also covers a debt slightly
	// below zero, which the rounding in BeginPhysicsStep can leave.
	return std::clamp(float(s_Clocks->owedToPhysics / s_Clocks->physicsStep), 0.f, 1.f);
}

// The offset is added before cutting to days: 23:30 UTC with 60 minutes more is already tomorrow.
std::chrono::sys_days Time::LocalToday() { return std::chrono::floor<std::chrono::days>(Utc() + LocalOffset()); }
std::chrono::minutes Time::LocalOffset()
{
	if (s_Clocks->localOffset) return *s_Clocks->localOffset;
	// The offset is looked up for the current, possibly moved date, so it follows daylight saving
	// time.
	const std::time_t now = std::chrono::duration_cast<std::chrono::seconds>(Utc().time_since_epoch()).count();
	std::tm local{};
	localtime_r(&now, &local);
	return std::chrono::minutes(local.tm_gmtoff / 60);
}

void Time::Begin(std::shared_ptr<Clock> source)
{
	*s_Clocks = ClockState();
	s_Clocks->source = std::move(source);
	// Both start at the clock's present reading, else the first frame would be as long as the
	// clock has run.
	s_Clocks->begin = s_Clocks->lastRead = s_Clocks->source->Seconds();
}

void Time::ReadClock()
{
	ClockState& state = *s_Clocks;
	const double now = state.source->Seconds();
	// A clock that goes back gives a frame of 0, not a negative one.
	state.unscaledFrame = float(std::max(now - state.lastRead, 0.));
	state.lastRead = now;
	// The cap comes before the scale: after a hitch of 0.5 s, RealClock's limit of 0.1 at scale 2
	// gives 0.2, while unscaledFrame stays 0.5.
	state.frame = std::min(state.unscaledFrame, state.source->LongestFrame()) * state.scale;
	state.sinceStart += state.frame;
	state.owedToPhysics += state.frame;
	state.frameCount++;
}

bool Time::BeginPhysicsStep()
{
	ClockState& state = *s_Clocks;
	constexpr double rounding = 1e-6; // three frames of 1/60 s are two and a half steps of 0.02 s, not a hair less
	// Call until it says false: that last call also clears the flag, without which Frame would go
	// on giving the step's length. At scale 0 no step begins, even if time is still owed.
	state.isInPhysicsStep = state.scale > 0 && state.owedToPhysics + rounding >= state.physicsStep;
	if (!state.isInPhysicsStep) return false;
	state.owedToPhysics -= state.physicsStep;
	state.physicsStepCount++;
	return true;
}

}
