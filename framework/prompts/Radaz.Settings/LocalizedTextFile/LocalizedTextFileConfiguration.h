#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <map>

namespace Radaz::Settings::LocalizedTextFile
{

// A text for grown-ups to read, whole in each language: {"en": {"Content": ["a line", "the next"]}, "fr": ...}. Those who read
// another language get the English one.
class LocalizedTextFileConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	virtual std::string TitleLocalizationKey() const = 0;
	std::string Title() const;
	std::string Text() const { return GetLocalizedContent(); }
	std::string GetLocalizedContent() const;

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	static std::string Parse(const JsonTable& language);

	std::map<std::string, std::string> _content; // by locale
};

class UserAgreementConfiguration : public LocalizedTextFileConfiguration
{
public:
	std::string Key() const override { return "UserAgreement"; }
	std::string TitleLocalizationKey() const override { return "SETTINGS_USER_AGREEMENT_BUTTON"; }
};

class PrivacyPolicyConfiguration : public LocalizedTextFileConfiguration
{
public:
	std::string Key() const override { return "PrivacyPolicy"; }
	std::string TitleLocalizationKey() const override { return "SETTINGS_PRIVACY_POLICY_BUTTON"; }
};

class HelpAndFaqConfiguration : public LocalizedTextFileConfiguration
{
public:
	std::string Key() const override { return "HelpAndFaq"; }
	std::string TitleLocalizationKey() const override { return "SETTINGS_HELP_BUTTON"; }
};

}
