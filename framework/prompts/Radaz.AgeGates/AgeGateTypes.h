#pragma once
#include <string>
#include <string_view>

namespace Radaz::AgeGates
{

class AgeGate;

// What a gate asks.
enum class AgeGateChallengeType
{
	Default,                // as Sequence
	Age,                    // how old are you?
	BirthYear,              // typed
	Multiplication,
	Sequence,               // digits that are told in words
	Shape,                  // the grey circle
	CustomMixedAudienceGate,
	ShapeImage,             // the same, below the picture of the app that it leads to
	AccessCode,
	ExitGate,               // the shirt with the apple
	ExitShapeImage,         // the same, with the picture and the name of the app
	YearDropdownGate        // the birth year, picked from a list
};

enum class AgeGateChallengeResult { Cancelled, Failed, Success }; // how one showing of the gate has ended
enum class AgeGateChallengeResponse { None, Fail, Success, Retry }; // to one answer

// Watches one showing of the gate.
class IAgeGateChallengeObserver
{
public:
	virtual ~IAgeGateChallengeObserver() = default;
	virtual void OnChallengeAttempted(AgeGate& subject, const std::string& input) = 0;
	virtual void OnChallengePresented(AgeGate& subject) = 0;
	virtual void OnChallengeResponseReceived(AgeGate& subject, AgeGateChallengeResponse response) = 0;
};

class AgeGateUtilities
{
public:
	static std::string GetLocalizedText(std::string_view key, std::string_view defaultValue); // keys are written in capitals
	static std::string GetLocalizedText(std::string_view key) { return GetLocalizedText(key, key); }
	static int CurrentYear(); // where the player is
};

}
