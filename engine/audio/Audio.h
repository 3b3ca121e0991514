#pragma once
#include "Mixer.h"
#include <engine/core/Namespace.h>
#include <filesystem>

namespace Engine
{

// The app's sound as a whole. With a sound card the card sets the pace. Without one, and in tests and scripted runs, the
// frames do: everything plays on in silence, and its clock follows the app's.
class Audio
{
public:
	static bool OpenDevice(); // false when there is no sound card
	static void CloseDevice();

	static void SetSilent(bool isSilent); // the card waits, and its clock with it

	static double Now();      // in seconds: the clock for scheduled starts and ends
	static int OutputRate();  // samples a second
	static float Volume();    // of the listener, 0 to 1
	static void SetVolume(float volume);

	// Writes all that is heard from now on into a WAV file. An empty path ends it.
	static void Record(const std::filesystem::path& file);
	static bool IsRecording();

	static Mixer& Output();
};

}
