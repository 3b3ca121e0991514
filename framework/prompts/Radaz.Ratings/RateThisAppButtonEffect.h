#pragma once
#include <Radaz.Settings/ButtonEffects/AgeGateButtonEffect.h>

namespace Radaz::Ratings
{

// Opens the app's page in its store, where players can rate it; a question for grown-ups comes first.
class RateThisAppButtonEffect : public Settings::ButtonEffects::AgeGateButtonEffect
{
public:
	static void TriggerRateThisApp();

protected:
	bool ArePreconditionsSatisfied() override;
	void OnAgeGateSuccess() override { TriggerRateThisApp(); }

	FIELDS()
};

}
