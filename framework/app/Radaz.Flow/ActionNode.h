#pragma once
#include <engine/core/Parameters.h>
#include <engine/files/Xml.h>
#include <functional>
#include <string>

namespace Radaz::Flow
{

// A way from one view to another, as the flow document describes it.
class ActionNode
{
public:
	static constexpr ParameterKey<std::string> ActionParam{"ACTION"}; // under which views are told the action's key
	static constexpr ParameterKey<std::string> FromParam{"FROM"};     // and that of the view before

	std::string Key;
	std::string View;                  // where it leads; empty: back to what lies below the top view
	bool Loading = false;              // behind the loading screen; the old view is gone before the new one loads
	bool Reload = false;               // from anew, when the target is on top already
	bool Popup = false;                // the target lies on the current view instead of replacing all
	bool Reposition = true;            // the target is moved to its depth
	bool Overlay = true;               // of a popup: what lies behind it is darkened
	bool Queue = false;                // kept for later while the flow is busy
	bool UnstackAllPopup = false;      // all views above the lowest one go
	bool UnstackPreviousPopup = false; // the top view goes before the target comes
	Engine::Parameters Parameters;     // that it hands to the target, its key first

	ActionNode(const std::string& key, std::string view);
	explicit ActionNode(const XmlElement& element);

	void AddParameter(std::string_view key, const std::any& value); // the first one of a key stays
	std::any GetParameter(std::string_view key) const;              // empty when there is none
};

// The <parameter key="..."> children of a node; those without a key are skipped.
void ReadParameters(const XmlElement& element, const std::function<void(std::string_view key, const std::string& value)>& add);

}
