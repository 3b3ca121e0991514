#pragma once

namespace RadazTrovapark::RidazEdizo
{

// All that is heard of the cubes.
class RidazEdizoAudioPlayer
{
public:
	static void OnPixelPlaced(int amount); // so many at a time
	static void OnPixelIntroCrash();       // a wall wakes up
	static void OnLevelComplete();
	static void OnNextLevel();
	static void OnTouch();
	static void OnCubeJoins();             // the magnet's load; it climbs
	static void OnFling();
	static void OnNewWave();
	static void OnFewLeft();
	static void OnCubeLost();
};

}
