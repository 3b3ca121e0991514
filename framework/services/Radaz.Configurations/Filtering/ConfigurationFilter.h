#pragma once
#include "../FilterableConfiguration.h"
#include <Radaz.Authentication/Services/IAuthenticationService.h>
#include <engine/core/Class.h>

namespace Radaz::Configurations::Filtering
{

// Decides which overrides of a document hold. Documents name filters by their class.
class IFilter
{
public:
	virtual ~IFilter() = default;
	virtual void Process(FilterableConfiguration& configuration, const std::vector<JsonValue>& entries) = 0;
};

// Each entry has what the filter asks for, and "Overrides": the members that it replaces when the answer is yes. Of two
// entries that hold, the later one wins.
class ConfigurationFilter : public Object, public IFilter
{
public:
	void Process(FilterableConfiguration& configuration, const std::vector<JsonValue>& entries) override;

protected:
	virtual bool AreRequirementsMet(const JsonTable& content) = 0;
};

// "StartTime" and "EndTime", in UTC as "12/24/2026 18:00:00"; either may be missing.
class DateTimeFilter : public ConfigurationFilter
{
protected:
	bool AreRequirementsMet(const JsonTable& content) override;
};

// Holds on the maker's own test devices.
class InternalDeviceFilter : public ConfigurationFilter
{
public:
	void Process(FilterableConfiguration& configuration, const std::vector<JsonValue>& entries) override;

protected:
	bool AreRequirementsMet(const JsonTable& content) override;

private:
	void OnUpdated(Authentication::Services::IAuthenticationService& service);

	Ref<FilterableConfiguration> m_Configuration;
	bool m_PreviousInternalDeviceState = false;
};

// "AnyOSVersion": a list; "GreaterThan", "GreaterThanOrEqual", "LessThan", "LessThanOrEqual": all that are there must hold.
class OSVersionFilter : public ConfigurationFilter
{
protected:
	bool AreRequirementsMet(const JsonTable& content) override;
};

// "Countries", and "Regions" to narrow them down; "*" stands for all.
class RegionFilter : public ConfigurationFilter
{
protected:
	bool AreRequirementsMet(const JsonTable& content) override;
};

// "AnyKeyValuePairs" and "AllKeyValuePairs": lists of {"Key": "Coins", "ValueType": "Int", "ExpectedValue": 5}.
class SaveManagerFilter : public ConfigurationFilter
{
public:
	enum class EValueTypes { Int, Float, Bool, String };

protected:
	bool AreRequirementsMet(const JsonTable& content) override;

private:
	static bool IsValid(const JsonValue& test);
};

}
