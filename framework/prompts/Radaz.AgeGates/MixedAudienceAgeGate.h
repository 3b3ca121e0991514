#pragma once
#include "AgeGate.h"
#include <Radaz.UI/PillLook.h>

namespace Radaz::AgeGates
{

// Asks how old whoever is there is, whatever kind of question was asked for. Its keypad has a key that clears, and a tick that
// lights up when an age is complete.
class MixedAudienceAgeGate : public AgeGate
{
public:
	static constexpr const char* PassedMixedAudienceAgeGate = "PASSED_MIXED_AUDIENCE_AGE_GATE";

	void ActivateChallenge() override;

protected:
	void OnWake() override;
	void OnDestroy() override;
	void OnChallengeSucceeded() override;
	void OnButtonReleased(const std::string& value, const std::string& localizedValue) override;

private:
	void ShowIsValid(bool isValid);

	Ref<Radaz::UI::VUIButton> _clearButton, _validateButton;
	Ref<Radaz::UI::PillLook> m_ValidateLook;
	Tween m_ValidAgeTimer;
	bool _hasSucceededGate = false;

	FIELDS(_clearButton, _validateButton, m_ValidateLook)
};

}
