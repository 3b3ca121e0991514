#pragma once
#include "SettingsSection.h"
#include <Radaz.Localization/Locales/Locale.h>
#include <Radaz.UI/VUIButton.h>
#include <Radaz.UI/VUITextContent.h>

// The rows that open a text, and the one that clears everything.
namespace Radaz::Settings::Views::Sections
{

// Its text is handed over as the row opens: few players read it.
class TextSection : public SettingsSection
{
protected:
	void OnWake() override;
	void SetContent(std::string text) { m_Content = std::move(text); }
	void OnOpenStarted();
	Radaz::UI::VUITextContent& Display() const { return *_contentDisplay; }

private:
	Ref<Radaz::UI::VUITextContent> _contentDisplay;
	std::optional<std::string> m_Content; // none: it has been handed over

	FIELDS(_contentDisplay)
};

// Questions and answers in the player's language.
class HowToPlaySection : public TextSection
{
public:
	static std::string ToString(const Help::HelpConfiguration::Questions& questions);

protected:
	void Initialize(SettingsConfiguration& configuration) override { SetContent(ToString(configuration.GetHowToPlay())); }
	void RegisterDelegates() override;
	void UnregisterDelegates() override;
	void OnFrame() override;

private:
	void OnLocaleUpdated(const Localization::Locales::Locale&);
	void RequestConstraintsUpdate() { m_IsConstraintsUpdateRequested = true; }

	bool m_IsConstraintsUpdateRequested = false; // the row is as high as its text, once that has found its lines

	FIELDS()
};

class CreditsSection : public TextSection
{
protected:
	void Initialize(SettingsConfiguration& configuration) override { SetContent(configuration.GetCredits()); }

	FIELDS()
};

// Is there only in an app that can begin all over: see ResetHandler.
class ResetSection : public SettingsSection
{
public:
	bool IsSectionEnabled() const override { return SettingsSection::IsSectionEnabled() && SettingsConfiguration::ResetHandler(); }

protected:
	void RegisterDelegates() override;
	void UnregisterDelegates() override;

private:
	void OnReset(Radaz::UI::Interfaces::IVUIButton&);

	Ref<Radaz::UI::VUIButton> _resetButton; // none: the row itself

	FIELDS(_resetButton)
};

}
