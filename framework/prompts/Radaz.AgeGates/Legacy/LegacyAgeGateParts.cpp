/*
 * Connects buttons and texts in the world to the gate's interfaces: presses are passed on as the
 * keypad's or view's own actions, and texts are written to labels.
 */
#include "LegacyAgeGateParts.h"

namespace Radaz::AgeGates::Legacy
{

REGISTER(LegacyAgeGateKeypad)
REGISTER(LegacyAgeGateLabels)
REGISTER(LegacyAgeGateViewUi)

void LegacyAgeGateKeypad::OnWake()
{
	// The digit is turned into text once, on waking, and captured by value; a UIButtonID changed
	// later has no effect.
	for (const auto& key : _uiButtons) key->ButtonFiredResponse.Add(this, [this, digit = std::to_string(key->UIButtonID)] { ButtonReleased(digit, ""); });
	_okButton->ButtonFiredResponse.Add(this, [this] { OkButtonReleased(); });
	_resetInputButton->ButtonFiredResponse.Add(this, [this] { ResetInputButtonReleased(); });
}

void LegacyAgeGateKeypad::SetEnableOkButton(bool isEnabled) { _okButton->Owner().SetActive(isEnabled); }
void LegacyAgeGateKeypad::SetEnableResetInputButton(bool isEnabled) { _resetInputButton->Owner().SetActive(isEnabled); }

void LegacyAgeGateKeypad::SetIsInteractable(bool isInteractable)
{
	_isInteractable = isInteractable;
	for (const auto& key : _uiButtons) key->SetEnabled(isInteractable);
	for (const auto& key : {_okButton, _resetInputButton}) key->SetEnabled(isInteractable);
}

void LegacyAgeGateLabels::Show(const Label& label, const std::string& text)
{
	// Empty text hides the label, and the next text that isn't empty brings it back.
	label->Owner().SetActive(!text.empty());
	label->UpdateText(text);
}

void LegacyAgeGateViewUi::OnWake()
{
	for (const auto& button : {_closeButton, _fullScreenCloseButton}) button->ButtonFiredResponse.Add(this, [this] { CloseButtonAction(); });
}

}
