#pragma once
#include "AgeGateParts.h"
#include <Radaz.UI/VUIButton.h>

namespace Radaz::AgeGates
{

// All keys of a gate. Those named Key0 to Key9 write their digit; pictures write what their hidden label says.
//
//     <AgeGateKeypad _keys="#numbers #shapes" _okButton="#done" _resetInputButton="#erase"/>
class AgeGateKeypad : public Component, public IAgeGateKeypad
{
public:
	std::vector<Radaz::UI::VUIButton*> PictureKeys() const; // that can be seen

	void SetEnableOkButton(bool isEnabled) override;
	void SetEnableResetInputButton(bool isEnabled) override;
	bool IsInteractable() const override { return _isInteractable; }
	void SetIsInteractable(bool isInteractable) override;

protected:
	void OnWake() override;

private:
	void OnButtonReleased(Radaz::UI::Interfaces::IVUIButton& button);

	std::vector<Ref<SceneObject>> _keys; // what they stand below
	Ref<Radaz::UI::VUIButton> _resetInputButton, _okButton;
	std::vector<Ref<Radaz::UI::VUIButton>> _buttons;
	bool _isInteractable = true;

	FIELDS(_keys, _resetInputButton, _okButton)
};

}
