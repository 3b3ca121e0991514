/*
 * Holds what the settings screen offers: switches, hidden sections, addresses and texts. The
 * switches and addresses are filled from the settings' own document, while the texts stay in
 * separate documents whose getters read them at each call and give an empty result until they are
 * loaded. Two static members let the app supply a reset handler and hide further sections,
 * independently of the document. Objects on the screen receive the configuration through
 * ISettingsConfigurable.
 */
#pragma once
#include "../Credits/CreditsConfiguration.h"
#include "../Help/HelpConfiguration.h"
#include "../LocalizedTextFile/LocalizedTextFileConfiguration.h"
#include "ResetHandler.h"

namespace Radaz::Settings::Configurations
{

// A new value needs its own case in SettingsConfiguration::GetUrl, or it yields an empty address
// as None does.
enum class SettingsUrlType { None, Radaz, Facebook, MoreApps, MoreFaq, PrivacyPolicy, UserAgreement, Youtube };

// The badge of a rating board.
struct ExternalLogo
{
	// These values stand when the document has no badge entry: it is shown and can be tapped, but
	// with an empty Url the tap opens no page.
	bool Show = true, CanTap = true;
	std::string Url; // where a tap leads
	bool UseAgeGate = false;

	FIELDS(Show, CanTap, Url, UseAgeGate)
};

// What the settings screen offers, and where its links lead: assets/Configs/Settings.json. All ask SettingsInitializer for it.
//
//     {"DisabledSections": ["RATE_THIS_APP"], "ShouldUseAgeGate": false, "PrivacyPolicyUrl": {"DEFAULT": "https://..."}}
//
// With it come the texts that the screen shows, each a document of its own.
class SettingsConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	struct SectionIds
	{
		// Ids are compared as whole strings, with case: disabling "SOCIAL" alone still leaves
		// IsSectionEnabled true for "SOCIAL_FACEBOOK".
		static constexpr const char *Advertisements = "ADVERTISEMENTS", *DeactivateSuggestedApps = "SUGGESTED_APPS", *Audio = "AUDIO", *AudioMusic = "AUDIO_MUSIC",
			*AudioVoiceovers = "AUDIO_VOICEOVERS", *Credits = "CREDITS", *HelpAndFaq = "HELP_AND_FAQ", *HowToPlay = "HOW_TO_PLAY", *Language = "LANGUAGE", *MoreRadaz = "MORE_RADAZ",
			*PrivacyPolicy = "PRIVACY_POLICY", *RateThisApp = "RATE_THIS_APP", *Reset = "RESET", *SocialNetworking = "SOCIAL_NETWORKING", *Social = "SOCIAL",
			*SocialFacebook = "SOCIAL_FACEBOOK", *SocialWebsite = "SOCIAL_WEBSITE", *SocialYoutube = "SOCIAL_YOUTUBE", *UserAgreement = "USER_AGREEMENT", *Version = "VERSION";
	};

	static std::shared_ptr<Configurations::ResetHandler>& ResetHandler(); // none: players can't begin all over
	static std::set<std::string>& CustomDisabledSectionIds();            // hidden whatever the document says

	ExternalLogo ESRBLogo;
	bool ShouldUseAgeGate = true; // before the screen opens
	bool ShowESRB = true;
	bool ShowSuggestedAppsToggle = false;
	bool CanToggleAdvertisement = false;

	std::string Key() const override { return "Settings"; }
	using FilterableConfiguration::Load;
	// The using declaration above keeps the other overloads of the base class visible, which this
	// one would hide by its name.
	void Load() override;

	// One of the two sets is enough to hide a section. A row without an id can't be hidden this
	// way.
	bool IsSectionEnabled(const std::string& id) const { return id.empty() || (!_disabledSectionIds.contains(id) && !CustomDisabledSectionIds().contains(id)); }
	std::string GetUrl(SettingsUrlType type) const; // empty when there is none
	std::string GetMoreFaqUrl() const { return _helpConfiguration ? _helpConfiguration->HelpAndFaqUrl() : ""; }

