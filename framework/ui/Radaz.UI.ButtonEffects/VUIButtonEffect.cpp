/*
 * Ties an effect to the button beside it and to the configuration. Waking comes first, since
 * enabling and disabling use the Button found there.
 */
#include "VUIButtonEffect.h"

namespace Radaz::UI
{

void VUIButtonEffect::OnWake()
{
	Button = Get<IVUIButton>();
	m_Configuration = Configurations::RadazUIConfiguration::Loaded<Configurations::RadazUIConfiguration>();
	m_Configuration->Updated.Add(this, &VUIButtonEffect::OnUpdated);
	// Updated tells only of later changes, so what is already loaded is handed over here.
	OnConfigurationUpdated(*m_Configuration);
}

void VUIButtonEffect::OnEnable()
{
	if (!Button) return;
	Button->Pressed.Add(this, &VUIButtonEffect::OnButtonPressed);
	Button->Released.Add(this, &VUIButtonEffect::OnButtonReleased);
	Button->Selected.Add(this, &VUIButtonEffect::OnButtonSelected);
	Button->Deselected.Add(this, &VUIButtonEffect::OnButtonDeselected);
}

void VUIButtonEffect::OnDisable()
{
	if (!Button) return;
	// Takes back what OnEnable() added, lest enabling twice make one tap count double.
	for (auto* event : {&Button->Pressed, &Button->Released, &Button->Selected, &Button->Deselected}) event->RemoveAllOf(this);
}

}
