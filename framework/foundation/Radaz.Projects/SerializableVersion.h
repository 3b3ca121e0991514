#pragma once
#include <Radaz.Types/Version.h>
#include <engine/core/Class.h>

namespace Radaz::Projects
{

// A version as it stands in a file: "1.2.3", or "1.2.3-dev" for one that is still being worked on.
class SerializableVersion
{
public:
	static constexpr const char* DevSuffix = "-dev";

	SerializableVersion() = default;
	explicit SerializableVersion(const Types::Version& version) : _value(version.ToString()) {}

	bool IsDev() const { return _isDev; }
	void SetIsDev(bool isDev) { _isDev = isDev; }
	const std::string& Value() const { return _value; }

	std::string ToString() const { return _value + (_isDev ? DevSuffix : ""); }
	operator std::string() const { return ToString(); }
	explicit operator std::optional<Types::Version>() const; // none when it is empty; throws when it is no version

	// Also of names with a version in them: the last part between "_" and "-" that is one counts. 0.0 when there is none.
	static SerializableVersion Parse(std::string_view value);

private:
	std::string _value;
	bool _isDev = false;

	FIELDS(_isDev, _value)
};

}
