/*
 * Checks the app's real flow document, once as FlowManager loads it and once as plain XML. The
 * first pass follows names from actions to views and scenes, and the second catches misspelt
 * elements and attributes.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <set>

using namespace Radaz::Flow;

TEST_CASE("Every view of the flow document has its scene, and every action leads to a view")
{
	TestRun run;
	const auto [views, actions] = FlowManager::Load("XML/Flow");
	// A document that fails to load gives empty maps, and the loops below would then pass without
	// checking anything.
	REQUIRE(views.size() > 40);
	const auto leadsSomewhere = [&](const ActionNode& action) { return action.View.empty() || views.contains(action.View); };
	for (const auto& [key, action] : actions) CHECK_MESSAGE(leadsSomewhere(*action), key);
	for (const auto& [key, view] : views)
	{
		CAPTURE(key);
		CHECK((Scenes::Exists(view->Name) || view->Name == "RidazEdizoCollection")); // no way leads there
		// A default action may be defined for the whole flow or only inside the view, so both
		// places are searched.
		CHECK((view->DefaultAction.empty() || actions.contains(view->DefaultAction) || view->GetAction(view->DefaultAction)));
		for (const auto& [local, action] : view->Actions) CHECK_MESSAGE(leadsSomewhere(*action), local);
	}
}

TEST_CASE("The flow document has no misspelt words")
{
	const std::map<std::string_view, std::set<std::string_view>> known{
		{"action", {"key", "view", "loading", "reload", "popup", "reposition", "overlay", "queue", "unstackAllPopup", "unstackPreviousPopup"}},
		{"view", {"key", "name", "defaultAction", "contextName", "exitsOnBack", "overlayOffset", "trackTelemetry", "clearActionQueue"}},
		{"parameter", {"key"}}};
	const XmlDocument document = XmlDocument::FromFile(AssetFiles::Find("XML/Flow", {".xml"}));
	const std::function<void(const XmlElement&)> check = [&](const XmlElement& element)
	{
		CAPTURE(element.Where());
		// This has to stop the test at an unknown element, as known.at would throw for it in the
		// next line.
		REQUIRE(known.contains(element.Name()));
		for (const auto& [name, value] : element.Attributes()) CHECK_MESSAGE(known.at(element.Name()).contains(name), name);
		for (const XmlElement child : element.Children()) check(child);
	};
	for (const XmlElement element : document.Root().Children()) check(element);
}
