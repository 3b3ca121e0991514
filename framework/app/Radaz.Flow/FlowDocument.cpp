/*
 * Reads the flow documents into two maps, actions and views by their keys, and the depths into
 * values shared by the whole flow. Load merges its documents so that the first definition of a key
 * stays, while LoadOverrides lets the later one win and so has to run after it.
 */
#include "FlowManager.h"
#include "XmlAttributeCollectionExtensions.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/core/Resources.h>
#include <engine/files/Unicode.h>

namespace Radaz::Flow
{

using Debugging::Devorla;

namespace { constexpr std::string_view DefaultPath = "XML/Flow"; }

// One document, or all in a folder of that name, and then the app's own if it lies elsewhere. A broken one leaves none:
// half a flow would strand the player somewhere.
FlowManager::FlowManagerXMLData FlowManager::Load(const std::string& path)
{
	try
	{
		std::vector<TextAsset*> documents = Resources::LoadAllTexts(DefaultPath);
		if (TextAsset* single = Resources::Load<TextAsset>(DefaultPath)) documents.insert(documents.begin(), single);
		if (path != DefaultPath) documents.push_back(&Resources::Need<TextAsset>(path));

		FlowManagerXMLData loaded;
		for (const TextAsset* text : documents)
		{
			using Attributes = Extensions::XmlAttributeCollectionExtensions;
			const XmlDocument document(text->text, text->Path());
			Attributes::ReadInto(*s_clearActionQueue, document.Root(), "clearActionQueue");
			Attributes::ReadInto(*s_loadingDepth, document.Root(), "loadingDepth");
			Attributes::ReadInto(*s_overlayDepth, document.Root(), "overlayDepth");
			Attributes::ReadInto(*s_overlayOffset, document.Root(), "overlayOffset");
			Attributes::ReadInto(*s_popupDepth, document.Root(), "popupDepth");
			Attributes::ReadInto(*s_popupDepthOffset, document.Root(), "popupDepthOffset");
			for (const XmlElement element : document.Root().Children("action"))
			{
				const auto action = std::make_shared<ActionNode>(element);
				// A key that is there already is not overwritten: the single document comes before
				// those of the folder, and these before the app's own.
				if (!loaded.FlowActions.emplace(action->Key, action).second)
					Devorla::Log(ScriptName, "An action with the key " + action->Key + " already exists in the FlowManager");
			}
			ProcessXmlViewNodes(document, loaded.Views);
		}
		return loaded;
	}
	catch (const std::exception& error)
	{
		Log::Exception(error, ScriptName);
		// The caller sees empty maps instead of an exception, and FlowInitializer takes a flow
		// without views as a failed start.
		return {};
	}
}

void FlowManager::LoadOverrides(const std::string& path, ViewNodes& views, ActionNodes& actions)
{
	const TextAsset* text = Resources::Load<TextAsset>(path);
	if (!text || text->text.empty()) return;
	const XmlDocument document(text->text, path);
	for (const XmlElement element : document.Root().Children("action"))
	{
		const auto action = std::make_shared<ActionNode>(element);
		// The whole action is replaced. Nothing of the earlier one is carried over, so an override
		// has to repeat the attributes it wants to keep.
		actions.insert_or_assign(action->Key, action);
	}
	// Read into a map of their own first, since ProcessXmlViewNodes would keep the views that are
	// there already.
	ViewNodes replacing;
	ProcessXmlViewNodes(document, replacing);
	for (auto& [key, node] : replacing) views.insert_or_assign(key, node);
}

void FlowManager::ProcessXmlViewNodes(const XmlDocument& document, ViewNodes& loadedViews)
{
	for (const XmlElement element : document.Root().Children("view"))
	{
		// No view may have an empty key: looking up "" has to find nothing, as it stands for no
		// view and for the way back.
		if (element["key"].empty()) continue;
		const auto node = std::make_shared<ViewNode>(element);
		if (!loadedViews.emplace(node->Key, node).second) Devorla::LogWarning(ScriptName, "A view with the key " + node->Key + " already exists");
	}
}

std::optional<std::string> FlowManager::GetViewKeyForSceneName(const ViewNodes& nodes, std::string_view name)
{
	for (const auto& [key, node] : nodes) if (IsSameInAnyCase(node->Name, name)) return key; // as scenes' files are found
	return {};
}

}
