/*
 * Declares a dialog screen that is filled from flow parameters. A caller sets texts, switches and
 * callbacks under the typed keys, the view keeps the callbacks in its own fields, and its button
 * handlers call them. Widgets come from the template, while callbacks and waiting dialogs are
 * state of the running view.
 */
#pragma once
#include "../VUIView.h"
#include "DialogBuilder.h"
#include <Radaz.UI/VUIButton.h>
#include <Radaz.UI/VUITextContent.h>
#include <engine/animation/Animator.h>

namespace Radaz::UI::Views::Dialogs
{

// The screen that shows what a DialogBuilder says. One that is asked for while another is open comes after it.
class DialogPromptView : public VUIView
{
public:
	// Derives from the struct of the same name in VUIView, which it would otherwise hide, so the
	// keys for style, camera and render mode can be reached through this one as well.
	struct FlowParameterKeys : VUIView::FlowParameterKeys
	{
		static constexpr ParameterKey<std::shared_ptr<DialogBuilder::Buttons>> DynamicButtons{"DYNAMIC_BUTTONS"};
		static constexpr ParameterKey<std::shared_ptr<DialogBuilder::Content>> DynamicContent{"DYNAMIC_CONTENT"};
		static constexpr ParameterKey<bool> IsBackgroundButtonEnabled{"IS_BACKGROUND_BUTTON_ENABLED"}, IsOverlayEnabled{"IS_OVERLAY_ENABLED"}, IsLocalized{"IS_LOCALIZED"},
			IsCloseButtonActive{"IS_CLOSE_BUTTON_ACTIVE"}, IsInternetEnabled{"IS_INTERNET_ENABLED"}, IsConfirmButtonEnabled{"IS_CONFIRM_BUTTON_ENABLED"},
			IsCancelButtonEnabled{"IS_CANCEL_BUTTON_ENABLED"};
		// The strings are not all written alike: TEXT_SIZE_OVERRIDE stands beside MaxFontSize and
		// FontStyle. Whoever writes one by hand has to copy it as it stands here.
		static constexpr ParameterKey<int> TextSizeOverride{"TEXT_SIZE_OVERRIDE"}, MaxFontSize{"MaxFontSize"};
		static constexpr ParameterKey<std::string> FontStyle{"FontStyle"}, HostClip{"HOST_CLIP"}, // what he does meanwhile, as "HostDroops"
			ConfirmIcon{"CONFIRM_ICON"}; // in place of the tick
		struct Actions
		{
			static constexpr ParameterKey<Callback<>> Cancelled{"CANCELLED_ACTION"}, Closed{"CLOSED_ACTION"}, Confirmed{"CONFIRMED_ACTION"}, Opened{"OPENED_ACTION"},
				CloseButtonReleased{"CLOSE_BUTTON_RELEASED_ACTION"};
		};
		struct Text
		{
			// Cancel travels as NO_BUTTON and Confirm as YES_BUTTON, so a search for the C++ name
			// alone doesn't find a use of the string.
			static constexpr ParameterKey<std::string> Cancel{"NO_BUTTON"}, Confirm{"YES_BUTTON"}, Message{"MESSAGE"}, ScrollableMessage{"SCROLLABLE_MESSAGE"}, Title{"TITLE"};
		};
	};
	struct FlowActions
	{
		static constexpr const char* Close = "CLOSE";
	};

	// Static and without arguments, so it can be added to an event such as DialogBuilder's
	// Confirmed before there is a view.
	static void CloseView(); // the top view

	VUIText* MessageText() const { return _message; }

	using VUIView::CloseView;
	// The overrides have to call VUIView's versions: OnViewLoaded there applies style and render
	// mode, and OnViewOpened and OnFocusGain there let touches through.
	void OnViewLoaded(const SharedParameters& parameters) override;
	void HandleAction(const std::string& action, const SharedParameters& parameters) override;
	void OnViewOpened() override;
	void OnFocusGain() override;
	void OnViewClosed() override;

protected:
	// Takes the interface because that is what IVUIButton's events pass.
	virtual void OnCloseButtonReleased(Interfaces::IVUIButton& button);

private:
	static constexpr int PhoneTextSize = 50;

	void ShowButtons();
	void AddButton(const std::string& text, const Callback<>& action);
	void ShowButton(VUIButton* button, bool isShown, ParameterKey<std::string> textKey);
	void ShowContent();
	void Show(VUIText* widget, const std::string& text) const;
	void ShowPart(RectTransform* container, VUIText* widget, ParameterKey<std::string> textKey) const;
	void LimitSize(VUIText* widget) const;
	std::string TextOf(ParameterKey<std::string> key) const;

	// Calls the callback and does nothing else, so a dialog that should close at this button needs
	// CloseView among its Confirmed actions.
	void OnConfirmed(Interfaces::IVUIButton&) { _confirmed(); }
	void OnCancelled(Interfaces::IVUIButton&) { _cancelled(); }
	void OnReachabilityChanged(bool isReachable);

	Ref<VUIButton> _backgroundButton, _cancelButton, _confirmButton, _closeButton;
	Ref<VUIText> _title, _message;
	Ref<VUITextContent> _scrollableMessage;
	Ref<RectTransform> _buttonsContainer, _messageContainer, _scrollableMessageContainer, _titleContainer;
	Ref<SceneObject> _overlay;              // where the flow doesn't darken what lies behind
	bool _shouldCloseOnFocusGain = true;    // when a view goes that was opened from it
	Ref<Animator> m_Host;
	Ref<RectTransform> m_Paper; // wider for long texts

	// One for each key in FlowParameterKeys::Actions; a new action needs both.
	Callback<> _cancelled, _closed, _confirmed, _opened, _closeButtonReleased;
	std::vector<std::pair<std::string, SharedParameters>> m_Next; // dialogs that were asked for meanwhile

	FIELDS(_backgroundButton, _cancelButton, _confirmButton, _closeButton, _title, _message, _scrollableMessage, _buttonsContainer, _messageContainer,
		_scrollableMessageContainer, _titleContainer, _overlay, _shouldCloseOnFocusGain, m_Host, m_Paper)
};

}
