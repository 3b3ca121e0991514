/*
 * Checks, reads and writes versions in which -1 stands for a missing build or revision.
 */
#include "Version.h"
#include "Errors.h"
#include <engine/files/NumberText.h>
#include <vector>

namespace Radaz::Types
{

Version::Version(int major, int minor, int build, int revision) : Major(major), Minor(minor), Build(build), Revision(revision)
{
	if (major < 0) throw ArgumentOutOfRangeError("major");
	if (minor < 0) throw ArgumentOutOfRangeError("minor");
	// A revision needs a build: 1, 2, -1, 4 would be written as "1.2.4" and read back with 4 as
	// the build.
	if (build < -1 || (build == -1 && revision >= 0)) throw ArgumentOutOfRangeError("build");
	if (revision < -1) throw ArgumentOutOfRangeError("revision");
}

std::optional<Version> Version::Parse(std::string_view text)
{
	std::vector<int> numbers;
	// A fifth number is enough to know that there are too many.
	for (size_t dot = 0; dot != text.npos && numbers.size() < 5;)
	{
		dot = text.find('.');
		const auto number = ReadInt(text.substr(0, dot));
		// Refusing negatives here keeps the constructor from throwing below.
		if (!number || *number < 0) return {};
		numbers.push_back(*number);
		if (dot != text.npos) text.remove_prefix(dot + 1);
	}
	const size_t count = numbers.size();
	if (count < 2 || count > 4) return {};
	numbers.resize(4, -1);
	return Version(numbers[0], numbers[1], numbers[2], numbers[3]);
}

std::string Version::ToString() const
{
	std::string text = std::to_string(Major) + "." + std::to_string(Minor);
	if (Build >= 0) text += "." + std::to_string(Build);
	if (Revision >= 0) text += "." + std::to_string(Revision);
	return text;
}

}
