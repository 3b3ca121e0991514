#pragma once
#include <Radaz.AgeGates/Legacy/NumberAgeGateViews.h>

namespace Radaz::Advertising::Views
{

// Asks for the birth year before ads can come, on a number pad that stands in the world. While the notice about ads isn't due, the
// flow goes on at once.
class AdvertisementAgeGate : public AgeGates::Legacy::BirthYearAgeGateView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void CloseView(const SharedParameters& parameters) override;

protected:
	void OnWake() override;
	void OnFrame() override;
	std::string ActionAfter(AgeGates::AgeGateChallengeResult) const override { return NextViewKey(); }
	virtual std::string NextViewKey() const { return "GO_TO_MAIN_MENU"; }

private:
	Ref<SceneObject> m_AgeGateObject; // all that is seen of the question
	bool m_SkipAdCheck = false, m_HasGoneOn = false;

	FIELDS(m_AgeGateObject)
};

}
