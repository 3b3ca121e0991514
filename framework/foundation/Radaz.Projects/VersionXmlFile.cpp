/*
 * Copies the attributes of a file's root element into a map, where they are read and changed. Load
 * must have met a module root first, or both reading and writing throw.
 */
#include "VersionXmlFile.h"
#include <Radaz.Types/Errors.h>

namespace Radaz::Projects
{

void VersionXmlFile::Load(const std::filesystem::path& filePath)
{
	// Comes before the reset, so a file that can't be read leaves the earlier attributes in place.
	const XmlDocument document = XmlDocument::FromFile(filePath);
	_moduleNode.reset();
	if (document.Root().Name() != Keys::Module) return;
	_moduleNode.emplace();
	for (const auto& [name, value] : document.Root().Attributes()) _moduleNode->emplace(name, value);
}

const VersionXmlFile::Attributes& VersionXmlFile::Module(std::string_view name) const
{
	if (!_moduleNode) throw ArgumentNullError("node");
	if (name.empty()) throw ArgumentError("an attribute has a name", "name");
	return *_moduleNode;
}

std::optional<std::string> VersionXmlFile::GetAttributeValue(std::string_view name) const
{
	const auto found = Module(name).find(name);
	return found == Module(name).end() ? std::nullopt : std::optional(found->second);
}

void VersionXmlFile::SetAttributeValue(std::string_view name, std::string value)
{
	if (Module(name).contains(name)) _moduleNode->find(name)->second = std::move(value);
}

}
