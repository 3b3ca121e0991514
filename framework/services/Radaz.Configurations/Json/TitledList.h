#pragma once
#include <engine/files/Json.h>

namespace Radaz::Configurations::Json
{

// A list with a name, as documents write it: {"Name": "First", "Entries": [1, 2]}.
struct TitledList
{
	std::string Name;
	std::vector<JsonValue> Entries;

	TitledList(std::string name, std::vector<JsonValue> entries) : Name(std::move(name)), Entries(std::move(entries)) {}
	explicit TitledList(const JsonTable& table)
	{
		if (const JsonValue* name = table.Find("Name")) Name = name->Text();
		if (const JsonValue* entries = table.Find("Entries")) Entries = entries->List();
	}
};

}
