#pragma once
#include <Radaz.Types/Version.h>
#include <engine/core/Event.h>
#include <engine/files/Json.h>

namespace Radaz::Configurations
{

// The version that a document says it has: "Metadata": {"Version": "1.2.0"}.
class Metadata
{
public:
	static constexpr const char* Key = "Metadata";
	static constexpr const char* VersionKey = "Version";

	Event<const Types::Version&, const Types::Version&> VersionChanged; // from, to; not for the first one

	const Types::Version& Version() const { return m_Version; }
	void SetVersion(const Types::Version& version);
	void Load(const JsonTable& content);

private:
	Types::Version m_Version;
};

}
