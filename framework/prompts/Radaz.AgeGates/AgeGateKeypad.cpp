/*
 * Collects the keys below the given areas and turns their taps into a value and a label for the
 * gate. OnWake fills _buttons once, so keys that are added later aren't heard. The done and erase
 * keys have events of their own and are kept apart.
 */
#include "AgeGateKeypad.h"

namespace Radaz::AgeGates
{

REGISTER(AgeGateKeypad)

using Radaz::UI::VUIButton;

namespace
{

std::string DigitOf(const VUIButton& key) // empty for pictures
{
	const std::string& name = key.Owner().Name();
	// "Key7" gives "7"; "Key10" is too long and "KeyA" has no digit, so both give an empty text.
	// The cast is needed because isdigit isn't defined for negative chars.
	return name.size() == 4 && name.starts_with("Key") && std::isdigit(static_cast<unsigned char>(name.back())) ? name.substr(3) : "";
}

}

void AgeGateKeypad::OnWake()
{
	for (const Ref<SceneObject>& area : _keys)
		for (VUIButton* key : area->GetAllBelow<VUIButton>(true))
		{
			// These two may stand below the same areas, and would otherwise write their labels as
			// well.
			if (key == _okButton || key == _resetInputButton) continue;
			_buttons.emplace_back(key);
			key->Released.Add(this, &AgeGateKeypad::OnButtonReleased);
		}
	if (_okButton) _okButton->Released.Add(this, [this](auto&) { OkButtonReleased(); });
	if (_resetInputButton) _resetInputButton->Released.Add(this, [this](auto&) { ResetInputButtonReleased(); });
}

void AgeGateKeypad::OnButtonReleased(Radaz::UI::Interfaces::IVUIButton& button)
{
	const auto& key = dynamic_cast<const VUIButton&>(button);
	const std::string label = key.Text() ? key.Text()->Value() : "", digit = DigitOf(key);
	// A digit key sends its digit and the label the player sees; a picture sends its label as the
	// value, with nothing to show.
	ButtonReleased(digit.empty() ? label : digit, digit.empty() ? "" : label);
}

std::vector<VUIButton*> AgeGateKeypad::PictureKeys() const
{
	std::vector<VUIButton*> keys;
	for (const auto& key : _buttons) if (key->Owner().IsActiveInHierarchy() && DigitOf(*key).empty()) keys.push_back(key.Get());
	return keys;
}

void AgeGateKeypad::SetEnableOkButton(bool isEnabled) { if (_okButton) _okButton->Owner().SetActive(isEnabled); }
void AgeGateKeypad::SetEnableResetInputButton(bool isEnabled) { if (_resetInputButton) _resetInputButton->Owner().SetActive(isEnabled); }

void AgeGateKeypad::SetIsInteractable(bool isInteractable)
{
	_isInteractable = isInteractable;
	for (const auto& key : _buttons) key->SetInteractable(isInteractable);
	for (const auto& key : {_okButton, _resetInputButton}) if (key) key->SetInteractable(isInteractable);
}

}
