#pragma once

namespace RadazTrovapark::DozevOrez
{

// What makes the game hard or easy. Each value can be changed in the preferences, by the name that the .cpp gives it.
struct DozevOrezTuning
{
	float cameraSpeed = 300;         // units a second, to the right
	float spawningCooldown = 1.2f;   // seconds from one obstacle to the next: two beats of the music
	float minimumVariance = 75;      // how much higher or lower the next one stands, at least
	float maximumVariance = 110;
	float minVerticalClearance = 310; // the gap between its halves
	float maxVerticalClearance = 370;
	float gemSpawnRate = 0.35f;      // how often there are gems between two obstacles, 0 to 1
	float diamondSpawnRate = 0.4f;   // and how often they are four instead of one
	float tapVelocity = 155;
	float gravity = -50;

	static DozevOrezTuning& Current();
	void Load();
	void Save() const;
};

}
