#pragma once
#include "AgeGate.h"
#include <Radaz.UI.Views/VUIView.h>
#include <engine/core/GlobalRandom.h>

namespace Radaz::AgeGates
{

// The screen that an AgeGateBuilder opens. The question is that of the place, as documents have it, else their default one, else
// the builder's.
class AgeGateView : public Radaz::UI::Views::VUIView
{
public:
	struct FlowParameterKeys : VUIView::FlowParameterKeys
	{
		static constexpr ParameterKey<Callback<AgeGateChallengeResult>> ClosedAction{"CLOSED_ACTION"};
		static constexpr ParameterKey<Callback<>> OpenedAction{"OPENED_ACTION"};
		static constexpr ParameterKey<int> MaxAttempts{"MAX_ATTEMPTS"};
		static constexpr ParameterKey<bool> SaveBirthYear{"SAVE_BIRTHYEAR"}, ShowChallengeMessage{"SHOW_CHALLENGE_MESSAGE"}, ShowTitle{"SHOW_TITLE"},
			ShowCloseButton{"SHOW_CLOSE_MESSAGE"}, ShowResultMessage{"SHOW_RESULT_MESSAGE"}, ShowNote{"SHOW_NOTE_MESSAGE"}, FullScreenCloseButton{"FULL_SCREEN_CLOSE_BUTTON"},
			ForceBuilderChallengeType{"FORCE_BUILDER_CHALLENGE_TYPE"};
		static constexpr ParameterKey<std::string> NoteMessage{"NOTE_MESSAGE"}, TitleMessage{"TITLE_MESSAGE"}, FiringLocation{"AGE_GATE_FIRING_LOCATION"};
		static constexpr ParameterKey<SharedParameters> ChallengeParameters{"CHALLENGE_PARAMETERS"};
		static constexpr ParameterKey<IAgeGateChallengeObserver*> ChallengeObserver{"CHALLENGE_OBSERVER"};
		static constexpr ParameterKey<AgeGateChallengeType> ChallengeType{"CHALLENGE_TYPE"};
		static constexpr ParameterKey<std::string> ChallengeTypeName{"CHALLENGE_TYPE"}; // as the flow document writes it
		static constexpr std::string_view Parameter = "PARAMETER"; // whatever was handed in
		static constexpr ParameterKey<AgeGateChallengeResult> Result{"RESULT"};
	};

	void OnViewLoaded(const SharedParameters& parameters) override;
	void OpenView(const SharedParameters& parameters) override;
	void CloseView(const SharedParameters& parameters) override;
	void OnViewClosed() override;

protected:
	void OnWake() override;
	virtual AgeGateChallengeType DetermineAgeGateType() const;
	virtual std::string ActionAfter(AgeGateChallengeResult result) const; // that the flow goes on with
	AgeGateChallengeResult Result() const { return _result; }             // cancelled until it is settled

	Ref<AgeGates::AgeGate> AgeGate;

private:
	void Configure() const;
	void OnAgeGateResultReceived(AgeGateChallengeResult result);
	void RecordSuccess() const;

	IAgeGateViewUi* m_UI = nullptr; // below its object, as long as it is there
	Callback<> _opened;
	Callback<AgeGateChallengeResult> _closed;
	AgeGateChallengeResult _result = AgeGateChallengeResult::Cancelled;
	bool _inputMultitouchEnabledValue = true;
	GlobalRandom::State _randomState{};
	std::string _firingLocation;

	FIELDS(AgeGate)
};

}
