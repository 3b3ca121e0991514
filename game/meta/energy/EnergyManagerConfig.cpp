/*
 * Turns the ticket settings of a JSON document into values the rest can calculate with. Each load
 * starts from a freshly made default object, so a key that is missing falls back to its default
 * and not to what an earlier load left. Durations arrive as texts and pass through ReadDuration.
 */
#include "EnergyManagerConfig.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/core/EnumNames.h>
#include <engine/core/Log.h>
#include <engine/files/NumberText.h>

namespace RadazTrovapark::Energy
{

REGISTER(EnergyManagerConfig)

using Radaz::Extensions::IDictionaryExtensions;

// "1.12:30" has its dot before the colon, so days is 1 and the parts are 12 and 30: 36 and a half
// hours. Hours end at 23, so a whole day is "1.00:00"; seconds have no upper limit.
std::optional<std::chrono::seconds> ReadDuration(std::string_view text)
{
	int days = 0;
	if (const size_t dot = text.find('.'); dot < text.find(':'))
	{
		const auto read = ReadInt(text.substr(0, dot));
		if (!read) return {};
		days = *read;
		text.remove_prefix(dot + 1);
	}
	std::vector<int> parts;
	// The last part leaves end at npos, which stops the loop.
	for (size_t end = 0; end != text.npos; text.remove_prefix(end == text.npos ? 0 : end + 1))
	{
		end = text.find(':');
		const auto read = ReadInt(text.substr(0, end));
		if (!read || *read < 0) return {};
		parts.push_back(*read);
	}
	if (parts.size() < 2 || parts.size() > 3 || parts[0] > 23 || parts[1] > 59) return {};
	return std::chrono::days(days) + std::chrono::hours(parts[0]) + std::chrono::minutes(parts[1]) + std::chrono::seconds(parts.size() > 2 ? parts[2] : 0);
}

// What can't be read stays as it is usual.
void EnergyManagerConfig::LoadFromJsonFile(const JsonFile& document)
{
	const EnergyManagerConfig usual;
	const auto read = [&](const char* key, auto usualValue) { return IDictionaryExtensions::GetValue(document.Values(), key, usualValue); };
	const auto readDuration = [&](const char* key, std::chrono::seconds usualValue)
	{
		const std::string text = read(key, std::string());
		const auto duration = ReadDuration(text);
		if (!duration && !text.empty()) Log::Warning(fmt::format("{} is no duration: {}", key, text), "Tix");
		return duration.value_or(usualValue);
	};
	HighScoreRefund = read("HighScoreRefund", usual.HighScoreRefund);
	InfiniteEnergy = read("InfiniteEnergy", usual.InfiniteEnergy);
	MaximumEnergy = std::max(read("MaximumEnergy", usual.MaximumEnergy), 0);
	RechargeValue = read("RechargeValue", usual.RechargeValue);
	DefaultGameCost = read("DefaultGameCost", usual.DefaultGameCost);
	FreePlaysPerActivity = read("FreePlaysPerActivity", usual.FreePlaysPerActivity);
	RechargeScheme = EnumValue<eRechargeScheme>(read("RechargeScheme", std::string())).value_or(usual.RechargeScheme);
	// ContinuousRecharcheScheme divides by the period, so it must not be zero.
	RechargePeriod = std::max(readDuration("RechargePeriod", usual.RechargePeriod), std::chrono::seconds(1));
	RechargeTimeOfDay = readDuration("RechargeTimeOfDay", usual.RechargeTimeOfDay);
}

}