	std::string GetCredits() const { return _creditsConfiguration ? _creditsConfiguration->Content : ""; }
	Help::HelpConfiguration::Questions GetHowToPlay() const { return _helpConfiguration ? _helpConfiguration->HowToPlay() : Help::HelpConfiguration::Questions(); }
	std::string GetPrivacyPolicyTitle() const { return _privacyPolicyConfiguration ? _privacyPolicyConfiguration->Title() : ""; }
	std::string GetPrivacyPolicy() const { return _privacyPolicyConfiguration ? _privacyPolicyConfiguration->Text() : ""; }
	std::string GetUserAgreementTitle() const { return _userAgreementConfiguration ? _userAgreementConfiguration->Title() : ""; }
	std::string GetUserAgreement() const { return _userAgreementConfiguration ? _userAgreementConfiguration->Text() : ""; }
	std::string GetHelpAndFaqTitle() const { return _helpAndFaqConfiguration ? _helpAndFaqConfiguration->Title() : ""; }
	// The address follows the text directly, with nothing put between them; without an address the
	// text stands alone.
	std::string GetHelpAndFaq() const { return _helpAndFaqConfiguration ? _helpAndFaqConfiguration->Text() + GetMoreFaqUrl() : ""; }

	const std::string& AgeGateFlowAction() const { return _ageGateFlowAction; }
	const std::string& HomeButtonFlowAction() const { return _homeButtonFlowAction; }
	void SetHomeButtonFlowAction(std::string action) { _homeButtonFlowAction = std::move(action); }
	const std::vector<Ref<SceneObject>>& CustomButtons() const { return _customButtons; }

protected:
	void OnDisable() override;
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	// Defined in the source file, so it can only be instantiated from there.
	template <class T> void LoadText(Ref<T>& document);
	void SetUserPreferenceKeys() const;
	void LoadLegalSettings(const JsonTable& values);
	void LoadMoreRadazSettings(const JsonTable& values);
	// Listeners of the settings' event get the text document that changed, not this configuration.
	void OnTextUpdated(DynamicConfiguration& text) { InvokeUpdatedEvent(text); }

	std::string _ageGateFlowAction = "GO_TO_AGE_GATE", _homeButtonFlowAction = "CLOSE";
	Radaz::Configurations::Json::PlatformSpecificUrl _moreAppsUrl, _radazUrl;
	std::string _facebookUrl, _youtubeUrl;
	Localization::Configurations::LocalizedUrl _privacyPolicyUrl, _userAgreementUrl;
	// Load copies these names to UserPreferences. Renaming one leaves the value saved under the
	// old name unread, so the player's switch falls back to its default.
	std::string _mobileDataPreferenceKey = "MobileDataEnabled", _musicPreferenceKey = "MusicEnabled", _soundEffectsPreferenceKey = "SoundEffectsEnabled",
		_voiceoversPreferenceKey = "VoiceoversEnabled";
	std::vector<Ref<SceneObject>> _customButtons; // further rows: "Row03Shop" becomes the fourth
	Ref<Credits::CreditsConfiguration> _creditsConfiguration;
	Ref<Help::HelpConfiguration> _helpConfiguration;
	Ref<LocalizedTextFile::PrivacyPolicyConfiguration> _privacyPolicyConfiguration;
	Ref<LocalizedTextFile::UserAgreementConfiguration> _userAgreementConfiguration;
	Ref<LocalizedTextFile::HelpAndFaqConfiguration> _helpAndFaqConfiguration;
	std::set<std::string> _disabledSectionIds;

	// The addresses, the section ids and the public switches are not listed, since
	// LoadFromJsonFile fills them key by key.
	FIELDS(_ageGateFlowAction, _homeButtonFlowAction, _mobileDataPreferenceKey, _musicPreferenceKey, _soundEffectsPreferenceKey, _voiceoversPreferenceKey, _customButtons)
};

// What on the settings screen wants to know it.
class ISettingsConfigurable
{
public:
	virtual ~ISettingsConfigurable() = default;
	// Implementations have to cope with null; AgeGateButtonEffect then keeps the configuration it
	// has.
	virtual void SetConfiguration(SettingsConfiguration* configuration) = 0;
};

}
