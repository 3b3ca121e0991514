/*
 * Makes about a megabyte of JSON and of XML and times how fast they are read, and for JSON also
 * written, with RapidJSON on the same text as the measure. The limit of four times RapidJSON
 * refers to its own lines, printed just after.
 */
#include "Measure.h"
#include <engine/files/Json.h>
#include <engine/files/Xml.h>
#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

// How fast documents are read and written, beside a library that is known for its speed.
namespace
{

std::string Document(size_t size)
{
	std::string text = "{\"levels\":[";
	for (int i = 0; text.size() < size; ++i)
		text += "{\"name\":\"Level " + std::to_string(i) + " of the reef\", \"speed\":" + std::to_string(i * 0.37) + ", \"gates\":[" + std::to_string(i) + ", 12, 250.5], \"isOpen\":true, \"hint\":\"caf\\u00e9\"}, ";
	// Cuts off the comma and space after the last record before closing the list. That needs at
	// least one record, so size must be above the 11 characters of the opening.
	return text.substr(0, text.size() - 2) + "]}";
}

std::string XmlText(size_t size)
{
	std::string text = "<scene>\n";
	for (int i = 0; text.size() < size; ++i) text += "\t<object name=\"Gate " + std::to_string(i) + "\" position=\"12 250.5 -2\"><Gate m_Speed=\"3\"/></object>\n";
	return text + "</scene>";
}

}

int main()
{
	const std::string text = Document(1 << 20);
	const JsonValue value = JsonValue::Read(text);
	rapidjson::Document other;
	other.Parse(text.c_str());

	// What is read is thrown away inside the timed call, on both sides, so freeing it counts too.
	const double read = Median(Times(41, [&] { JsonValue::Read(text); }));
	const double otherRead = Median(Times(41, [&] { rapidjson::Document document; document.Parse(text.c_str(), text.size()); }));
	const double write = Median(Times(41, [&] { value.Write(); }));
	const double otherWrite = Median(Times(41, [&]
	{
		rapidjson::StringBuffer buffer;
		rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
		other.Accept(writer);
	}));
	Print("read 1 MB of JSON", read, "ms", "4 x RapidJSON");
	Print("write 1 MB of JSON", write, "ms", "4 x RapidJSON");
	Print("RapidJSON: read", otherRead, "ms");
	Print("RapidJSON: write", otherWrite, "ms");

	const std::string xml = XmlText(1 << 20);
	Print("read 1 MB of XML", Median(Times(41, [&] { XmlDocument document(xml); })), "ms");
}
