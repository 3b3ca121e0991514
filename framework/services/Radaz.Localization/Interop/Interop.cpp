/*
 * Answers the device's language and writes amounts of money, by way of a plugin class.
 * AndroidInterop calls static methods by class and method name, and LocalizationPlugin offers
 * methods under the same names, which work from environment variables and a table of currencies.
 */
#include "Interop.h"
#include <cstdlib>
#include <engine/core/Log.h>
#include <engine/device/Plugins.h>
#include <engine/files/NumberText.h>

namespace Radaz::Localization::Interop
{

namespace
{

constexpr const char* ClassName = "com.radaz.localization.Localization";

// "pt_BR.UTF-8" as "pt-BR"
std::string LanguageOfTheSystem()
{
	// The first variable that isn't empty decides, in the usual order of precedence: LC_ALL goes
	// before LANG.
	for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
		if (const char* value = std::getenv(name); value && *value)
		{
			std::string tag = value;
			// Cuts off the encoding or the variant. Without either, find_first_of gives npos, and
			// the minimum keeps the whole length.
			tag.resize(std::min(tag.find_first_of(".@"), tag.size()));
			std::replace(tag.begin(), tag.end(), '_', '-');
			return tag;
		}
	return {};
}

struct Money
{
	std::string_view locale, format, groups, point;
};

constexpr Money Currencies[] = {
	{"fr", "{0}\u202F€", "\u202F", ","}, {"es", "{0}\u202F€", ".", ","}, {"es-419", "${0}", ",", "."}, {"pt", "{0}\u202F€", ".", ","},
	{"pt-BR", "R$\u202F{0}", ".", ","}, {"zh", "¥{0}", ",", "."}, {"en-GB", "£{0}", ",", "."}, {"en", "${0}", ",", "."}};

// Looks for the exact locale and then drops one part after the other from its end: "fr-CA" isn't
// in the table, so "fr" is used. When nothing is left to drop, the plain number is returned
// without a currency.
std::string MoneyText(std::string_view locale, double value)
{
	const Money* money = std::find_if(std::begin(Currencies), std::end(Currencies), [&](const Money& each) { return each.locale == locale; });
	if (money == std::end(Currencies))
	{
		const size_t dash = locale.rfind('-');
		return dash == locale.npos ? NumberText(value, "N2") : MoneyText(locale.substr(0, dash), value);
	}
	std::string number;
	// NumberText groups with "," and has "." as its point; both are exchanged in one pass, so that
	// neither is replaced twice. For "pt-BR", -1234.5 goes from "1,234.50" to "1.234,50", and the
	// minus then comes before "R$".
	for (const char each : NumberText(std::abs(value), "N2"))
		number += each == ',' ? money->groups : each == '.' ? money->point : std::string_view(&each, 1);
	return (value < 0 ? "-" : "") + FormatText(money->format, number);
}

class LocalizationPlugin : public Plugin
{
public:
	LocalizationPlugin()
	{
		Method("getLocaleID", [](const PluginArguments&) { return LanguageOfTheSystem(); });
		Method("formatCurrency", [](const PluginArguments& arguments)
		{
			// any_cast needs the exact types, a std::string and a double, in the order in which
			// FormatCurrency passes them.
			return MoneyText(std::any_cast<std::string>(arguments.at(0)), std::any_cast<double>(arguments.at(1)));
		});
	}
};

const PluginClass<LocalizationPlugin> s_Class(ClassName);

}

std::optional<Locales::Locale> AndroidInterop::CurrentLocale() const
{
	// Old codes that Java used for Indonesian, Hebrew and Yiddish: "iw-IL" becomes "he-IL" before
	// Parse looks the language up.
	constexpr std::pair<std::string_view, std::string_view> Legacy[] = {{"in-", "id-"}, {"iw-", "he-"}, {"ji-", "yi-"}};
	std::string id;
	if (!Log::Guard(nullptr, [&] { id = Plugins::CallStatic<std::string>(ClassName, "getLocaleID"); })) return {}; // then it is the app's first language
	for (const auto& [old, now] : Legacy) if (id.starts_with(old)) id.replace(0, old.size(), now);
	return Locales::Locale::Parse(id);
}

// There is no guard as in CurrentLocale, so an exception from the call reaches the caller.
std::string AndroidInterop::FormatCurrency(const Locales::Locale& locale, double value) const
{
	return Plugins::CallStatic<std::string>(ClassName, "formatCurrency", {locale.ID(), value});
}

}
