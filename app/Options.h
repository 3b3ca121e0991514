#pragma once
#include <glm/glm.hpp>
#include <optional>
#include <string>

// What the command line asks for. `./play --help` shows it all.
struct Options
{
	std::string scene;               // empty: the app's own start
	std::string script;              // a file with commands
	std::optional<glm::ivec2> size;  // as large as the screen has room for
	bool isHeadless = false;
	bool hasVirtualClock = false;    // as fast as it gets, a sixtieth of a second a frame
	std::string memory;              // a folder that the run begins with and leaves behind; empty: a fresh installation
	bool dumps = false;              // the tree of objects, when it ends
	std::optional<float> monkeySeconds;
	std::optional<int> seed;
	std::string picture;             // saved when it ends
	std::string sound;               // all that is heard, where no sound card sets the pace
	bool wantsHelp = false;

	bool IsTrial() const { return isHeadless || !script.empty() || !memory.empty() || monkeySeconds || hasVirtualClock; } // no player's own fingers
	bool HasSteadyFrames() const { return hasVirtualClock || monkeySeconds; } // or the same seed would give another run

	static Options Read(int count, char** words); // throws when a word is not understood
	static std::string Help();
};
