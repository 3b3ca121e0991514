#pragma once

namespace Engine
{

// How a voice plays, whatever it plays.
struct VoiceSettings
{
	float volume = 1, pitch = 1, pan = 0; // pan from -1, left, to 1
	bool isLooping = false, isMuted = false;
	bool hasLowPass = false;
	float cutoff = 5000, resonance = 1;   // Hz; Q
};

}
