/*
 * Builds an action from a key and a view, or from its element in the flow document. Parameters go
 * through AddParameter, which keeps the first value of a key and logs a second one.
 */
#include "ActionNode.h"
#include "XmlAttributeCollectionExtensions.h"
#include <engine/core/Log.h>

namespace Radaz::Flow
{

void ReadParameters(const XmlElement& element, const std::function<void(std::string_view key, const std::string& value)>& add)
{
	for (const XmlElement parameter : element.Children("parameter"))
		if (const std::string_view key = parameter["key"]; !key.empty()) add(key, parameter.Text());
}

// The action's own key goes in before any parameter of the document, so a parameter named ACTION
// can't replace it.
ActionNode::ActionNode(const std::string& key, std::string view) : Key(key), View(std::move(view)) { AddParameter(ActionParam, Key); }

ActionNode::ActionNode(const XmlElement& element) : ActionNode(std::string(element["key"]), std::string(element["view"]))
{
	using Attributes = Extensions::XmlAttributeCollectionExtensions;
	Attributes::ReadInto(Loading, element, "loading");
	Attributes::ReadInto(Reload, element, "reload");
	Attributes::ReadInto(Popup, element, "popup");
	Attributes::ReadInto(Reposition, element, "reposition");
	Attributes::ReadInto(Overlay, element, "overlay");
	Attributes::ReadInto(Queue, element, "queue");
	Attributes::ReadInto(UnstackAllPopup, element, "unstackAllPopup");
	Attributes::ReadInto(UnstackPreviousPopup, element, "unstackPreviousPopup");
	// These values arrive as std::string, even where the text is a number, and must be read as
	// such.
	ReadParameters(element, [this](std::string_view key, const std::string& value) { AddParameter(key, value); });
}

void ActionNode::AddParameter(std::string_view key, const std::any& value)
{
	if (!Parameters.Add(key, value)) Log::Info(fmt::format("A parameter with the key {} already exists in the action {}", key, Key));
}

std::any ActionNode::GetParameter(std::string_view key) const { return Parameters.Find(key); }

}
