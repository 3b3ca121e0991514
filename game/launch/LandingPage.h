#pragma once
#include <Radaz.CrossPromo/CrossPromoView.h>
#include <Radaz.Flow/ActionNode.h>

namespace RadazTrovapark::Launch
{

// The host before his curtain, above him the sibling apps in their boxes. The wall of hexagons leads on to the show.
class LandingPage : public Radaz::CrossPromo::CrossPromoView
{
public:
	static std::string ViewBehind(const Radaz::Flow::ActionNode& action); // the main menu, where the tray's document has the page left out
	void OnViewLoaded(const SharedParameters& parameters) override;
	void StartClosingSequence() override;

	FIELDS()
};

}
