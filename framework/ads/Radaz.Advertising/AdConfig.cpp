/*
 * Turns the entries of an ad service's document into AdEntry values and back, and checks their
 * conditions against saved values. Both directions walk the fields that FIELDS lists, and the
 * ReadField overloads choose the conversion by the field's type. AdExtensions::AdType later reads
 * the type's text as an enum value.
 */
#include "AdConfig.h"
#include "Debugging/AdvertisementConsole.h"
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Types/Conversion.h>
#include <Radaz.Types/Errors.h>
#include <engine/core/JsonMapper.h>

namespace Radaz::Advertising
{

using Debugging::AdvertisementConsole;

namespace
{

void ReadField(std::string& field, const JsonValue& value) { field = value.Text(); }
void ReadField(JsonTable& field, const JsonValue& value) { field = value.Table(); }
void ReadField(bool& field, const JsonValue& value) { field = Types::ConvertTo<bool>(value).value_or(field); }
void ReadField(int& field, const JsonValue& value)
{
	// A number is rounded and a text converted; a text that is no number keeps the old value, and
	// an empty value sets 0.
	const auto number = value.IsNumber() ? RoundToInt(value.NumberOr(0)) : Types::ConvertTo<int>(value);
	field = value.IsNone() ? 0 : number.value_or(field);
}

// The save manager doesn't tell the type of what it holds.
bool IsSavedAs(const std::string& key, const JsonValue& expected)
{
	auto& saved = Saving::SaveManager::Instance();
	if (!saved.ContainsKey(key)) return false;
	// The fallback is the opposite of the expected value, so a load that ends in it can't pass for
	// a match.
	if (expected.IsBool()) return saved.Load(key, !expected.BoolOr(false)) == expected.BoolOr(false);
	if (!expected.Text().empty() && saved.Load(key, "") == expected.Text()) return true;
	const auto number = expected.IsNumber() ? expected.NumberOr(0) : ReadNumber(expected.Text());
	// A required "3" also matches a saved 3 or 3.0.
	return number && (saved.Load(key, std::numeric_limits<int>::min()) == *number || saved.Load(key, std::numeric_limits<float>::lowest()) == float(*number));
}

}

AdConfig::AdEntry AdConfig::AdEntry::FromHashtable(const JsonValue& table)
{
	AdEntry entry;
	if (!table.IsTable()) AdvertisementConsole::LogMessage(AdvertisementConsole::eLevel::WARNING, "An entry is no table");
	ForEachField(entry, [&](std::string_view name, auto& field) { if (const JsonValue* value = table.Table().Find(name)) ReadField(field, *value); });
	if (EnumValue<AdType>(entry.Type)) return entry;
	AdvertisementConsole::LogMessage(AdvertisementConsole::eLevel::WARNING, fmt::format("There are no ads of the type \"{}\"", entry.Type));
	// The name of None still converts, so AdExtensions::AdType doesn't throw later for this entry.
	entry.Type = EnumName(AdType::None);
	entry.Enabled = false;
	return entry;
}

JsonTable AdConfig::AdEntry::ToHashtable() const
{
	JsonTable table;
	ForEachField(*this, [&](std::string_view name, const auto& field) { table[name] = field; });
	// EntryPoint isn't among the FIELDS, so the loop misses it.
	table["EntryPoint"] = EntryPoint;
	return table;
}

bool AdConfig::AdEntry::CheckRequiredKeys() const
{
	// An entry without required keys passes.
	return std::all_of(RequiredKeys.begin(), RequiredKeys.end(), [](const JsonMember& key) { return IsSavedAs(key.name, key.value); });
}

}

Radaz::Advertising::AdConfig::AdType AdExtensions::AdType(const Radaz::Advertising::AdConfig::AdEntry& entry)
{
	const auto type = Engine::EnumValue<Radaz::Advertising::AdConfig::AdType>(entry.Type);
	if (!type) throw Radaz::ArgumentError("There are no ads of the type \"" + entry.Type + "\"", "entry");
	return *type;
}
