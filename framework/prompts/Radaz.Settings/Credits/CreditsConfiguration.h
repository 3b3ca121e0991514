#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace Radaz::Settings::Credits
{

// A group of people or things, in groups of its own where there are many.
struct CreditsNode
{
	std::string Name;
	std::vector<CreditsNode> Children;
	std::vector<std::string> Entries;

	FIELDS(Name, Children, Entries)
};

// Who made the app: {"Credits": [{"Name": "Letters", "Entries": ["Quicksand"]}]}. The text has a line for each name, and an empty one
// before each group.
class CreditsConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	std::string Content;

	std::string Key() const override { return "Credits"; }
	static void Parse(std::string& text, const std::vector<CreditsNode>& nodes);

protected:
	void LoadFromJsonFile(const JsonFile& document) override;
};

}
