/*
 * Converts between version text and version objects, and finds a version inside a longer name.
 */
#include "SerializableVersion.h"
#include <engine/files/NumberText.h>
#include <stdexcept>

namespace Radaz::Projects
{

SerializableVersion::operator std::optional<Types::Version>() const
{
	if (_value.empty()) return {};
	const auto version = Types::Version::Parse(_value);
	if (!version) throw std::invalid_argument("\"" + _value + "\" is no version");
	return version;
}

// "sdk_1.2.3-dev" is cut into "sdk", "1.2.3" and "dev". Only "1.2.3" consists of digits and dots,
// so it becomes the version. Without a separator the loop is skipped and the whole text is the
// candidate.
SerializableVersion SerializableVersion::Parse(std::string_view value)
{
	const bool hasParts = value.find_first_of("_-") != value.npos;
	std::string candidate(value.substr(0, value.find_first_of("_-")));
	for (std::string_view rest = value; hasParts;)
	{
		const size_t end = rest.find_first_of("_-");
		const std::string_view part = rest.substr(0, end);
		const auto number = ReadInt(part);
		const std::string text = number ? NumberText(float(*number), "F2") : std::string(part); // 5 is version 5.0
		if (text.find_first_not_of("0123456789.") == text.npos) candidate = text;
		if (end == rest.npos) break;
		rest.remove_prefix(end + 1);
	}
	SerializableVersion version(Types::Version::Parse(candidate).value_or(Types::Version()));
	// Read from the whole text, since the loop passes over "dev" as no number.
	version._isDev = value.ends_with(DevSuffix);
	return version;
}

}
