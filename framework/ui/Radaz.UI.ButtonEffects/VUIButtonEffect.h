#pragma once
#include "RadazUIConfiguration.h"
#include <Radaz.UI/IVUIButton.h>
#include <engine/core/Component.h>

namespace Radaz::UI
{

// What a button or toggle on a canvas does. It stands beside it; several work one after the other.
//
//     <copy of="Prefabs/canvas/Pill"><PillLook key="SETTINGS_HELP_BUTTON"/><FlowButtonEffect _action="GO_TO_HELP"/></copy>
class VUIButtonEffect : public Component
{
public:
	std::string ConfigID; // by which documents know it

protected:
	using IVUIButton = Interfaces::IVUIButton;

	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;

	virtual void OnButtonPressed(IVUIButton&) {}
	virtual void OnButtonReleased(IVUIButton&) {}
	virtual void OnButtonSelected(IVUIButton&) {}
	virtual void OnButtonDeselected(IVUIButton&) {}
	virtual void OnConfigurationUpdated(const Configurations::RadazUIConfiguration&) {} // also when it wakes

	Ref<IVUIButton> Button;

private:
	void OnUpdated(Radaz::Configurations::DynamicConfiguration&) { OnConfigurationUpdated(*m_Configuration); }

	Ref<Configurations::RadazUIConfiguration> m_Configuration;

	FIELDS(ConfigID)
};

}
