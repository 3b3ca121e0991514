/*
 * Adds two script commands, one that builds and opens a gate from the words of its line and one
 * that answers the gate that is open. The second looks for its gate below the flow's current view,
 * so it fails until a view with a challenge is up.
 */
#include "AgeGate.h"
#include "AgeGateBuilder.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/Log.h>
#include <engine/drawing/Picture.h>
#include <engine/drawing/Texture.h>
#include <engine/scripts/Script.h>
#include <fmt/format.h>

namespace Radaz::AgeGates
{

namespace
{

Routine OpenGate(Script&, ScriptLine& line)
{
	const auto type = EnumValue<AgeGateChallengeType>(line.Text("what it asks"));
	if (!type) Script::Fail("gates ask for " + AllEnumNames<AgeGateChallengeType>());
	AgeGateBuilder gate;
	gate.ChallengeType = *type;
	gate.ForceBuilderChallengeType = true;
	if (line.Take("world")) gate.FlowAction = "GO_TO_NUMBER_AGE_GATE";
	// Set for every type, though few read them: DropdownChallenge throws without the first two.
	gate.ChallengeParameters->Set(ChallengeKeys::AgeRange, 100);
	gate.ChallengeParameters->Set(ChallengeKeys::MinimumAge, 18);
	gate.ChallengeParameters->Set(ChallengeKeys::AppName, "Croissant Moon");
	// The first file is the image and the second the mask; both may be left out.
	for (const auto key : {ChallengeKeys::Image, ChallengeKeys::Mask})
		if (!line.AtEnd()) gate.ChallengeParameters->Set(key, Ref<Texture>(Texture::New(Picture::Read(line.Text("a picture")))));
	// Replaces the action that "world" has chosen.
	if (type == AgeGateChallengeType::CustomMixedAudienceGate) gate.FlowAction = "GO_TO_MIXED_AUDIENCE_AGE_GATE";
	// Added before the gate is shown, so that even an immediate close is logged.
	gate.Closed.Add([](AgeGateChallengeResult result) { Log::Info(fmt::format("The gate has closed: {}", EnumName(result))); });
	gate.ShowAgeGate();
	co_return;
}
const ScriptCommand s_Gate("gate", "gate Sequence [world]: a question for grown-ups, of any kind, with buttons in the world if wanted; the log tells how it closes\n"
	"gate Sequence FILE.png [MASK.png]: with the picture of the app it leads to, cut out by another one", &OpenGate);

Routine AnswerGate(Script&, ScriptLine& line)
{
	const bool isRight = !line.Take("wrongly");
	const auto* view = Flow::FlowManager::Instance().CurrentView();
	const auto gates = view ? view->Owner().GetAllBelow<AgeGate>() : std::vector<AgeGate*>();
	if (gates.empty() || !gates.front()->Challenge()) Script::Fail("no gate is open");
	std::string answer = gates.front()->Challenge()->Answer();
	// No single answer means a year is typed: in 2030 that is 1990, or 2025 if wrong.
	if (answer.empty()) answer = std::to_string(AgeGateUtilities::CurrentYear() - (isRight ? 40 : 5));
	else if (!isRight) answer.front() = answer.front() == '1' ? '2' : '1';
	gates.front()->AttemptChallenge(answer);
	co_return;
}
const ScriptCommand s_Answer("answer", "answer [wrongly]: the question for grown-ups that is shown, as its keys would", &AnswerGate);

}

}
