/*
 * Lets the filters named in a document replace some of its members before the fields are read.
 * Preprocess collects overrides by running each filter, from the lowest priority to the highest,
 * and ApplyOverrides writes them into the document itself. Filters answer through SetOverrides,
 * where a later value replaces an earlier one of the same name. FilterStatusHandler starts the
 * same work again for the document in force.
 */
#include "FilterableConfiguration.h"
#include "Filtering/ConfigurationFilter.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/core/PerRun.h>

namespace Radaz::Configurations
{

using Debugging::Devorla;
using Radaz::Extensions::IDictionaryExtensions;
using Filtering::IFilter;

namespace
{

constexpr const char* FilterTag = "FilterableConfiguration";
constexpr const char* FiltersKey = "Filters";

PerRun<Event<>> s_FilterStatusCallbacks;

struct NamedFilter
{
	std::string name;
	JsonValue content;
};

// From the lowest priority to the highest. Of two with the same, the later one comes first.
std::map<int, NamedFilter> InOrder(const JsonTable& filters, const std::string& document)
{
	std::map<int, NamedFilter> ordered;
	for (const auto& [name, filter] : filters)
	{
		if (name.empty() || filter.IsNone()) continue;
		if (!filter.IsTable())
			Devorla::LogWarningFormat(FilterTag, "Old format of filter detected for JSON: {0}. This may still work but filter priorities or content "
				"could be wrong when dealing with multiple filters.", document);
		// With priorities 5 and 5 the second filter moves to 4, or to 3 if 4 is taken. It is then
		// processed earlier, so the first one wins.
		int priority = IDictionaryExtensions::GetValue(filter.Table(), "Priority", 0);
		while (ordered.contains(priority)) --priority;
		// In the old format the filter's value is itself the content.
		ordered[priority] = {name, filter.IsTable() ? filter["Content"] : filter};
	}
	return ordered;
}

std::unique_ptr<IFilter> MakeFilter(const std::string& name)
{
	const std::string fullName = "Radaz.Configurations.Filtering." + name;
	const Class* type = Class::Find(fullName);
	// The name comes from a document, so the class must be an IFilter before an object of it is
	// made.
	std::unique_ptr<Object> made = type && type->make && type->Is(Class::Of<IFilter>()) ? type->make() : nullptr;
	auto* filter = dynamic_cast<IFilter*>(made.get());
	if (!filter) return nullptr;
	// Given up only after the cast has succeeded; until then made destroys the object on return.
	made.release();
	return std::unique_ptr<IFilter>(filter);
}

}

FilterableConfiguration::FilterableConfiguration() = default;
FilterableConfiguration::~FilterableConfiguration() = default;

void FilterableConfiguration::OnEnable()
{
	DynamicConfiguration::OnEnable();
	m_OnFilterStatus = [this] { ReloadOverrides(); };
	FilterStatusHandler::RegisterCallback(m_OnFilterStatus);
}

void FilterableConfiguration::OnDisable()
{
	DynamicConfiguration::OnDisable();
	FilterStatusHandler::DeregisterCallback(m_OnFilterStatus);
}

// Goes past Reload, so the fields are read anew but Updated isn't raised.
void FilterableConfiguration::ReloadOverrides() { if (Configuration()) Preprocess(*Configuration()); }

void FilterableConfiguration::SetOverrides(const JsonTable& overrides)
{
	for (const auto& [name, value] : overrides) m_Overrides[name] = value;
}

void FilterableConfiguration::Preprocess(JsonFile& document)
{
	// Otherwise the overrides of a filter that no longer applies would be written again.
	m_Overrides.Clear();
	ProcessFilters(document);
	ApplyOverrides(document, m_Overrides);
}

void FilterableConfiguration::ApplyOverrides(JsonFile& document, const JsonTable& overrides)
{
	for (const auto& [name, value] : overrides) document.Values()[name] = value;
	// Called even without overrides. For a document that differs from the one in force, Take reads
	// the fields once more.
	LoadFromJsonFile(document);
}

void FilterableConfiguration::ProcessFilters(const JsonFile& document)
{
	const JsonValue* filters = document.Values().Find(FiltersKey);
	std::vector<std::unique_ptr<IFilter>> used;
	if (filters)
		for (const auto& [priority, each] : InOrder(filters->Table(), document.FileKey()))
		{
			if (!each.content.IsList()) continue;
			if (auto filter = MakeFilter(each.name))
			{
				filter->Process(*this, each.content.List());
				// Kept beyond this method, because a filter such as InternalDeviceFilter waits for
				// an event after Process.
				used.push_back(std::move(filter));
			}
			else Devorla::LogErrorFormat(FilterTag, "The Filter Type '{0}' could not be found. This filter was requested by the json file '{1}'. You might "
				"have a spelling mistake in the filter name or an out of date module.", each.name, document.FileKey());
		}
	m_Filters = std::move(used);
}

void FilterStatusHandler::RegisterCallback(const Callback<>& callback)
{
	// Removed first, so that registering the same callback twice doesn't run it twice.
	DeregisterCallback(callback);
	s_FilterStatusCallbacks->Add(callback);
}

void FilterStatusHandler::DeregisterCallback(const Callback<>& callback) { s_FilterStatusCallbacks->Remove(callback); }
void FilterStatusHandler::UpdateFilterStatuses() { (*s_FilterStatusCallbacks)(); }

}
