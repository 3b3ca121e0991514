#pragma once
#include "DynamicConfiguration.h"

namespace Radaz::Configurations
{

namespace Filtering { class IFilter; }

// A configuration whose document may hold other values for some players, days or devices:
//
//     {"Speed": 1, "Filters": {"DateTimeFilter": {"Priority": 5, "Content": [
//         {"StartTime": "12/24/2026 00:00:00", "EndTime": "12/27/2026 00:00:00", "Overrides": {"Speed": 2}}]}}}
//
// Each override replaces a whole member of the document; the filter with the higher priority wins. Radaz.Configurations/
// Filtering/ has all filters. What a filter has replaced stays so until the next document.
class FilterableConfiguration : public DynamicConfiguration
{
public:
	FilterableConfiguration();
	~FilterableConfiguration() override;

	virtual void ReloadOverrides(); // something that filters look at has changed
	void SetOverrides(const JsonTable& overrides); // from a filter; they join those that are there

protected:
	void OnEnable() override;
	void OnDisable() override;
	void Preprocess(JsonFile& document) override;
	virtual void ApplyOverrides(JsonFile& document, const JsonTable& overrides);

private:
	void ProcessFilters(const JsonFile& document);

	Callback<> m_OnFilterStatus; // has no owner, as in DynamicConfiguration
	JsonTable m_Overrides;
	std::vector<std::unique_ptr<Filtering::IFilter>> m_Filters; // of the document in force: some wait for a change
};

// Has all documents filtered anew. Whoever owns a state that filters look at says when it has changed.
class FilterStatusHandler
{
public:
	static void RegisterCallback(const Callback<>& callback); // held once
	static void DeregisterCallback(const Callback<>& callback);
	static void UpdateFilterStatuses();
};

}
