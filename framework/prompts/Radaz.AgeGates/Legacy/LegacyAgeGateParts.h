/*
 * Implements the gate's interfaces for keys, texts and the surrounding view with objects that
 * stand in the world. The three components don't refer to one another; each holds references to
 * the objects it switches or writes to.
 */
#pragma once
#include "../AgeGateParts.h"
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <Radaz.UI.Components/UIButton.h>

// What a gate works with where its buttons and texts stand in the world instead of on a canvas.
namespace Radaz::AgeGates::Legacy
{

using Radaz::UI::Components::UIButton;

// Its keys write their UIButtonID.
class LegacyAgeGateKeypad : public Component, public IAgeGateKeypad
{
public:
	// Shows or hides the key's whole object, whereas SetIsInteractable leaves it visible and
	// switches the button component.
	void SetEnableOkButton(bool isEnabled) override;
	void SetEnableResetInputButton(bool isEnabled) override;
	// Returns the value last set, without asking the buttons.
	bool IsInteractable() const override { return _isInteractable; }
	void SetIsInteractable(bool isInteractable) override;

protected:
	void OnWake() override;

private:
	// OnWake and the setters use these references without a null test, so all of them must be
	// assigned.
	std::vector<Ref<UIButton>> _uiButtons;
	Ref<UIButton> _resetInputButton, _okButton;
	bool _isInteractable = true;

	FIELDS(_uiButtons, _resetInputButton, _okButton)
};

class LegacyAgeGateLabels : public Component, public IAgeGateLabels
{
public:
	// The bottom title is written to the leaving note.
	void SetBottomTitle(const std::string& text) override { Show(_leavingNoteText, text); }
	void SetChallengePrompt(const std::string& text) override { Show(_challengePromptText, text); }
	void SetDetailedMessage(const std::string& text) override { Show(_detailedMessage, text); }
	void SetMiddleTitle(const std::string&) override {} // only questions with pictures have these two
	void SetTopTitle(const std::string&) override {}
	void SetTitle(const std::string& text) override { Show(_titleText, text); }
	void SetUserInput(const std::string& text) override { Show(_userInputText, text); }

private:
	using Label = Ref<Radaz::UI::Components::Text::BoundedText>;
	// Shared by all the setters above that write, so they treat empty text alike.
	static void Show(const Label& label, const std::string& text);

	Label _challengePromptText, _titleText, _userInputText, _detailedMessage, _leavingNoteText;

	FIELDS(_challengePromptText, _titleText, _userInputText, _detailedMessage, _leavingNoteText)
};

class LegacyAgeGateViewUi : public Component, public IAgeGateViewUi
{
public:
	// Switches the button component alone; SetShowCloseButton switches the other button's whole
	// object.
	void SetFullScreenCloseButtonEnabled(bool isEnabled) override { _fullScreenCloseButton->SetEnabled(isEnabled); }
	void SetShowChallengeMessage(bool isVisible) override { _challengeMessage->SetActive(isVisible); }
	void SetShowCloseButton(bool isVisible) override { _closeButton->Owner().SetActive(isVisible); }
	void SetShowLeavingAppDisclaimer(bool isVisible) override { _leavingAppDisclaimerText->SetActive(isVisible); }
	void SetShowTitle(bool isVisible) override { _titleText->SetActive(isVisible); }

protected:
	void OnWake() override;

private:
	Ref<UIButton> _closeButton, _fullScreenCloseButton;
	// These are switched by the gate's calls, independently of whether LegacyAgeGateLabels has
	// text to show.
	Ref<SceneObject> _leavingAppDisclaimerText, _titleText, _challengeMessage; // the places of the texts, which come and go by themselves

	FIELDS(_closeButton, _fullScreenCloseButton, _leavingAppDisclaimerText, _titleText, _challengeMessage)
};

}
