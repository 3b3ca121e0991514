#pragma once
#include "AgeGateTypes.h"
#include <Radaz.UI/Styles/VUIStyleResource.h>
#include <engine/core/Parameters.h>

namespace Radaz::AgeGates
{

// Asks something that only grown-ups can answer, before a child could leave the app or change what isn't for children.
//
//     AgeGateBuilder gate;
//     gate.FiringLocation = "RateApp";                     // documents can choose another question for each place
//     gate.Succeeded.Add(this, &SettingsView::OpenStore);
//     gate.ShowAgeGate();
//
// The builder needn't stay; its listeners are heard as long as they live.
class AgeGateBuilder
{
	struct Events
	{
		Event<> Cancelled, Failed, Opened, Succeeded;
		Event<AgeGateChallengeResult> Closed;
	};
	const std::shared_ptr<Events> m_Events = std::make_shared<Events>(); // the gate holds them, too

public:
	Event<>& Succeeded = m_Events->Succeeded;
	Event<>& Failed = m_Events->Failed;
	Event<>& Cancelled = m_Events->Cancelled;
	Event<>& Opened = m_Events->Opened;
	Event<AgeGateChallengeResult>& Closed = m_Events->Closed; // after one of the first three

	AgeGateChallengeType ChallengeType = AgeGateChallengeType::Default; // unless a document says otherwise
	bool ForceBuilderChallengeType = false;                             // whatever documents say
	std::string FiringLocation;
	int MaxAttempts = 2;
	bool SaveBirthYear = false;      // any year counts then, and is remembered
	bool ShowLeavingAgeGate = true;  // it says that the player is about to leave the app
	bool ShowChallengeMessage = true, ShowTitle = true, ShowCloseButton = true, ShowResultMessage = true;
	bool FullScreenCloseButtonEnabled = true; // a tap beside the panel closes it
	std::string NoteMessage = "AGEGATE_LEAVING_APP"; // keys of the string tables
	std::string TitleMessage;
	std::string FlowAction = "GO_TO_AGE_GATE";
	Ref<Radaz::UI::Styles::VUIStyleResource> Style;
	IAgeGateChallengeObserver* ChallengeObserver = nullptr; // has to stay as long as the gate

	const SharedParameters FlowParameters = Parameters::Make();      // further ones for the view
	const SharedParameters ChallengeParameters = Parameters::Make(); // for the question: see ChallengeKeys

	AgeGateBuilder() = default;
	AgeGateBuilder(const AgeGateBuilder&) = delete;

	SharedParameters CreateFlowParameters() const;
	void ShowAgeGate() const { ShowAgeGate(CreateFlowParameters()); }
	void ShowAgeGate(const SharedParameters& parameters) const;
};

// What a caller may tell about the app that a gate leads to. A text or a picture of another type counts as none.
struct ChallengeKeys
{
	static constexpr ParameterKey<std::string> ChangeToLayer{"ChangeToLayer"};              // the layer that the gate is drawn in
	static constexpr ParameterKey<Ref<Texture>> Image{"IMAGE_SHAPE_GATE"};                  // its picture
	static constexpr ParameterKey<Ref<Texture>> Mask{"MASK_SHAPE_GATE"};                    // the shape that it is seen in; none: a square with round corners
	static constexpr ParameterKey<std::string> AppName{"APP_NAME"};
	static constexpr ParameterKey<float> MessageDelay{"MESSAGE_DISPLAY_DELAY_DURATION"};    // how long the verdict shows
	static constexpr ParameterKey<int> AgeRange{"AgeRange"}, MinimumAge{"MinimumAge"};      // of the list of years; both are needed there
};

}
