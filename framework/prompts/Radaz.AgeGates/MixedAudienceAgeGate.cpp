/*
 * Lets the player type an age and submits it when the tick is released. The tick's amber look is
 * only a hint: full input gives it at once, shorter input after a pause. Passing the gate leaves a
 * mark in the save, whatever the age was.
 */
#include "MixedAudienceAgeGate.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::AgeGates
{

REGISTER(MixedAudienceAgeGate)

void MixedAudienceAgeGate::OnWake()
{
	AgeGate::OnWake();
	_validateButton->Released.Add(this, [this](auto&) { AttemptChallenge(m_UserInput); });
	_clearButton->Released.Add(this, [this](auto&)
	{
		ClearUserInput();
		ShowIsValid(false);
		m_Keypad->SetIsInteractable(true);
	});
}

void MixedAudienceAgeGate::ActivateChallenge()
{
	ChallengeType = AgeGateChallengeType::Age;
	AgeGate::ActivateChallenge();
}

void MixedAudienceAgeGate::OnButtonReleased(const std::string& value, const std::string& localizedValue)
{
	AgeGate::OnButtonReleased(value, localizedValue);
	if (m_UserInput.empty()) return;
	const bool isFull = int(m_UserInput.size()) >= Challenge()->MaxInputLength();
	const float delay = AgeGateInitializer::Configuration() ? AgeGateInitializer::Configuration()->AgeEnteredDelay : 0;
	// Each digit restarts the wait, since one digit may be a whole age or the start of a longer
	// one.
	m_ValidAgeTimer.Kill();
	if (isFull)
	{
		m_Keypad->SetIsInteractable(false);
		// Has to follow the line above, which switches off the whole keypad.
		for (const auto& key : {_clearButton, _validateButton}) key->SetInteractable(true); // only digits have no place any more
	}
	if (isFull || delay <= 0) ShowIsValid(true);
	else m_ValidAgeTimer = Tween::Delay(this, delay, [this] { ShowIsValid(true); });
}

void MixedAudienceAgeGate::ShowIsValid(bool isValid)
{
	// A timer still running after a clear would light the tick over an empty input.
	m_ValidAgeTimer.Kill();
	if (m_ValidateLook) m_ValidateLook->SetColor(isValid ? "amber" : "white");
}

void MixedAudienceAgeGate::OnChallengeSucceeded()
{
	_hasSucceededGate = std::stoi(m_UserInput) > UserInfo().AdulthoodAge; // the challenge takes nothing but digits
	if (!Saving::SaveManager::IsInstanceNull()) Saving::SaveManager::Instance().Save(PassedMixedAudienceAgeGate, true);
	AgeGate::OnChallengeSucceeded();
}

void MixedAudienceAgeGate::OnDestroy()
{
	// A gate that goes away unanswered is reported too, as "False".
	Analytics::RadazTelemetry::LogEvent("AgeGate.UserType", {{"result", _hasSucceededGate ? "True" : "False"}});
	AgeGate::OnDestroy();
}

}
