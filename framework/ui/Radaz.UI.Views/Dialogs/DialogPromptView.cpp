/*
 * Shows a dialog from its flow parameters and reports back through the callbacks in them.
 * OnViewLoaded() reads the callbacks first, then sets up buttons and content, and listens for the
 * internet only if asked to. Answers don't close the view by themselves, apart from the cross;
 * closing goes through the flow. Actions that arrive while it is open wait in m_Next until it has
 * closed.
 */
#include "DialogPromptView.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Localization/IO/LineBreaks.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.UI/PillLook.h>
#include <engine/canvas/LayoutGroup.h>

namespace Radaz::UI::Views::Dialogs
{

REGISTER(DialogPromptView)

using Flow::FlowManager;
using Networking::RadazInternetReachability;
using Keys = DialogPromptView::FlowParameterKeys;

namespace
{

constexpr float LargestPhone = 6;       // inches
constexpr float CloseScaleOffline = 1.25f;
constexpr float LetterWidth = 704, BelowLetter = 62;

// Fixes the width of the paper and changes just the last of the panel's four paddings; the other
// three stay as they are drawn.
void MakeRoomForLetter(RectTransform& paper)
{
	paper.SetSize(0, LetterWidth);
	if (auto* panel = paper.Owner().Parent()->Get<VerticalLayoutGroup>()) panel->SetPadding({panel->Padding().x, panel->Padding().y, panel->Padding().z, BelowLetter});
}

// Exactly 6 inches still count as a phone, and so does a device whose display isn't known.
bool IsPhone()
{
	const auto display = Hardware::HardwareService::DisplayIfThere();
	return !display || display->ContentPhysicalSize() <= LargestPhone;
}

void SetActive(const RectTransform* container, bool isActive)
{
	if (container) container->Owner().SetActive(isActive);
}

}

// Static, so that listeners can close the dialog without holding the view.
void DialogPromptView::CloseView()
{
	if (!FlowManager::IsInstanceNull()) FlowManager::Instance().TriggerAction(FlowActions::Close);
}

// ---- what it shows ----

void DialogPromptView::OnViewLoaded(const SharedParameters& parameters)
{
	VUIView::OnViewLoaded(parameters);
	// Taken out once, so that the handlers below need no look at the parameters.
	for (const auto& [key, action] : {std::pair(Keys::Actions::Cancelled, &_cancelled), {Keys::Actions::Closed, &_closed}, {Keys::Actions::Confirmed, &_confirmed},
		{Keys::Actions::Opened, &_opened}, {Keys::Actions::CloseButtonReleased, &_closeButtonReleased}}) *action = GetParameter(key);
	if (const auto icon = GetParameter(Keys::ConfirmIcon); _confirmButton && !icon.empty()) _confirmButton->Need<PillLook>().SetIcon(icon);
	ShowButtons();
	ShowContent();
	if (const auto clip = GetParameter(Keys::HostClip); m_Host && !clip.empty()) m_Host->SetTrigger(clip);
	if (GetParameter(Keys::IsInternetEnabled)) RadazInternetReachability::Instance().ReachabilityChanged.Add(this, &DialogPromptView::OnReachabilityChanged);
}

void DialogPromptView::ShowButtons()
{
	const bool hasCancel = GetParameter(Keys::IsCancelButtonEnabled), hasConfirm = GetParameter(Keys::IsConfirmButtonEnabled);
	const auto further = GetParameter(Keys::DynamicButtons);
	const bool hasFurther = further && !further->empty();
	if (_backgroundButton) _backgroundButton->SetEnabled(GetParameter(Keys::IsBackgroundButtonEnabled));
	SetActive(_buttonsContainer, hasCancel || hasConfirm || hasFurther);
	// Copies come before ShowButton() below, which may hide the confirm button: AddButton()
	// doesn't switch a copy on, so one made of a hidden button would stay hidden.
	if (hasFurther) for (const auto& [text, action] : *further) AddButton(text, action);
	ShowButton(_cancelButton, hasCancel, Keys::Text::Cancel);
	ShowButton(_confirmButton, hasConfirm, Keys::Text::Confirm);
	if (_cancelButton) _cancelButton->Released.Add(this, &DialogPromptView::OnCancelled);
	if (_confirmButton) _confirmButton->Released.Add(this, &DialogPromptView::OnConfirmed);
	if (!_closeButton) return;
	_closeButton->Owner().SetActive(GetParameter(Keys::IsCloseButtonActive));
	_closeButton->Released.Add(this, &DialogPromptView::OnCloseButtonReleased);
}

void DialogPromptView::AddButton(const std::string& text, const Callback<>& action)
{
	if (!_confirmButton) return;
	// The confirm button serves as the pattern and its parent as the place, so without one there
	// are no further buttons.
	VUIButton* button = Copy(*_confirmButton, _confirmButton->Owner().Parent());
	button->Owner().SetName(text + "Button");
	// The action is captured by value, so it doesn't depend on the list it came from.
	button->Released.Add(this, [action](Interfaces::IVUIButton&) { action(); });
	Show(button->Text(), text);
}

void DialogPromptView::ShowButton(VUIButton* button, bool isShown, ParameterKey<std::string> textKey)
{
	if (!button) return;
	button->Owner().SetActive(isShown);
	if (const std::string text = TextOf(textKey); isShown && !text.empty()) Show(button->Text(), text); // else it keeps its own
	LimitSize(button->Text());
}

void DialogPromptView::ShowContent()
{
	ShowPart(_messageContainer, _message, Keys::Text::Message);
	ShowPart(_titleContainer, _title, Keys::Text::Title);
	std::string rich = TextOf(Keys::Text::ScrollableMessage);
	// Decided by the text as it was handed over, before it is looked up: a key without a
	// translation still shows the container.
	SetActive(_scrollableMessageContainer, !rich.empty());
	if (m_Paper && !rich.empty()) MakeRoomForLetter(*m_Paper);
	if (GetParameter(Keys::IsLocalized)) rich = VUIText::GetLocalizedText(rich, {});
	if (_scrollableMessage) _scrollableMessage->SetContent(rich);

	const auto content = GetParameter(Keys::DynamicContent);
	if (content && _messageContainer) for (const Ref<RectTransform>& each : *content)
	{
		// Content may have been destroyed between AddContent() and now.
		if (!each) continue;
		each->Owner().SetParent(&_messageContainer->Owner(), Keep::Local);
		each->Owner().SetLayerOfAll(_messageContainer->Owner().Layer());
		each->Owner().SetActive(true);
		// ShowPart() has hidden the container if there is no message, and content in it would be
		// hidden along with it.
		SetActive(_messageContainer, true);
		for (auto* stylable : each->Owner().GetAllBelow<Styles::IVUIStylable>()) stylable->SetStyle(Style());
	}
	if (_overlay) _overlay->SetActive(GetParameter(Keys::IsOverlayEnabled));

	// Comes after the limit for phones and so overrides it, for the message and the confirm button
	// alone: 40 makes both 40, while 0 leaves them.
	const int largest = GetParameter(Keys::MaxFontSize);
	// A name that isn't one of the styles gives none, and the texts keep theirs.
	const auto style = EnumValue<FontStyle>(GetParameter(Keys::FontStyle));
	for (VUIText* text : {_message.Get(), _confirmButton ? _confirmButton->Text() : nullptr})
	{
		if (text && largest > 0) text->SetFontSize(float(largest));
		if (text && style) text->SetStyle(*style);
	}
}

void DialogPromptView::ShowPart(RectTransform* container, VUIText* widget, ParameterKey<std::string> textKey) const
{
	const std::string text = TextOf(textKey);
	SetActive(container, !text.empty());
	Show(widget, text);
	LimitSize(widget);
}

void DialogPromptView::Show(VUIText* widget, const std::string& text) const
{
	if (!widget) return;
	const bool isKey = GetParameter(Keys::IsLocalized);
	// A plain text clears the key, so that the widget doesn't go on showing a translation. With a
	// key the widget finds its own text; an empty one is set as a value to wipe what was drawn.
	widget->SetLocalizationKey(isKey ? text : "");
	if (!isKey || text.empty()) widget->SetValue(text);
}

// On tablets all is as large as it is drawn.
void DialogPromptView::LimitSize(VUIText* widget) const
{
	if (!widget || !IsPhone()) return;
	const int wanted = GetParameter(Keys::TextSizeOverride, -1);
	// Without an override, letters above PhoneTextSize shrink to it and smaller ones stay. An
	// override from 0 up is taken as it is, even if it enlarges them.
	widget->SetFontSize(wanted < 0 ? std::min(widget->FontSize(), float(PhoneTextSize)) : float(wanted));
}

std::string DialogPromptView::TextOf(ParameterKey<std::string> key) const
{
	return Localization::IO::WithLineBreaks(GetParameter(key));
}

// ---- what happens to it ----

void DialogPromptView::OnViewOpened()
{
	VUIView::OnViewOpened();
	_opened();
}

void DialogPromptView::OnFocusGain()
{
	VUIView::OnFocusGain();
	// Focus that comes back from the view named by FromViewKey() leaves the dialog open; from
	// another one it closes, if _shouldCloseOnFocusGain is set.
	if (_shouldCloseOnFocusGain && FlowManager::Instance().LastActiveViewKey != FromViewKey()) CloseView();
}

void DialogPromptView::HandleAction(const std::string& action, const SharedParameters& parameters)
{
	VUIView::HandleAction(action, parameters);
	for (const std::string_view told : {Flow::ActionNode::ActionParam, Flow::ActionNode::FromParam}) parameters->Remove(told); // the flow tells them anew
	// Kept rather than triggered, since the dialog is still open; OnViewClosed() sends them on in
	// the order in which they came.
	m_Next.emplace_back(action, parameters);
}

void DialogPromptView::OnViewClosed()
{
	VUIView::OnViewClosed();
	_closed();
	// The list is emptied before the first action runs, so an action that leads to HandleAction()
	// again can't disturb the loop or be sent twice.
	for (const auto& [action, parameters] : std::exchange(m_Next, {})) FlowManager::Instance().TriggerAction(action, parameters);
}

void DialogPromptView::OnCloseButtonReleased(Interfaces::IVUIButton&)
{
	// Its listeners hear of the cross before the closing begins, and so before Closed.
	_closeButtonReleased();
	CloseView();
}

void DialogPromptView::OnReachabilityChanged(bool isReachable)
{
	// Built anew from the parameters at each change, so the notice doesn't pile up when the
	// connection comes and goes. A key without a translation stands for itself.
	std::string message = TextOf(Keys::Text::Message);
	if (GetParameter(Keys::IsLocalized) && !message.empty()) message = VUIText::GetLocalizedText(message, message);
	if (!isReachable) message = VUIText::GetLocalizedText("NO_INTERNET_POPUP_MSG", {}) + "\n\n" + message;
	// The text is now put together from two parts and has no key of its own; the old key would
	// still stand for the message alone.
	_message->SetLocalizationKey("");
	_message->SetValue(message);
	if (_confirmButton && !TextOf(Keys::Text::Confirm).empty()) _confirmButton->SetInteractable(isReachable);
	// Offline the cross grows by a quarter, as it remains the way out while confirming is locked;
	// back online it returns to 1.
	if (_closeButton) _closeButton->Owner().SetLocalScale(isReachable ? 1 : CloseScaleOffline);
	if (m_Host) m_Host->SetTrigger(isReachable ? "HostWaves" : "HostDroops");
}

}
