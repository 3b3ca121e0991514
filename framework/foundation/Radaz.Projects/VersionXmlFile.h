#pragma once
#include <engine/files/Xml.h>
#include <map>
#include <optional>

namespace Radaz::Projects
{

// The file in which a module says its version: <module name="audio" version="1.2" sdk_version="3.0">. What is changed here
// stays in memory.
class VersionXmlFile
{
public:
	struct Keys
	{
		static constexpr std::string_view Name = "name", Version = "version", SDKVersion = "sdk_version";
		static constexpr std::string_view Module = "module", Defines = "defines", Dependencies = "dependencies", Notes = "notes", ScriptingDefine = "scriptingDefine";
	};

	void Load(const std::filesystem::path& filePath); // throws FileError, XmlError

	// None when the module has no such attribute. An ArgumentNullError before a module is loaded.
	std::optional<std::string> GetAttributeValue(std::string_view name) const;
	void SetAttributeValue(std::string_view name, std::string value); // of one that is there

	std::optional<std::string> Name() const { return GetAttributeValue(Keys::Name); }
	std::optional<std::string> Version() const { return GetAttributeValue(Keys::Version); }
	std::optional<std::string> SdkVersion() const { return GetAttributeValue(Keys::SDKVersion); }
	void SetName(std::string value) { SetAttributeValue(Keys::Name, std::move(value)); }
	void SetVersion(std::string value) { SetAttributeValue(Keys::Version, std::move(value)); }
	void SetSdkVersion(std::string value) { SetAttributeValue(Keys::SDKVersion, std::move(value)); }

private:
	using Attributes = std::map<std::string, std::string, std::less<>>;
	const Attributes& Module(std::string_view name) const;

	std::optional<Attributes> _moduleNode;
};

}
