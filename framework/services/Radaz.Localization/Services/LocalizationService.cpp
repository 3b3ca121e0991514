/*
 * Decides which language the app speaks and holds the texts for it. Refresh picks a locale from
 * the player's choice, the device and the default; SetLocale settles on a supported one, loads its
 * texts and announces it. All fallbacks are merged at that moment, so GetText is a single lookup.
 * The static functions at the top find the service for callers that don't hold it.
 */
#include "LocalizationService.h"
#include "../Configurations/LocalizedUrl.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Saving/Cloud/CloudStorage.h>
#include <engine/core/PerRun.h>

namespace Radaz::Localization
{

using Debugging::Devorla;

// An empty list means that the font replaces every other. A text without a font gets it as well.
bool Assets::LocalizedFont::Replaces(const Engine::Font* font) const
{
	return ReplacedFonts.empty() || !font || std::find(ReplacedFonts.begin(), ReplacedFonts.end(), font) != ReplacedFonts.end();
}

// Asks for the locale at each call, so the key follows a change of language; it is empty while
// there is no locale.
std::string Configurations::LocalizedUrl::GetKey() const
{
	const auto* service = Core::CoreServices::Get<Services::ILocalizationService>();
	return service && service->Locale() ? service->Locale()->ID() : "";
}

namespace Services
{

namespace
{

constexpr const char* Tag = "Localization";

}

Event<const Locales::Locale&>& ILocalizationService::LocaleUpdated()
{
	static PerRun<Event<const Locales::Locale&>> s_LocaleUpdated;
	return *s_LocaleUpdated;
}

std::string ILocalizationService::CurrentLocaleID()
{
	const auto* service = Core::CoreServices::Get<ILocalizationService>();
	return service && service->Locale() ? service->Locale()->ID() : "en";
}

std::string ILocalizationService::TextOf(std::string_view key, std::string_view defaultValue)
{
	const auto* service = Core::CoreServices::Get<ILocalizationService>();
	return service ? service->GetText(key, defaultValue) : std::string(defaultValue);
}

LocalizationService::LocalizationService(const std::vector<Assets::LocalizedFont>& fonts) : m_Platform(std::make_unique<Interop::AndroidInterop>())
{
	m_Processors.push_back(std::make_unique<Processors::SegmentationProcessor>());
	// XML comes before JSON on purpose: LoadContent lets later providers overwrite earlier ones,
	// so the JSON text wins for the same key.
	m_ContentProviders.push_back(std::make_unique<IO::XmlContentProvider>());
	m_ContentProviders.push_back(std::make_unique<IO::JsonContentProvider>());
	for (const Assets::LocalizedFont& font : fonts)
		for (const std::string& id : font.Locales) if (const auto locale = Locales::Locale::Parse(id)) m_Fonts.Set(*locale, font);
	m_Configuration = Radaz::Configurations::DynamicConfiguration::Create<Configurations::LocalizationConfiguration>();
	// Connected before Load, so that an update during the first load is heard too.
	m_Configuration->Updated.Add(this, &LocalizationService::OnConfigurationUpdated);
	m_Configuration->Load();
	if (auto* cloud = Core::CoreServices::Get<Saving::Cloud::ICloudSaving>()) cloud->ReadComplete.Add(this, [this] { Refresh(true); }); // chosen on another device
}

// The first candidate with a supported locale among its fallbacks wins; if none has one,
// everything stays as it is. With no preference and a device in "fr-CA", an app that has only "fr"
// as its fallback takes "fr".
void LocalizationService::Refresh(bool setPreferredLocale)
{
	const auto preferred = m_UserPreferences.PreferredLocale();
	for (const auto& candidate : {preferred, SystemLocale(), DefaultLocale()})
	{
		const auto supported = candidate ? GetSupportedLocale(*candidate) : std::nullopt;
		if (!supported) continue;
		// Stores the result only when the player has no preference yet. One that isn't supported
		// at the moment is kept, not overwritten.
		if (!preferred && setPreferredLocale) SetPreferredLocale(supported);
		SetLocale(*supported);
		return;
	}
}

std::optional<Locales::Locale> LocalizationService::GetSupportedLocale(const Locales::Locale& locale) const
{
	for (const Locales::Locale& each : GetFallbacks(locale)) if (m_Configuration->IsSupported(each)) return each;
	return {};
}

// Setting the current locale again isn't skipped: the texts are reloaded and announced, which is
// how changed texts reach the listeners.
void LocalizationService::SetLocale(const Locales::Locale& locale)
{
	const auto supported = GetSupportedLocale(locale);
	if (!supported)
	{
		Devorla::LogErrorFormat(Tag, "Locale unsupported: \"{0}\". Fallback cannot be determined.", locale.ID());
		return;
	}
	if (supported->ID() != locale.ID()) Devorla::LogWarningFormat(Tag, "Locale unsupported: \"{0}\". Using fallback: \"{1}\".", locale.ID(), supported->ID());
	// Texts first, then the locale, then the event: listeners must find both new. If loading
	// throws, both are still the old ones.
	m_Content = LoadContent(*supported);
	m_Locale = supported;
	Devorla::LogFormat(Tag, "Locale set: \"{0}\".", m_Locale->ID());
	LocaleUpdated()(*m_Locale);
}

// Starts with the farthest fallback and lets nearer ones overwrite it. With the chain "pt-BR",
// "pt", "en", a key that only "en" has stays English, and one that all have ends up as "pt-BR".
IO::Strings LocalizationService::LoadContent(const Locales::Locale& locale) const
{
	IO::Strings content;
	const auto add = [&](auto&& strings) { for (const auto& [key, text] : strings) content.insert_or_assign(key, text); };
	const auto chain = GetFallbacks(locale);
	for (auto each = chain.rbegin(); each != chain.rend(); ++each)
	{
		for (const auto& provider : m_ContentProviders) add(provider->GetStrings(*each));
		// Overrides beat the files of their own locale only: one for "en" still loses to a "pt-BR"
		// file, which is added later.
		if (const auto* overrides = m_Configuration->GetOverrides(*each)) add(*overrides);
	}
	for (const auto& processor : m_Processors)
		if (processor->IsSupported(locale)) for (auto& [key, text] : content) text = processor->Process(std::move(text));
	return content;
}

const Assets::LocalizedFont* LocalizationService::GetFont(const Locales::Locale& locale, const Font* font) const
{
	// A font that doesn't replace this one doesn't end the search; a farther fallback may have one
	// that does.
	for (const Locales::Locale& each : GetFallbacks(locale))
		if (const auto* found = m_Fonts.Get(each); found && found->Replaces(font)) return found;
	return nullptr;
}

std::string LocalizationService::GetText(std::string_view key, std::string_view defaultValue) const
{
	// A key with an empty text counts as found. The default is used only when no locale of the
	// chain has the key.
	const auto found = m_Content.find(key);
	return found == m_Content.end() ? std::string(defaultValue) : found->second;
}

}

}
