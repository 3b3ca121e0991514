#pragma once
#include <Radaz.RadazNetwork.Hub/UIBanner.h>
#include <Radaz.RadazNetwork.HubButton/RadazNetworkHubButtonCanvas.h>

namespace RadazTrovapark::Gallery
{

// Shows one sibling app in each way that there is, and all of them in the hub button, which opens their popup.
class Neighbours : public Component
{
protected:
	void OnStart() override { StartRoutine(Show()); }

private:
	Routine Show();
	Routine OpenHub();

	Ref<Radaz::RadazNetwork::Hub::UIIcon> m_Icon;
	Ref<Radaz::RadazNetwork::Hub::UIBanner> m_Banner;
	Ref<Radaz::RadazNetwork::Hub::UILogo> m_Logo;
	Ref<Radaz::RadazNetwork::Hub::Button::RadazNetworkHubButtonCanvas> m_HubButton;

	FIELDS(m_Icon, m_Banner, m_Logo, m_HubButton)
};

}
