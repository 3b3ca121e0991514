#pragma once
#include "AgeGateConfiguration.h"
#include "AgeGateViewUi.h"
#include "Challenges/AgeGateChallenge.h"
#include "UserInfo.h"

namespace Radaz::AgeGates
{

// Poses the question of a gate: it collects what the keys write, has it judged, shows the verdict for a moment, and either
// asks anew or tells how it has ended. Keypad and labels are those below its object.
class AgeGate : public Component
{
public:
	Event<Challenges::AgeGateChallenge&> ChallengeCreated; // and not posed yet
	Event<AgeGateChallengeResult> ResultReceived;
	Event<AgeGateChallengeResponse> Answered; // as the verdict is shown
	Event<int> InputChanged;                  // how many letters there are now

	AgeGateChallengeType ChallengeType = AgeGateChallengeType::Sequence;
	bool IsBirthYearSaved = false;      // by the question for it; then all ages pass
	bool ShowResultMessage = true;
	SharedParameters ChallengeParameters = Parameters::Make();
	std::string LocalizedTitle; // in place of the question's own
	IAgeGateChallengeObserver* ChallengeObserver = nullptr;

	Challenges::AgeGateChallenge* Challenge() const { return m_Challenge.get(); }
	IAgeGateLabels* Labels() const { return m_Labels; }

	virtual void ActivateChallenge();
	void AttemptChallenge(const std::string& value);

	static AgeGateChallengeType GetChallengeType(std::string_view name); // as documents write it
	static AgeGates::UserInfo& UserInfo();
	static void SaveBirthYear(int year);

protected:
	void OnWake() override;

	virtual void OnChallengeFailed();
	virtual void OnChallengeRetry();
	virtual void OnChallengeSucceeded();
	virtual void OnButtonReleased(const std::string& value, const std::string& localizedValue);
	void ClearUserInput();

	std::string m_UserInput, m_LocalizedUserInput;
	IAgeGateKeypad* m_Keypad = nullptr; // both stand below its object as long as it does
	IAgeGateLabels* m_Labels = nullptr;

	void ShowUserInput() const;

private:
	std::unique_ptr<Challenges::AgeGateChallenge> CreateChallenge();
	void InitializeChallenge();
	void OnChallengeResponseReceived(AgeGateChallengeResponse response);
	void DisplayMessage(const char* key, std::function<void()> andThen);
	void End(AgeGateChallengeResult result, const char* messageKey);
	void OnDropdownConfirmPressed(Radaz::UI::Interfaces::IVUIButton&);

	float _messageDisplayDelayDuration = 1;
	Ref<AgeGateViewUi> _ageGateViewUI; // none where the view stands in the world
	Ref<Radaz::UI::VUIButton> _dropdownConfirm;

	std::unique_ptr<Challenges::AgeGateChallenge> m_Challenge;
	bool m_IsShowingVerdict = false; // meanwhile nothing is an answer

	FIELDS(_messageDisplayDelayDuration, _ageGateViewUI, _dropdownConfirm)
};

}
