/*
 * Turns a screen's XML element into its description and answers lookups by key. The constructor
 * reads the attributes first and then passes the parameters and action children through
 * AddParameter and AddAction, so entries from the document and entries added by code meet the same
 * check for duplicates. A duplicate is only logged, and loading goes on.
 */
#include "ViewNode.h"
#include "XmlAttributeCollectionExtensions.h"
#include <engine/core/Log.h>

namespace Radaz::Flow
{

ViewNode::ViewNode(std::string key, std::string name) : Key(std::move(key)), Name(std::move(name)) {}
ViewNode::~ViewNode() = default;
std::any ViewNode::GetParameter(std::string_view key) const { return Parameters.Find(key); }

ViewNode::ViewNode(const XmlElement& element)
	: Key(element["key"]), Name(element["name"]), DefaultAction(element["defaultAction"]), ContextName(element["contextName"])
{
	using Attributes = Extensions::XmlAttributeCollectionExtensions;
	Attributes::ReadInto(ExitsOnBack, element, "exitsOnBack");
	// The optional holds its default 1 by now, so it may be dereferenced. An attribute that is
	// missing or unreadable leaves that 1.
	Attributes::ReadInto(*OverlayOffset, element, "overlayOffset");
	Attributes::ReadInto(TrackTelemetry, element, "trackTelemetry");
	Attributes::ReadInto(ClearActionQueue, element, "clearActionQueue");
	ReadParameters(element, [this](std::string_view key, const std::string& value) { AddParameter(key, value); });
	for (const XmlElement action : element.Children("action")) AddAction(std::make_shared<ActionNode>(action));
}

void ViewNode::AddParameter(std::string_view key, const std::any& value)
{
	if (!Parameters.Add(key, value)) Log::Info(fmt::format("A parameter with the key {} already exists in the view {}", key, Key));
}

// The action must not be null, because its key is read at once.
void ViewNode::AddAction(std::shared_ptr<const ActionNode> action)
{
	if (!Actions.emplace(action->Key, action).second)
		Log::Info(fmt::format("An action with the key {} already exists in the view {}", action->Key, Key));
}

std::shared_ptr<const ActionNode> ViewNode::GetAction(std::string_view key) const
{
	const auto found = Actions.find(key);
	return found == Actions.end() ? nullptr : found->second;
}

}
