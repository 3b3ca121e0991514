#pragma once
#include <engine/core/Event.h>
#include <memory>
#include <string>

namespace Radaz::Purchasing::Localization
{

// What the app store says about the player's account.
class ILocalizationInterop
{
public:
	virtual ~ILocalizationInterop() = default;
	virtual std::string GetCountryCode() const = 0;
	virtual std::string GetCurrencyCode() const = 0;
	virtual std::string FormatCurrencyString(double value) const = 0;
};

// Knows no store.
class DefaultLocalizationInterop : public ILocalizationInterop
{
public:
	static constexpr const char* UnknownCountryCode = "XX";
	static constexpr const char* UnknownCurrencyCode = "XXX";

	std::string GetCountryCode() const override { return UnknownCountryCode; }
	std::string GetCurrencyCode() const override { return UnknownCurrencyCode; }
	std::string FormatCurrencyString(double value) const override; // as in the language that the app speaks
};

struct StoreLocale
{
	std::string CountryCode;  // "CA", ISO 3166
	std::string CurrencyCode; // "CAD", ISO 4217

	bool operator==(const StoreLocale&) const = default;
};

// The country and currency of the store's account, which need not be those of the language.
class StoreLocalization
{
public:
	static const StoreLocale& Locale();
	static void SetLocale(StoreLocale locale); // until the store says otherwise; nobody is told
	static Event<const StoreLocale&>& LocaleChanged();

	template <class T> static void Initialize() { Interop() = std::make_shared<T>(); }
	static void Refresh(); // asks the store again
	static std::string FormatCurrencyString(double value);

private:
	static std::shared_ptr<ILocalizationInterop>& Interop();
};

}
