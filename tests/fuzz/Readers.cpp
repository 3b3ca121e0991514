/*
 * Feeds arbitrary bytes to the readers of JSON, XML, numbers, dates, addresses and Unicode text,
 * and checks what they return. libFuzzer calls the function at the end for each input, which hands
 * the same bytes to the Try functions. A result that breaks a rule goes through Expect, whose
 * abort the fuzzer records as a crash.
 */
#include <cstdio>
#include <cstdlib>
#include <engine/files/Json.h>
#include <engine/files/NumberText.h>
#include <engine/files/Unicode.h>
#include <engine/files/Uri.h>
#include <engine/files/Xml.h>

// Everything that reads text from outside, fed with whatever the fuzzer thinks of. Crashes are found by the sanitizers,
// wrong results by reading again what was written.
namespace
{

void Expect(bool isRight, const char* what)
{
	if (isRight) return;
	std::fprintf(stderr, "wrong: %s\n", what);
	std::abort();
}

void TryJson(std::string_view text)
{
	std::optional<size_t> brokenAt;
	const JsonValue value = JsonValue::Read(text, brokenAt);
	if (brokenAt)
	{
		// The place is counted in UTF-16 units, not bytes: a text of one "é" has two bytes but
		// length 1. It may equal the length, as when the text ends too early.
		Expect(*brokenAt <= Utf16Length(text), "the place of the error lies in the text");
		return;
	}
	const std::string written = value.Write();
	Expect(JsonValue::Read(written) == value, "JSON reads back as the same value");
	Expect(JsonValue::Read(written).Write() == written, "JSON is written the same again");
	// Sorting may change the order of the members, so the comparison must not depend on it.
	Expect(JsonValue::Read(value.WriteIndented(JsonValue::Order::Sorted)) == value, "indented JSON is the same value");
}

void Visit(const XmlElement& element)
{
	Expect(element.Line() > 0 && !element.Name().empty(), "an element has a name and a line");
	// The result is dropped: the call is made only to run the code on this input.
	element.Text();
	for (const auto& [name, value] : element.Attributes()) Expect(element.Find(name) == value, "an attribute is found by its name");
	for (const XmlElement child : element.Children())
	{
		Expect(child.Parent() == element, "a child knows its parent");
		Visit(child);
	}
}

void TryXml(std::string_view text)
{
	// Broken XML is expected to end in an XmlError; an exception of another type leaves the
	// function and ends the run.
	try
	{
		const XmlDocument document{std::string(text)};
		Visit(document.Root());
	}
	catch (const XmlError&) {}
}

void TryShortTexts(std::string_view text)
{
	if (const auto number = ReadNumber(text)) Expect(ReadNumber(RoundTripText(*number)) == number, "a number reads back as the same");
	if (const auto date = ReadDate(text)) Expect(ReadDate(IsoText(*date)) == date, "a date reads back");
	Expect(Uri(text).Text().size() == text.size(), "an address keeps all its parts");
	Uri("http://a/b/c?d").Resolve(text).Parameters();
	UnescapeUri(text);
	Expect(IsUtf8(RepairedUtf8(text)), "repaired text is right");
	Expect(ToUtf8(ToUtf16(text)).size() <= RepairedUtf8(text).size(), "halves join and nothing is added");
	// Here the input is the format, cut to 12 characters; a shorter text is taken whole.
	NumberText(-1234.5678, text.substr(0, 12));
	NumberText(1234, text.substr(0, 12));
	DateText(Date(), text);
	try { FormatText(text, 1, 2.5, "x"); } catch (const std::invalid_argument&) {}
}

}

extern "C" int LLVMFuzzerTestOneInput(const unsigned char* bytes, size_t size)
{
	// A view of the fuzzer's own bytes, with no zero at the end: readers have to keep to the size.
	const std::string_view text(reinterpret_cast<const char*>(bytes), size);
	TryJson(text);
	TryXml(text);
	if (size < 100) TryShortTexts(text);
	return 0;
}
