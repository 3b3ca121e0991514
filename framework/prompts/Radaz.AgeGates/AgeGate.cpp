/*
 * Runs one question from its creation to its result. ActivateChallenge makes the challenge and
 * poses it; keys gather in m_UserInput, and these or the dropdown's selection go through
 * AttemptChallenge to the challenge, which answers by callback. A verdict blocks further answers
 * while it is shown, then either the same challenge is posed again or ResultReceived fires. The
 * user's saved data is shared by all gates through the static UserInfo.
 */
#include "AgeGate.h"
#include "AgeGateBuilder.h"
#include "Challenges/PictureChallenges.h"
#include "Challenges/TypedChallenges.h"
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Types/Errors.h>
#include <engine/animation/Tween.h>
#include <engine/core/Log.h>

namespace Radaz::AgeGates
{

REGISTER(AgeGate)

using namespace Challenges;
using Type = AgeGateChallengeType;

// Names that match nothing give Default, which CreateChallenge turns into a sequence. The year
// dropdown goes by "DropdownChallenge" in documents, not by its enum name.
AgeGateChallengeType AgeGate::GetChallengeType(std::string_view name)
{
	for (const Type type : {Type::BirthYear, Type::Multiplication, Type::Sequence, Type::Shape, Type::ShapeImage, Type::AccessCode, Type::ExitGate, Type::ExitShapeImage})
		if (EnumName(type) == name) return type;
	return name == "DropdownChallenge" ? Type::YearDropdownGate : Type::Default;
}

UserInfo& AgeGate::UserInfo()
{
	static PerRun<std::optional<AgeGates::UserInfo>> s_UserInfo;
	// Loaded on first use and kept from then on; without a SaveManager at that moment the defaults
	// stay.
	if (!*s_UserInfo)
	{
		s_UserInfo->emplace();
		if (!Saving::SaveManager::IsInstanceNull()) (*s_UserInfo)->Load(Saving::SaveManager::Instance());
	}
	return **s_UserInfo;
}

void AgeGate::SaveBirthYear(int year)
{
	// UserInfo() loads what is stored before the year is set, so saving keeps the other values.
	UserInfo().BirthYear = year;
	if (!Saving::SaveManager::IsInstanceNull()) UserInfo().Save(Saving::SaveManager::Instance());
}

void AgeGate::OnWake()
{
	const auto keypads = Owner().GetAllBelow<IAgeGateKeypad>(true);
	const auto labels = Owner().GetAllBelow<IAgeGateLabels>(true);
	m_Keypad = keypads.empty() ? nullptr : keypads.front();
	m_Labels = labels.empty() ? nullptr : labels.front();
	if (_dropdownConfirm) _dropdownConfirm->Released.Add(this, &AgeGate::OnDropdownConfirmPressed);
	// The dropdown button is hooked up before this return because a gate without keys can still be
	// answered there.
	if (!m_Keypad) return;
	m_Keypad->ButtonReleased.Add(this, [this](const std::string& value, const std::string& shown) { OnButtonReleased(value, shown); });
	m_Keypad->OkButtonReleased.Add(this, [this] { AttemptChallenge(m_UserInput); });
	m_Keypad->ResetInputButtonReleased.Add(this, [this] { ClearUserInput(); });
}

// ---- the question ----

void AgeGate::ActivateChallenge()
{
	m_Challenge = CreateChallenge();
	// Told before any text is read from the challenge, so a listener can still change it.
	ChallengeCreated(*m_Challenge);
	if (_ageGateViewUI) _ageGateViewUI->Show(AgeGateViewUi::Form::Numbers); // unless it needs another one
	const std::string layer = ChallengeParameters->Has(ChallengeKeys::ChangeToLayer) ? ChallengeParameters->Get(ChallengeKeys::ChangeToLayer) : "";
	if (_ageGateViewUI && !layer.empty()) _ageGateViewUI->ChangeToLayer(layer);
	m_Challenge->EnableUI();
	InitializeChallenge();
}

std::unique_ptr<AgeGateChallenge> AgeGate::CreateChallenge()
{
	const AgeGateConfiguration* configuration = AgeGateInitializer::Configuration();
	const int minAge = configuration ? configuration->MinimumAge : AgeGateChallenge::DefaultMinAge, maxAge = configuration ? configuration->MaximumAge : AgeGateChallenge::DefaultMaxAge;
	const auto images = configuration ? configuration->ExitGateImages : AgeGateConfiguration::DefaultImages();
	AgeGateViewUi* ui = _ageGateViewUI;
	switch (ChallengeType)
	{
	case Type::Age:
	{
		auto challenge = std::make_unique<MixedAudienceChallenge>(ui);
		challenge->MinAge = minAge;
		challenge->MaxAge = maxAge;
		return challenge;
	}
	case Type::BirthYear:
	{
		auto challenge = std::make_unique<BirthYearChallenge>(ui);
		// An age below 1 counts as not set and leaves the challenge its own AdultAge.
		if (UserInfo().AdulthoodAge >= 1) challenge->AdultAge = UserInfo().AdulthoodAge;
		challenge->MinAge = minAge;
		challenge->MaxAge = maxAge;
		challenge->MixedAudienceChallenge = IsBirthYearSaved;
		return challenge;
	}
	case Type::ExitShapeImage:
		if (ui && configuration) ui->SetShowExitGateESRBLogo(configuration->ShowESRBLogoInExitGate);
		return std::make_unique<ExitGateImageChallenge>(ui, images, *ChallengeParameters);
	case Type::ExitGate: return std::make_unique<ExitGateChallenge>(ui, images, *ChallengeParameters);
	case Type::Multiplication: return std::make_unique<MultiplicationChallenge>(ui);
	case Type::Shape: return std::make_unique<ShapeChallenge>(ui, *ChallengeParameters);
	case Type::ShapeImage: return std::make_unique<ShapeImageChallenge>(ui, *ChallengeParameters);
	case Type::AccessCode: return std::make_unique<AccessCodeChallenge>(ui);
	case Type::YearDropdownGate:
		try
		{
			return std::make_unique<DropdownChallenge>(ui, *ChallengeParameters);
		}
		catch (const ArgumentError& error) // a document may ask for it where the caller knows of no years
		{
			Log::Warning(error.what(), "AgeGate");
			// Besides choosing the fallback, this keeps DisplayMessage from treating the gate as a
			// dropdown and writing the verdict into the title.
			ChallengeType = Type::Sequence;
		}
		[[fallthrough]];
	default: return std::make_unique<SequenceChallenge>(ui);
	}
}

// Runs for the first question and again after each retry, on the same challenge object. Reset has
// to come before its texts are read, and the observer is told last, when keys, labels and input
// are ready.
void AgeGate::InitializeChallenge()
{
	m_Challenge->Reset();
	if (m_Keypad)
	{
		m_Keypad->SetEnableOkButton(m_Challenge->HasOkButton());
		m_Keypad->SetEnableResetInputButton(m_Challenge->HasOkButton());
		m_Keypad->SetIsInteractable(true);
	}
	if (m_Labels)
	{
		m_Labels->SetChallengePrompt(m_Challenge->Prompt);
		// A LocalizedTitle blanks the title and appears as the detailed message instead.
		m_Labels->SetTitle(LocalizedTitle.empty() ? m_Challenge->Title : "");
		m_Labels->SetDetailedMessage(LocalizedTitle);
		m_Labels->SetTopTitle(m_Challenge->TopTitle);
		m_Labels->SetMiddleTitle(m_Challenge->MiddleTitle);
	}
	ClearUserInput();
	if (ChallengeObserver) ChallengeObserver->OnChallengePresented(*this);
}

// ---- answers ----

void AgeGate::OnButtonReleased(const std::string& value, const std::string& localizedValue)
{
	if (value.empty() || !m_Challenge || m_IsShowingVerdict) return;
	// A negative limit means none. With a limit of 4, a key pressed when 4 letters are there is
	// dropped.
	if (const int limit = m_Challenge->MaxInputLength(); limit >= 0 && int(m_UserInput.size()) >= limit) return;
	m_UserInput += value;
	m_LocalizedUserInput += localizedValue;
	ShowUserInput();
	// Some challenges judge after every key instead of waiting for the OK button.
	if (m_Challenge->ChallengeOnButtonPress()) AttemptChallenge(m_UserInput);
}

void AgeGate::ShowUserInput() const
{
	// The localized text is for display only; what gets judged is m_UserInput.
	if (m_Labels) m_Labels->SetUserInput(m_LocalizedUserInput.empty() ? m_UserInput : m_LocalizedUserInput);
	InputChanged(int(m_UserInput.size()));
}

void AgeGate::ClearUserInput()
{
	m_UserInput.clear();
	m_LocalizedUserInput.clear();
	ShowUserInput();
}

void AgeGate::OnDropdownConfirmPressed(Radaz::UI::Interfaces::IVUIButton&)
{
	if (_ageGateViewUI && _ageGateViewUI->Dropdown()) AttemptChallenge(_ageGateViewUI->Dropdown()->CurrentSelection());
}

void AgeGate::AttemptChallenge(const std::string& value)
{
	if (!m_Challenge || value.empty() || m_IsShowingVerdict) return;
	const auto* typed = dynamic_cast<const AnswerableChallenge*>(m_Challenge.get());
	// For typed answers the observer hears only of attempts of full length: with the answer
	// "4821", "48" goes unmentioned and "4829" is reported. The challenge itself gets both.
	if (ChallengeObserver && (!typed || typed->Answer().size() == value.size())) ChallengeObserver->OnChallengeAttempted(*this, value);
	m_Challenge->Attempt(value, [this](AgeGateChallengeResponse response) { OnChallengeResponseReceived(response); });
}

void AgeGate::OnChallengeResponseReceived(AgeGateChallengeResponse response)
{
	if (ChallengeObserver) ChallengeObserver->OnChallengeResponseReceived(*this, response);
	// A response that is none of these three shows no message and leaves the input as it is, but
	// still reaches the observer and Answered.
	if (response == AgeGateChallengeResponse::Fail) OnChallengeFailed();
	else if (response == AgeGateChallengeResponse::Success) OnChallengeSucceeded();
	else if (response == AgeGateChallengeResponse::Retry) OnChallengeRetry();
	Answered(response);
}

void AgeGate::OnChallengeFailed() { End(AgeGateChallengeResult::Failed, "AGEGATE_FAIL"); }
void AgeGate::OnChallengeSucceeded() { End(AgeGateChallengeResult::Success, "AGEGATE_VALID"); }
void AgeGate::OnChallengeRetry() { DisplayMessage("AGEGATE_TRY", [this] { InitializeChallenge(); }); }

void AgeGate::End(AgeGateChallengeResult result, const char* messageKey)
{
	DisplayMessage(messageKey, [this, result] { ResultReceived(result); });
}

// Holds back what follows until the delay has passed, even if no message is shown. Until then
// m_IsShowingVerdict turns away keys, OK and dropdown alike.
void AgeGate::DisplayMessage(const char* key, std::function<void()> andThen)
{
	m_IsShowingVerdict = true;
	if (m_Keypad) m_Keypad->SetIsInteractable(false);
	if (ShowResultMessage && m_Labels)
	{
		// Has to come before the message, since it writes the emptied input into the same field.
		ClearUserInput();
		const std::string message = AgeGateUtilities::GetLocalizedText(key);
		m_Labels->SetUserInput(message);
		if (ChallengeType == Type::YearDropdownGate) m_Labels->SetTitle(message); // there is no field
	}
	const float delay = m_Challenge->MessageDisplayDelayDuration;
	// A negative duration means the gate's own: -1 gives _messageDisplayDelayDuration, while 0
	// stays 0.
	Tween::Delay(this, delay < 0 ? _messageDisplayDelayDuration : delay, [this, andThen = std::move(andThen)]
	{
		// Lowered before andThen, so a question posed there can be answered. The keypad stays off
		// until InitializeChallenge turns it on again.
		m_IsShowingVerdict = false;
		andThen();
	});
}

}
