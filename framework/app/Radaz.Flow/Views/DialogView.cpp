/*
 * Fills a dialog's text objects from its parameters. OnWake empties them first, because SetText
 * leaves an object alone when its text is empty: without that, a text nobody hands over would show
 * whatever the scene holds there.
 */
#include "DialogView.h"
#include <Radaz.Localization/IO/LineBreaks.h>
#include <Radaz.Localization/Services/ILocalizationService.h>

namespace Radaz::Flow::Views
{

REGISTER(DialogView)

void DialogView::OnWake()
{
	View::OnWake();
	for (TextMesh* text : {Title.Get(), Message.Get(), SingleMessage.Get(), YesButton.Get(), NoButton.Get()}) if (text) text->text.clear();
}

void DialogView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	const std::string title = GetText(parameters, "TITLE"), message = GetText(parameters, "MESSAGE");
	// Equal means that both are there or neither is, and each goes to its own place. Otherwise one
	// of them is empty, so title + message is simply the other.
	if (title.empty() == message.empty())
	{
		SetText(Title, title);
		SetText(Message, message);
	}
	else SetText(SingleMessage, title + message);
	SetText(YesButton, GetText(parameters, "YES_BUTTON"));
	SetText(NoButton, GetText(parameters, "NO_BUTTON"));
}

std::string DialogView::GetText(const SharedParameters& parameters, ParameterKey<std::string> key) const
{
	if (!parameters->Has(key)) return ""; // nor when it is something else
	constexpr ParameterKey<bool> IsLocalized = "IS_LOCALIZED";
	const bool isLocalized = parameters->Has(IsLocalized) && parameters->Get(IsLocalized); // a text doesn't count
	const std::string text = Localization::IO::WithLineBreaks(parameters->Get(key));
	// The line breaks are already converted here, so the lookup gets the converted text as its
	// key.
	return !text.empty() && isLocalized ? Localization::Services::ILocalizationService::TextOf(text, text) : text;
}

void DialogView::SetText(TextMesh* textObject, const std::string& text)
{
	if (textObject && !text.empty()) textObject->text = text;
}

}
