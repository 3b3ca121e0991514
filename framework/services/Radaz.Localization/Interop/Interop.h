/*
 * Separates the localization service from the platform: it asks for the device's language and for
 * amounts of money through an interface.
 */
#pragma once
#include "../Locales/Locale.h"

namespace Radaz::Localization::Interop
{

// What the platform knows about languages.
class IInterop
{
public:
	virtual ~IInterop() = default;
	// None when the call fails or its answer doesn't begin with a known language.
	virtual std::optional<Locales::Locale> CurrentLocale() const = 0; // the device's
	virtual std::string FormatCurrency(const Locales::Locale& locale, double value) const = 0; // "$1,234.50", "1 234,50 €"
};

class AndroidInterop : public IInterop
{
public:
	std::optional<Locales::Locale> CurrentLocale() const override;
	std::string FormatCurrency(const Locales::Locale& locale, double value) const override;
};

}
