#pragma once
#include "ActionNode.h"
#include <map>
#include <optional>

namespace Radaz::Flow
{

// A screen, as the flow document describes it.
class ViewNode
{
public:
	std::string Key;
	std::string Name;                       // of its scene, and of the object in it that carries the View
	std::string DefaultAction;              // what the back key does
	std::string ContextName;                // for the telemetry
	bool ExitsOnBack = false;               // the back key asks whether to leave the app
	std::optional<float> OverlayOffset = 1; // how far behind it, as a popup, the dark overlay lies
	bool TrackTelemetry = true;
	bool ClearActionQueue = false;          // nothing that was queued before is done once it is shown
	Engine::Parameters Parameters;          // that it is always handed
	std::map<std::string, std::shared_ptr<const ActionNode>, std::less<>> Actions; // that exist only while it is on top

	ViewNode(std::string key, std::string name);
	explicit ViewNode(const XmlElement& element);
	~ViewNode();

	void AddParameter(std::string_view key, const std::any& value); // the first one of a key stays, and so for actions
	std::any GetParameter(std::string_view key) const;
	void AddAction(std::shared_ptr<const ActionNode> action);
	std::shared_ptr<const ActionNode> GetAction(std::string_view key) const; // none when there is none
};

}
