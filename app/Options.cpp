#include "Options.h"
#include <engine/files/NumberText.h>
#include <engine/scripts/Script.h>
#include <stdexcept>

namespace
{

glm::ivec2 ReadSize(const std::string& text)
{
	const size_t x = text.find('x');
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
		const auto next = [&]() -> std::string
		{
			if (i + 1 >= count) throw std::invalid_argument(word + " needs a value");
			return words[++i];
		};
		if (word == "--scene") options.scene = next();
		else if (word == "--script") options.script = next();
		else if (word == "--size") options.size = ReadSize(next());
		else if (word == "--headless") options.isHeadless = true;
		else if (word == "--clock") options.hasVirtualClock = IsVirtual(next());
		else if (word == "--dump") options.dumps = true;
		else if (word == "--monkey") options.monkeySeconds = float(Given(ReadNumber(next()), word));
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
	return R"(usage: ./play [options]

  --scene NAME        opens this scene instead of the app's start
  --size 540x960      of the window, in pixels
  --headless          without a window; pictures can be saved all the same
  --clock virtual     doesn't wait for real time: a sixtieth of a second a frame, as fast as it gets
  --script FILE       plays the app by a text, one command a line (below)
  --monkey SECONDS    plays with random fingers and ends at the first error
  --seed N            of the random fingers: the same seed gives the same run
  --picture FILE.png  saves the last picture when the app ends
  --sound FILE.wav    saves all that is heard; with --headless
  --dump              prints the tree of objects with their fields when the app ends

A script, say hello.play:

  wait 1
  tap 0 -200
  picture build/hello.png

  ./play --scene gallery --headless --clock virtual --script hello.play

Its commands:

)" + ScriptCommand::Help();
}
