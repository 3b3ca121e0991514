#pragma once
#include <engine/files/NumberText.h>
#include <engine/files/Xml.h>

namespace Radaz::Flow::Extensions
{

// Attributes of a flow document. One that is missing or can't be read is false or 0, and the answer is false.
class XmlAttributeCollectionExtensions
{
public:
	static bool TryParseBool(const XmlElement& self, std::string_view name, bool& result)
	{
		const auto value = ReadBool(self[name]);
		result = value.value_or(false);
		return value.has_value();
	}
	static bool TryParseFloat(const XmlElement& self, std::string_view name, float& result)
	{
		const auto value = ReadNumber(self[name]);
		result = float(value.value_or(0));
		return value.has_value();
	}

	// The same for what keeps its default then.
	static void ReadInto(bool& value, const XmlElement& self, std::string_view name) { if (bool read; TryParseBool(self, name, read)) value = read; }
	static void ReadInto(float& value, const XmlElement& self, std::string_view name) { if (float read; TryParseFloat(self, name, read)) value = read; }
};

}
