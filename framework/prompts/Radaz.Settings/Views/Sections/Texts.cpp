/*
 * Fills the expandable text rows when they start to open, and connects the reset row to its
 * handler. A text waits in m_Content, is handed to the display once and then dropped, so opening
 * the row again without a new text sets nothing.
 */
#include "Texts.h"
#include <Radaz.Localization/Services/ILocalizationService.h>

namespace Radaz::Settings::Views::Sections
{

REGISTER(HowToPlaySection)
REGISTER(CreditsSection)
REGISTER(ResetSection)

using Localization::Services::ILocalizationService;
using Radaz::UI::VUIText;

void TextSection::OnWake()
{
	SettingsSection::OnWake();
	Expandable()->OpenStarted.Add(this, &TextSection::OnOpenStarted);
}

void TextSection::OnOpenStarted()
{
	if (m_Content && _contentDisplay) _contentDisplay->SetContent(*m_Content);
	m_Content.reset();
}

std::string HowToPlaySection::ToString(const Help::HelpConfiguration::Questions& questions)
{
	std::string text;
	for (const auto& [questionKey, answerKey] : questions)
	{
		const std::string question = VUIText::GetLocalizedText(questionKey, ""), answer = VUIText::GetLocalizedText(answerKey, "");
		if (!question.empty() && !answer.empty())
		{
			// Each line of a question gets its own pair of tags, so none spans a line break:
			// "A\nB" becomes "<b>A</b>\n<b>B</b>\n". Here begin goes from 0 to 2 to 4, which is
			// past the size of 3 and ends the loop.
			for (size_t begin = 0; begin <= question.size();)
			{
				const size_t end = std::min(question.find('\n', begin), question.size());
				text += "<b>" + question.substr(begin, end - begin) + "</b>\n";
				begin = end + 1;
			}
			text += answer + "\n";
		}
		text += "\n";
	}
	// Drops the empty lines at both ends; a text of nothing but line breaks becomes empty.
	const size_t begin = text.find_first_not_of('\n');
	return begin == text.npos ? "" : text.substr(begin, text.find_last_not_of('\n') + 1 - begin);
}

void HowToPlaySection::RegisterDelegates()
{
	Display().LayoutCompleted.Add(this, &HowToPlaySection::RequestConstraintsUpdate);
	ILocalizationService::LocaleUpdated().Add(this, &HowToPlaySection::OnLocaleUpdated);
}

void HowToPlaySection::UnregisterDelegates()
{
	Display().LayoutCompleted.Remove(this, &HowToPlaySection::RequestConstraintsUpdate);
	ILocalizationService::LocaleUpdated().Remove(this, &HowToPlaySection::OnLocaleUpdated);
}

void HowToPlaySection::OnFrame()
{
	// The request is cleared as it is read, so several layouts before one frame cause a single
	// update, and a request made while the row isn't open is dropped.
	if (std::exchange(m_IsConstraintsUpdateRequested, false) && Expandable()->IsOpen()) Expandable()->UpdateConstraints();
}

void HowToPlaySection::OnLocaleUpdated(const Localization::Locales::Locale&)
{
	if (!Configuration()) return;
	// ToString puts translated texts into its result, so a new language needs the whole text built
	// again.
	Initialize(*Configuration());
	if (Expandable()->IsClosed()) return; // it will get the text when it opens
	OnOpenStarted();
}

void ResetSection::RegisterDelegates()
{
	// A button that is already assigned is kept. UnregisterDelegates relies on this having run
	// first.
	if (!_resetButton) _resetButton = Get<Radaz::UI::VUIButton>();
	_resetButton->Released.Add(this, &ResetSection::OnReset);
}

void ResetSection::UnregisterDelegates() { _resetButton->Released.Remove(this, &ResetSection::OnReset); }
void ResetSection::OnReset(Radaz::UI::Interfaces::IVUIButton&) { if (const auto handler = SettingsConfiguration::ResetHandler()) handler->ShowConfirmationPrompt(); }

}
