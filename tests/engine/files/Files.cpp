#include "TestRun.h"
#include <engine/files/FileAccess.h>
#include <engine/files/Unicode.h>
#include <engine/files/Uri.h>
#include <engine/files/Xml.h>

TEST_CASE("A file is replaced whole or not at all")
{
	const TemporaryFolder folder;
	const auto file = folder.path / "deep" / "save";
	WriteFile(file, "old");
	WriteFile(file, std::string_view("new\0er", 6), Survive::MachineFailure);
	CHECK(ReadFile(file) == std::string_view("new\0er", 6));

	WriteFile(folder.path / "deep" / "save.unfinished-a1B2c3", "ne"); // the app was ended while it wrote
	RemoveUnfinished(file);
	CHECK(std::distance(std::filesystem::directory_iterator(folder.path / "deep"), {}) == 1);
	CHECK(ReadFile(file).size() == 6);

	std::filesystem::create_directories(folder.path / "taken" / "x");
	CHECK_THROWS_AS(WriteFile(folder.path / "taken", "text"), FileError);
	CHECK(std::distance(std::filesystem::directory_iterator(folder.path), {}) == 2); // nothing half-written is left
	CHECK(!ReadFileIfThere(folder.path / "none"));
	CHECK_THROWS_WITH_AS(ReadFile(folder.path / "none"), doctest::Contains("none: No such file"), FileError);
	CHECK_THROWS_AS(ReadFile(folder.path), FileError);

	std::string reason; // where no folder can be made
	try { WriteFile("/sys/trovapark/save", "text"); }
	catch (const FileError& error) { reason = error.what(); }
	CHECK(reason.starts_with("can't write /sys/trovapark/save: "));
	CHECK(reason.find("No such file") == reason.npos);
}

TEST_CASE("Only one app writes into a folder")
{
	const TemporaryFolder folder;
	{
		const FolderLock first(folder.path / "new"), second(folder.path / "new");
		CHECK_FALSE(first.IsTaken());
		CHECK(second.IsTaken());
	}
	CHECK_FALSE(FolderLock(folder.path / "new").IsTaken());
}

TEST_CASE("Paths from outside stay below their folder")
{
	CHECK(PathBelow("/data", "a/../b/c.json") == "/data/b/c.json");
	for (const std::string_view path : {"", ".", "..", "../x", "a/../../x", "/etc/passwd", "a/.."}) CHECK(!PathBelow("/data", path));
	CHECK(!PathBelow("/data", std::string_view("a\0b", 3)));
}

TEST_CASE("Texts count in UTF-16 where documents do, and keep single halves")
{
	const std::string text = "a\u00e9\U0001F600z";
	CHECK(Utf16Length(text) == 5);
	CHECK(Utf16Part(text, 4) == "z");
	CHECK(Utf16Part(text, 2, 1) + Utf16Part(text, 3, 1) != text.substr(3, 4));
	CHECK(ToUtf8(ToUtf16(Utf16Part(text, 2, 1)) + ToUtf16(Utf16Part(text, 3, 1))) == "\U0001F600");
	CHECK(DecodedText(std::string("\xFE\xFF\0A\xD8\x3D\xDE\0", 8)) == "A\U0001F600");
	for (const std::string_view broken : {"\xC0\x80", "\xE2\x82", "\xF5\x80\x80\x80", "\x80", "\xE0\x80\x80"}) CHECK(!IsUtf8(broken));
	CHECK(ToUpper("\u00e9t\u00e9 1") == "\u00c9T\u00c9 1");
}

TEST_CASE("Elements know where they stand")
{
	const XmlDocument document("<?xml version='1.0'?>\n<flow a='1'>\n<!-- x --><view key='A&amp;B'>te<![CDATA[x]]>t</view>\n\n<action/><view/></flow>", "flow.xml");
	const XmlElement flow = document.Root();
	CHECK(flow["a"] == "1");
	CHECK(flow["b"].empty());
	CHECK(std::distance(flow.Children().begin(), flow.Children().end()) == 3);
	int views = 0;
	for (const XmlElement view : flow.Children("view")) views += view.Name() == "view";
	CHECK(views == 2);
	CHECK((*flow.Child("view"))["key"] == "A&B");
	CHECK(flow.Child("view")->Text() == "text");
	CHECK(flow.Child("action")->Where() == "flow.xml:5: ");
	CHECK(!flow.Child("none"));
}

TEST_CASE("Broken documents are errors that name the place")
{
	std::string deep;
	for (int i = 0; i < 300000; ++i) deep += "<a>";
	for (int i = 0; i < 300000; ++i) deep += "</a>";
	const std::pair<std::string, const char*> cases[] = {
		{"<a>\n<b></a>", "x:2"}, {"", "x:1: No document element"}, {"<!-- -->", "x:1: No document element"}, {"<a \xFF='1'/>", "x: this is no text"}, {std::string("<a>\0</a>", 8), "x: this is no text"},
		{"<a>\n<b c='1' d='2' c='1'/></a>", "x:2: b has c twice"}, {deep, "x:1: elements are nested too deeply"},
	};
	for (const auto& [text, message] : cases) CHECK_THROWS_WITH_AS(XmlDocument(text, "x"), doctest::Contains(message), XmlError);
	CHECK(XmlDocument(std::string("\xFF\xFE<\0a\0/\0>\0", 10)).Root().Name() == "a");
}

TEST_CASE("Addresses are resolved against the one they stand in")
{
	const Uri base("http://a/b/c/d;p?q");
	const std::pair<std::string_view, std::string_view> cases[] = {
		{"g", "http://a/b/c/g"}, {"./g/", "http://a/b/c/g/"}, {"/g", "http://a/g"}, {"//g", "http://g"}, {"?y", "http://a/b/c/d;p?y"}, {"", "http://a/b/c/d;p?q"},
		{"#s", "http://a/b/c/d;p?q#s"}, {"..", "http://a/b/"}, {"../../../g", "http://a/g"}, {"g/./h/../i", "http://a/b/c/g/i"}, {"mailto:x@y", "mailto:x@y"}, {".", "http://a/b/c/"},
	};
	for (const auto& [reference, address] : cases) CHECK(base.Resolve(reference).Text() == address);

	CHECK(Uri("HTTPS://me:secret@Play.Example:80/x").Host() == "play.example");
	CHECK(Uri("x?a=1%202&b&=3&c=").Parameters() == std::vector<std::pair<std::string, std::string>>{{"a", "1 2"}, {"b", ""}, {"c", ""}});
	CHECK(EscapeUri("a b/\u00e9~") == "a%20b%2F%C3%A9~");
	CHECK(UnescapeUri("%C3%a9%2%zz%") == "\u00e9%2%zz%");
}
