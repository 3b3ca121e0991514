#pragma once
#include <string>

namespace RadazTrovapark::Rider
{

// What is heard of a ride.
class RiderAudioController
{
public:
	static void PlayBell();
	static void PlayCollectPackage();
	static void PlaySlidingSFX();
	static void PlayFlipBonusSFX();
	static void PlayPostOfficeGate();
	static void PlaySuccessfulLanding();
	static void PlayCrashLanding();
	static void PlayFallingInWater();
	static void PlayPilonSFX(); // another voice each time

	static void PlayCycleLoop(); // wheels on the road
	static void StopCycleLoop();
	static void PlayAirLoop();
	static void StopAirLoop();
	static void PlayDayAmbientLoop();
	static void PlayNightAmbientLoop();
	static void StopAmbientLoops();

private:
	static void EndRide();
};

}
