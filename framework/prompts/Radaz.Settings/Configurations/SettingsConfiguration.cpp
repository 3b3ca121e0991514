/*
 * Fills the settings from a JSON document and looks after the text documents that belong to them.
 * Load runs the base class first, then loads the five texts and hands the preference keys to
 * UserPreferences. An update of a text is raised as an update of the settings, until OnDisable
 * removes the subscriptions.
 */
#include "SettingsConfiguration.h"
#include "UserPreferences.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/core/JsonMapper.h>
#include <engine/core/Log.h>

namespace Radaz::Settings::Configurations
{

REGISTER(SettingsConfiguration)

using Extensions::IDictionaryExtensions;

namespace
{

void LoadUrls(Radaz::Configurations::Json::UrlMap& urls, const JsonTable& values, std::string_view key)
{
	// A missing key, or a value that is no table, leaves the addresses as they were.
	if (const JsonValue* found = values.Find(key); found && found->IsTable()) urls.Load(found->Table());
}

}

std::shared_ptr<ResetHandler>& SettingsConfiguration::ResetHandler()
{
	static PerRun<std::shared_ptr<Configurations::ResetHandler>> s_Handler;
	return *s_Handler;
}

std::set<std::string>& SettingsConfiguration::CustomDisabledSectionIds()
{
	static PerRun<std::set<std::string>> s_Ids;
	return *s_Ids;
}

void SettingsConfiguration::Load()
{
	FilterableConfiguration::Load();
	LoadText(_creditsConfiguration);
	LoadText(_helpConfiguration);
	LoadText(_privacyPolicyConfiguration);
	LoadText(_userAgreementConfiguration);
	LoadText(_helpAndFaqConfiguration);
	// Until this runs, the four keys in UserPreferences are empty: its switches then answer with
	// their defaults, and saving one only logs an error.
	SetUserPreferenceKeys();
}

// Whoever shows the texts hears of a new one by the settings' own event.
template <class T> void SettingsConfiguration::LoadText(Ref<T>& document)
{
	// A document that is already held is just loaded again. Subscribing once more would announce
	// each of its updates twice.
	if (document) return document->Load();
	document = DynamicConfiguration::Loaded<T>();
	document->Updated.Add(this, &SettingsConfiguration::OnTextUpdated);
}

void SettingsConfiguration::OnDisable()
{
	for (DynamicConfiguration* text : std::initializer_list<DynamicConfiguration*>{_creditsConfiguration, _helpConfiguration, _privacyPolicyConfiguration, _userAgreementConfiguration, _helpAndFaqConfiguration})
		if (text) text->Updated.RemoveAllOf(this);
	FilterableConfiguration::OnDisable();
}

void SettingsConfiguration::SetUserPreferenceKeys() const
{
	UserPreferences::MobileDataEnabledKey() = _mobileDataPreferenceKey;
	UserPreferences::MusicEnabledKey() = _musicPreferenceKey;
	UserPreferences::SoundEffectsEnabledKey() = _soundEffectsPreferenceKey;
	UserPreferences::VoiceoversEnabledKey() = _voiceoversPreferenceKey;
}

void SettingsConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	LoadLegalSettings(values);
	LoadMoreRadazSettings(values);
	// These four fall back to fixed defaults, not to their current values: a document that no
	// longer names ShouldUseAgeGate turns the gate on again.
	ShouldUseAgeGate = IDictionaryExtensions::GetValue(values, "ShouldUseAgeGate", true);
	ShowESRB = IDictionaryExtensions::GetValue(values, "ShowESRB", true);
	ShowSuggestedAppsToggle = IDictionaryExtensions::GetValue(values, "ShowSuggestedAppsToggle", false);
	CanToggleAdvertisement = IDictionaryExtensions::GetValue(values, "CanToggleAdvertisement", false);
	UserPreferences::ShowSuggestedAppsToggle() = ShowSuggestedAppsToggle;

	const JsonValue* logo = values.Find("ESRB"); // a text that holds a document
	// Reset first, so that a document without the entry, or with one that can't be parsed, doesn't
	// keep the badge of an earlier load.
	ESRBLogo = {};
	if (logo && logo->IsText()) Log::Guard(this, [&] { ESRBLogo = FromJson<ExternalLogo>(JsonValue::Read(logo->Text())); });
	// Cleared even if the new document has no list, which enables its former sections again.
	// CustomDisabledSectionIds is not touched.
	_disabledSectionIds.clear();
	if (const JsonValue* ids = values.Find("DisabledSections")) for (const JsonValue& id : ids->List()) _disabledSectionIds.insert(id.Text());
}

void SettingsConfiguration::LoadLegalSettings(const JsonTable& values)
{
	LoadUrls(_privacyPolicyUrl, values, "PrivacyPolicyUrl");
	LoadUrls(_userAgreementUrl, values, "UserAgreementUrl");
}

void SettingsConfiguration::LoadMoreRadazSettings(const JsonTable& values)
{
	LoadUrls(_radazUrl, values, "RadazUrl");
	// The current value serves as the default, so a document without this key keeps the earlier
	// address.
	_facebookUrl = IDictionaryExtensions::GetValue(values, "FacebookUrl", _facebookUrl);
	_youtubeUrl = IDictionaryExtensions::GetValue(values, "YoutubeUrl", _youtubeUrl);
	LoadUrls(_moreAppsUrl, values, "MoreAppsUrl");
}

std::string SettingsConfiguration::GetUrl(SettingsUrlType type) const
{
	switch (type)
	{
		case SettingsUrlType::Radaz: return _radazUrl.Url();
		case SettingsUrlType::Facebook: return _facebookUrl;
		case SettingsUrlType::MoreApps: return _moreAppsUrl.Url();
		case SettingsUrlType::MoreFaq: return GetMoreFaqUrl();
		case SettingsUrlType::PrivacyPolicy: return _privacyPolicyUrl.Url();
		case SettingsUrlType::UserAgreement: return _userAgreementUrl.Url();
		case SettingsUrlType::Youtube: return _youtubeUrl;
		case SettingsUrlType::None: break;
	}
	return {};
}

}
