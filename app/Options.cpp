/*
 * Turns the words of the command line into an Options and writes the help text. Read goes through
 * the words once, from left to right, and the small readers above it turn a value's text into a
 * size, a choice or a number. What can't be understood is thrown as std::invalid_argument, which
 * main catches and shows before it returns 2.
 */
#include "Options.h"
#include <engine/core/App.h>
#include <engine/files/NumberText.h>
#include <engine/scripts/Script.h>
#include <fmt/format.h>
#include <stdexcept>

namespace
{

glm::ivec2 ReadSize(const std::string& text)
{
	const size_t x = text.find('x');
	// In 540x960 the x is at 3, so the width is read from 540 and the height from 960. Without an
	// x, npos + 1 would wrap to 0 and the whole text would be read again as the height: 540 would
	// pass as 540x540.
	const auto width = ReadInt(text.substr(0, x)), height = x == text.npos ? std::nullopt : ReadInt(text.substr(x + 1));
	if (!width || !height || *width < 1 || *height < 1) throw std::invalid_argument("a size is written 540x960, not " + text);
	return {*width, *height};
}

bool IsVirtual(const std::string& clock)
{
	if (clock != "virtual" && clock != "real") throw std::invalid_argument("the clock is virtual or real, not " + clock);
	return clock == "virtual";
}

template <class T> T Given(std::optional<T> value, const std::string& option)
{
	// Only a missing number is refused here: --monkey 0 sets monkeySeconds to 0, and the run still
	// counts as a trial.
	if (!value) throw std::invalid_argument(option + " needs a number");
	return *value;
}

}

Options Options::Read(int count, char** words)
{
	Options options;
	for (int i = 1; i < count; ++i)
	{
		const std::string word = words[i];
		// Moves i on to the value, so that the loop's own step then passes over it. The value is
		// taken as it stands: --scene --dump asks for a scene named --dump.
		const auto next = [&]() -> std::string
		{
			if (i + 1 >= count) throw std::invalid_argument(word + " needs a value");
			return words[++i];
		};
		// An option given twice keeps its last value. Reading goes on after --help, so an unknown
		// word behind it still throws.
		if (word == "--scene") options.scene = next();
		else if (word == "--script") options.script = next();
		else if (word == "--size") options.size = ReadSize(next());
		else if (word == "--headless") options.isHeadless = true;
		else if (word == "--clock") options.hasVirtualClock = IsVirtual(next());
		else if (word == "--dump") options.dumps = true;
		else if (word == "--monkey") options.monkeySeconds = float(Given(ReadNumber(next()), word));
		else if (word == "--memory") options.memory = next();
		else if (word == "--seed") options.seed = Given(ReadInt(next()), word);
		else if (word == "--picture") options.picture = next();
		else if (word == "--sound") options.sound = next();
		else if (word == "--help" || word == "-h") options.wantsHelp = true;
		else throw std::invalid_argument("unknown option " + word + "; --help shows them all");
	}
	return options;
}

std::string Options::Help()
{
	// This text goes through fmt::format, so a brace that is meant to be seen must be doubled.
	// ScriptCommand::Help() is joined on afterwards and keeps its braces as they are.
	return fmt::format(R"(usage: {0} [options]

  --scene NAME        opens this scene instead of the app's start
  --size 540x960      of the window, in pixels
  --headless          without a window; pictures and sound can be saved all the same
  --clock virtual     as fast as it gets: every frame counts as a sixtieth of a second
  --script FILE       plays the app by a text, see below
  --monkey SECONDS    plays with random fingers, and ends at the first error
  --memory FOLDER     a script goes on from what the last one with this folder has saved, like the app when it is started again
  --seed N            of all that is random: the same seed gives the same run
  --picture FILE.png  saves the last picture
  --sound FILE.wav    saves all that is heard
  --dump              prints the tree of objects with their fields at the end

A script has one command a line. Save this as hello.play:

  wait for Play                       # until there is an object of that name
  tap Play
  wait 2
  picture hello.png

and play it in a window, or without one:

  {0} --scene DozevOrez --script hello.play
  {0} --scene DozevOrez --script hello.play --headless --clock virtual

A PLACE is an object's name, or "100 -50" in the world (0 0 is the middle, the window is 768 wide), or "270px 480px" in
the picture, from its upper left corner. --dump shows the names of all OBJECTs; "Menu/Title" is the Title below Menu.
What can't be done, and every error in the log, ends the run and names the line.
Before a command, "if there OBJECT" leaves it out when there is none: if there PlayOn tap PlayOn

The commands:

)", App::IsDebugBuild() ? "./play" : "./trovapark") + ScriptCommand::Help();
}
