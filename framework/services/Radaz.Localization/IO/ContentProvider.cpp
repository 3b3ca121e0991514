/*
 * Gathers the texts of one locale from a folder of JSON or XML files into one map. Both providers
 * only pick the folder and the parser; ReadFolder does the rest and merges file after file, so the
 * order of the files decides which text a repeated key ends up with.
 */
#include "ContentProvider.h"
#include "LineBreaks.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/core/JsonMapper.h>
#include <engine/core/Resources.h>
#include <engine/files/Unicode.h>
#include <engine/files/Xml.h>

namespace Radaz::Localization::IO
{

namespace
{

// Each file is parsed completely before its first text is merged. A file that throws halfway
// therefore adds nothing, and the others still count.
template <class Read> Strings ReadFolder(const std::string& folder, Read read)
{
	auto files = Resources::LoadAllTexts(folder);
	// Moves "strings" behind all other files, which keep their order among themselves. The last
	// one written wins below, so its texts replace theirs.
	std::stable_partition(files.begin(), files.end(), [](const TextAsset* file) { return file->Name() != "strings"; });
	Strings all;
	for (const TextAsset* file : files)
	{
		try
		{
			for (auto& [key, text] : read(file->text)) all.insert_or_assign(key, std::move(text));
		}
		catch (const std::exception& error)
		{
			Debugging::Devorla::LogError("Localization", file->Path() + " can't be read, so its texts are missing: " + error.what());
		}
	}
	return all;
}

// Goes through the whole tree, so entries may be nested at any depth. An entry without a key or a
// value element is passed over, but an empty value is kept as an empty text.
void ReadStrings(Strings& strings, const XmlElement& element)
{
	for (const XmlElement child : element.Children()) ReadStrings(strings, child);
	const auto key = element.Child("Key"), value = element.Child("Value");
	if (element.Name() != "LocalizedString" || !key || !value || key->Text().empty()) return;
	strings.insert_or_assign(key->Text(), WithLineBreaks(value->Text()));
}

}

Strings JsonContentProvider::GetStrings(const Locales::Locale& locale) const { return ReadFolder("Configs/Localization/" + locale.ID(), Read); }

Strings JsonContentProvider::Read(std::string_view content)
{
	Strings strings;
	for (const auto& [key, text] : JsonValue::Read(content).Table())
		if (!text.IsNone()) strings.insert_or_assign(key, DecodeHtml(FromJson<std::string>(text))); // null isn't translated yet
	return strings;
}

Strings XmlContentProvider::GetStrings(const Locales::Locale& locale) const { return ReadFolder("XML/LocalizedStrings/" + GetRadazLocaleID(locale), Read); }

Strings XmlContentProvider::Read(const std::string& content)
{
	Strings strings;
	const XmlDocument document(content);
	ReadStrings(strings, document.Root());
	return strings;
}

// Gives the folder name that the XML files use. "zh-Hans" becomes "ZH" and "es-419" becomes
// "ES_LA"; the rest follows the rule, as "pt-BR" becomes "PT_BR".
std::string XmlContentProvider::GetRadazLocaleID(const Locales::Locale& locale)
{
	// The codes in a Locale are in capitals, unlike those in its ID, so the comparisons are too.
	if (locale.Language().Alpha2 == "ZH" && locale.Script().Alpha4 == "HANS") return "ZH";
	if (locale.Language().Alpha2 == "ES" && locale.Region().Numeric == "419") return "ES_LA";
	std::string id = ToUpper(locale.ID());
	std::replace(id.begin(), id.end(), '-', '_');
	return id;
}

}
