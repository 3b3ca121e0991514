/*
 * Keeps the country and currency of the store's account, and the source that reports them, in one
 * state that all static methods share. Refresh() asks the source, brings its codes into one form
 * and raises the event when the pair differs from the stored one. Formatting goes to the source,
 * too; the default one borrows the locale that the app speaks.
 */
#include "StoreLocalization.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/core/PerRun.h>
#include <engine/files/NumberText.h>

namespace Radaz::Purchasing::Localization
{

using Radaz::Localization::Services::ILocalizationService;

namespace
{

struct State
{
	std::shared_ptr<ILocalizationInterop> interop = std::make_shared<DefaultLocalizationInterop>();
	StoreLocale locale{DefaultLocalizationInterop::UnknownCountryCode, DefaultLocalizationInterop::UnknownCurrencyCode};
	Event<const StoreLocale&> localeChanged;
};

PerRun<State> s_State;

// "cad" becomes "CAD" and an empty code the unknown one, so a store that changes only its spelling
// doesn't count as a change.
std::string CodeOr(const std::string& code, const char* unknown) { return code.empty() ? unknown : ToUpper(code); }

}

std::string DefaultLocalizationInterop::FormatCurrencyString(double value) const
{
	const auto* service = Core::CoreServices::Get<ILocalizationService>();
	// A service that has no locale yet is treated like none: the number is written without asking
	// it.
	return service && service->Locale() ? service->FormatCurrency(*service->Locale(), value) : NumberText(value, "N2");
}

std::shared_ptr<ILocalizationInterop>& StoreLocalization::Interop() { return s_State->interop; }
const StoreLocale& StoreLocalization::Locale() { return s_State->locale; }
void StoreLocalization::SetLocale(StoreLocale locale) { s_State->locale = std::move(locale); }
Event<const StoreLocale&>& StoreLocalization::LocaleChanged() { return s_State->localeChanged; }

void StoreLocalization::Refresh()
{
	const StoreLocale now{CodeOr(Interop()->GetCountryCode(), DefaultLocalizationInterop::UnknownCountryCode),
		CodeOr(Interop()->GetCurrencyCode(), DefaultLocalizationInterop::UnknownCurrencyCode)};
	if (now == s_State->locale) return;
	// Stored before the event goes out, so that a listener that calls Locale() reads the new pair.
	s_State->locale = now;
	LocaleChanged()(s_State->locale);
}

std::string StoreLocalization::FormatCurrencyString(double value) { return Interop()->FormatCurrencyString(value); }

}
