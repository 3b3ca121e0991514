#pragma once
#include "Namespace.h"
#include <engine/files/Date.h>
#include <memory>

namespace Engine
{

class Claim;

// Where time comes from. The app reads the machine's clock; tests and scripted runs hold a VirtualClock and move it by hand.
class Clock
{
public:
	virtual ~Clock() = default;
	virtual double Seconds() = 0;                             // steady, from any beginning
	virtual Date Utc() = 0;  // may jump when the player changes it
	virtual float LongestFrame() const = 0;                   // more than this is never handed to one frame
};

class RealClock : public Clock
{
public:
	double Seconds() override;
	Date Utc() override;
	float LongestFrame() const override { return 0.1f; }
};

class VirtualClock : public Clock
{
public:
	VirtualClock(); // at noon of the 1st of June 2026
	void Advance(double seconds);
	void SetUtc(Date utc) { m_Utc = utc; }

	double Seconds() override;
	Date Utc() override;
	float LongestFrame() const override;

private:
	double m_Seconds = 0;
	Date m_Utc;
};

// All times of the app, in seconds.
class Time
{
public:
	// The length of this frame, slowed or stopped by Scale. Inside a physics step it is the step's length.
	static float Frame();
	static float UnscaledFrame();
	static int FrameCount();

	static double SinceStart();        // sum of the scaled frames
	static float RealSinceStart();     // not slowed, not stopped; goes on within a frame

	static float Scale();
	static void SetScale(float scale); // 0 freezes scaled time and physics; frame hooks go on
	static Claim ClaimScale(float scale); // for a while

	static float PhysicsStep();
	static bool IsInPhysicsStep();
	static int PhysicsStepCount();
	// How far this frame's picture stands between the last two physics steps, 0 to 1.
	static float BetweenPhysicsSteps();

	static int TargetFrameRate();
	static void SetTargetFrameRate(int framesPerSecond);
	static Claim ClaimFrameRate(int framesPerSecond);

	static Date Utc();
	static void MoveDate(std::chrono::seconds by); // as if the player had set the device's date; nothing else moves
	static std::chrono::minutes LocalOffset(); // what the device adds to UTC
	static std::chrono::sys_days LocalToday(); // the date on the player's wall
	static void SetLocalOffset(std::chrono::minutes offset);

	static const std::shared_ptr<Clock>& Source();

private:
	friend class App;
	static void Begin(std::shared_ptr<Clock> source);
	static void ReadClock();
	static bool BeginPhysicsStep(); // false when no step is due any more
};

}
