/*
 * Flattens the nested credits of a JSON document into one plain text, parents before their
 * children.
 */
#include "CreditsConfiguration.h"
#include <engine/core/JsonMapper.h>

namespace Radaz::Settings::Credits
{

void CreditsConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonValue* credits = document.Values().Find("Credits");
	if (!credits || !credits->IsList()) return;
	const auto nodes = FromJson<std::vector<CreditsNode>>(*credits);
	// Cleared only after the conversion, so a missing list keeps the earlier text.
	Content.clear();
	Parse(Content, nodes);
}

void CreditsConfiguration::Parse(std::string& text, const std::vector<CreditsNode>& nodes)
{
	for (const CreditsNode& node : nodes)
	{
		// "Art" with the entry "Icons" and no children gives "Art\nIcons\n\n".
		if (!node.Name.empty()) text += node.Name + (node.Children.empty() ? "\n" : "\n\n");
		for (const std::string& entry : node.Entries) text += entry + "\n";
		Parse(text, node.Children);
		text += "\n";
	}
}

}
