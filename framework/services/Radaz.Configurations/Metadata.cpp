#include "Metadata.h"

namespace Radaz::Configurations
{

void Metadata::Load(const JsonTable& content)
{
	const JsonValue* metadata = content.Find(Key);
	const std::string version = metadata ? (*metadata)[VersionKey].TextOr("") : "";
	if (!version.empty()) SetVersion(Types::Version::Parse(version).value_or(Types::Version(0, 0, 0)));
}

void Metadata::SetVersion(const Types::Version& version)
{
	const Types::Version previous = std::exchange(m_Version, version);
	if (previous != version && previous != Types::Version()) VersionChanged(previous, version);
}

}
