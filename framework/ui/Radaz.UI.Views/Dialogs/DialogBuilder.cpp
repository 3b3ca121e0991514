/*
 * Turns the fields of a builder into the parameters that DialogPromptView reads, and triggers the
 * flow action that opens it. Events, further buttons and content are handed over as shared
 * pointers, so they outlast the builder.
 */
#include "DialogBuilder.h"
#include "DialogPromptView.h"
#include <Radaz.Flow/FlowManager.h>

namespace Radaz::UI::Views::Dialogs
{

using Flow::FlowManager;

void DialogBuilder::AddButton(const std::string& text, Callback<> action)
{
	// The first button of a text stays; a second one with that text is dropped, as is one without
	// a text or an action.
	const bool isThere = std::any_of(m_Buttons->begin(), m_Buttons->end(), [&](const auto& button) { return button.first == text; });
	if (!text.empty() && action && !isThere) m_Buttons->emplace_back(text, std::move(action));
}

void DialogBuilder::AddContent(RectTransform* content)
{
	if (!content) return;
	content->Owner().SetActive(false); // until it has its place
	m_Content->emplace_back(content);
}

void DialogBuilder::ShowDialog() const
{
	// Without a flow, or with an empty FlowAction, nothing is shown and nobody is told.
	if (!FlowManager::IsInstanceNull() && !FlowAction.empty()) FlowManager::Instance().TriggerAction(FlowAction, CreateFlowParameters());
}

SharedParameters DialogBuilder::CreateFlowParameters() const
{
	using Keys = DialogPromptView::FlowParameterKeys;
	// The callback holds the shared events, not the builder, which may be gone by the time of a
	// tap. It looks the event up when called, so listeners added after ShowDialog() are heard as
	// well.
	const auto tell = [&](Event<> Events::*event) { return Callback<>([events = m_Events, event] { (events.get()->*event)(); }); };
	// Whether the two buttons appear is settled here: "OK" as ConfirmButtonText is enough without
	// a listener, and a listener without a text is enough, too. One added later brings no button.
	const auto parameters = Parameters::Make({
		{Keys::Style, Style},
		{Keys::DynamicButtons, m_Buttons},
		{Keys::DynamicContent, m_Content},
		{Keys::IsBackgroundButtonEnabled, IsBackgroundButtonEnabled},
		{Keys::IsOverlayEnabled, IsOverlayEnabled},
		{Keys::IsLocalized, IsLocalized},
		{Keys::IsCloseButtonActive, IsCloseButtonActive},
		{Keys::IsInternetEnabled, IsInternetEnabled},
		{Keys::IsConfirmButtonEnabled, Confirmed.HasHandlers() || !ConfirmButtonText.empty()},
		{Keys::IsCancelButtonEnabled, Cancelled.HasHandlers() || !CancelButtonText.empty()},
		{Keys::Actions::Cancelled, tell(&Events::Cancelled)},
		{Keys::Actions::Closed, tell(&Events::Closed)},
		{Keys::Actions::Confirmed, tell(&Events::Confirmed)},
		{Keys::Actions::Opened, tell(&Events::Opened)},
		{Keys::Actions::CloseButtonReleased, tell(&Events::CloseButtonReleased)},
		{Keys::Text::Cancel, CancelButtonText},
		{Keys::Text::Confirm, ConfirmButtonText},
		{Keys::Text::Message, MessageText},
		{Keys::Text::ScrollableMessage, ScrollMessageText},
		{Keys::Text::Title, TitleText},
		{Keys::TextSizeOverride, TextSizeOverride},
		{Keys::MaxFontSize, MaxTextSize},
		{Keys::FontStyle, ContentFontStyle}});
	// Set last, so that a further parameter replaces one of the same key from above.
	for (const auto& [key, value] : FlowParameters.All()) parameters->Set(key, value);
	return parameters;
}

}
