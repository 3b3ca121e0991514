#pragma once
#include <Radaz.UI/Styles/VUIStyleResource.h>
#include <engine/canvas/RectTransform.h>
#include <engine/core/Parameters.h>

namespace Radaz::UI::Views::Dialogs
{

// Tells the player something, or asks, on paper over the current screen.
//
//     DialogBuilder dialog;
//     dialog.IsLocalized = true;                                // the texts are keys of the string tables
//     dialog.MessageText = "RESET_ALL_CONFIRM_MSG";
//     dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";          // without such a text and without a listener there is no button
//     dialog.Confirmed.Add(this, &SettingsView::OnResetConfirmed);
//     dialog.ShowDialog();
//
// Only the cross closes it by itself: whoever answers the other buttons calls DialogPromptView::CloseView(). The builder needn't
// stay; its listeners are heard as long as they live.
class DialogBuilder
{
	struct Events
	{
		Event<> Cancelled, Closed, Confirmed, Opened, CloseButtonReleased;
	};
	const std::shared_ptr<Events> m_Events = std::make_shared<Events>(); // the dialog holds them, too

public:
	using Buttons = std::vector<std::pair<std::string, Callback<>>>;
	using Content = std::vector<Ref<RectTransform>>;

	Ref<Styles::VUIStyleResource> Style; // none: the app's
	bool IsBackgroundButtonEnabled = true;
	bool IsOverlayEnabled = true;
	bool IsLocalized = false;
	bool IsCloseButtonActive = true;
	bool IsInternetEnabled = false;      // while there is none it says so, and can't be confirmed
	std::string CancelButtonText, ConfirmButtonText, MessageText, ScrollMessageText, TitleText;
	int TextSizeOverride = -1;           // of the largest letters, on phones
	int MaxTextSize = 0;                 // the same on all devices; 0: as the dialog is drawn
	std::string ContentFontStyle;        // Normal, Bold, Italic, BoldAndItalic
	std::string FlowAction = "GO_TO_DIALOG_PROMPT";
	Parameters FlowParameters;           // further ones for the view; they hold over those made of the fields above

	Event<>& Cancelled = m_Events->Cancelled;
	Event<>& Closed = m_Events->Closed; // whatever closed it
	Event<>& Confirmed = m_Events->Confirmed;
	Event<>& Opened = m_Events->Opened;
	Event<>& CloseButtonReleased = m_Events->CloseButtonReleased;

	DialogBuilder() = default;
	DialogBuilder(const DialogBuilder&) = delete;

	void AddButton(const std::string& text, Callback<> action); // besides the two; one for each text
	void AddContent(RectTransform* content);                    // moves below the message, and goes with the dialog
	void ShowDialog() const;
	SharedParameters CreateFlowParameters() const;

private:
	const std::shared_ptr<Buttons> m_Buttons = std::make_shared<Buttons>();
	const std::shared_ptr<Content> m_Content = std::make_shared<Content>();
};

}
