/*
 * Compares documents by content and writes or clones them. IsEqualByValue goes down through tables
 * and lists by way of HasAllOf and AreEqual, which call each other.
 */
#include "JsonFileExtensions.h"
#include <engine/files/FileAccess.h>

namespace Radaz::Configurations::Extensions
{

namespace
{

bool AreEqual(const JsonValue& a, const JsonValue& b);

// Looks only for the members of b, so whatever a has besides goes unnoticed. Callers therefore ask
// in both directions.
bool HasAllOf(const JsonTable& a, const JsonTable& b)
{
	return std::all_of(b.begin(), b.end(), [&](const JsonMember& member)
	{
		if (member.name == Radaz::Json::JsonFile::HashKey) return true;
		const JsonValue* found = a.Find(member.name);
		return found && AreEqual(*found, member.value);
	});
}

bool AreEqual(const JsonValue& a, const JsonValue& b)
{
	if (a.IsTable() && b.IsTable()) return HasAllOf(a.Table(), b.Table()) && HasAllOf(b.Table(), a.Table());
	// In lists the order counts: [1, 2] and [2, 1] differ.
	if (a.IsList() && b.IsList()) return std::equal(a.List().begin(), a.List().end(), b.List().begin(), b.List().end(), AreEqual);
	return a == b;
}

}

bool JsonFileExtensions::IsEqualByValue(const JsonFile* a, const JsonFile* b)
{
	// Two null pointers are equal; a document and null are not.
	return a == b || (a && b && HasAllOf(a->Values(), b->Values()) && HasAllOf(b->Values(), a->Values()));
}

void JsonFileExtensions::WriteFile(const JsonFile& document, const std::filesystem::path& path)
{
	// The namespace is needed: the bare name would find this class's own WriteFile, which takes a
	// JsonFile.
	Engine::WriteFile(path, JsonValue(document.Values()).WriteIndented());
}

std::shared_ptr<JsonFileExtensions::JsonFile> JsonFileExtensions::Clone(const JsonFile& document)
{
	const auto clone = std::make_shared<JsonFile>();
	clone->SetFileKey(document.FileKey());
	clone->SetValues(document.Values());
	return clone;
}

}
