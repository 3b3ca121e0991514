#pragma once
#include "SerializableVersion.h"
#include <Radaz.Patterns/Singleton/ScriptableSingleton.h>

namespace Radaz::Projects
{

class ModuleMetadata
{
public:
	ModuleMetadata() = default;
	ModuleMetadata(std::string name, SerializableVersion version, SerializableVersion sdkVersion)
		: _name(std::move(name)), _sdkVersion(std::move(sdkVersion)), _version(std::move(version)) {}

	const std::string& Name() const { return _name; }
	const SerializableVersion& SdkVersion() const { return _sdkVersion; } // of what it wraps, if it wraps something
	const SerializableVersion& Version() const { return _version; }

private:
	std::string _name;
	SerializableVersion _sdkVersion, _version;

	FIELDS(_name, _sdkVersion, _version)
};

// The packages that the app is built from, with their versions: assets/data/Metadata/ProjectMetadata.xml.
class ProjectMetadata : public Patterns::Singleton::ScriptableSingleton<ProjectMetadata>
{
public:
	static constexpr std::string_view ResourcePath = "Metadata/ProjectMetadata";

	const std::vector<ModuleMetadata>& ModulesMetadata() const { return _modulesMetadata; }
	void SetModulesMetadata(std::vector<ModuleMetadata> modules) { _modulesMetadata = std::move(modules); }
	const ModuleMetadata* GetModuleMetadata(std::string_view module) const; // in any letter case; none when there is none

private:
	std::vector<ModuleMetadata> _modulesMetadata;

	FIELDS(_modulesMetadata)
};

}
