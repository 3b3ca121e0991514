/*
 * Adds the script command "step", which waits until the sessions have begun and then moves the
 * player to a step or checks that the player is there.
 */
#include "QZKSession.h"
#include <engine/core/Time.h>
#include <engine/scripts/Script.h>

namespace RadazTrovapark::Sessions
{

static constexpr float LongestStart = 10; // seconds

static Routine GoToStep(Script&, ScriptLine& line)
{
	const bool isCheck = line.Take("is");
	const auto* step = eSessionSteps::TryGetCastedValue<eSessionSteps>(line.Text("a step, as SESSION_1_STEP_4"));
	if (!step) Script::Fail("there is no such step; eSessionSteps.h has them all");
	// The name is checked before this wait, so a wrong one fails at once. The limit counts from
	// here, not from the app's start.
	for (const float latest = Time::RealSinceStart() + LongestStart; !QZKSession::HasBegun(); co_await NextFrame())
		if (Time::RealSinceStart() > latest) Script::Fail("the app doesn't start");
	if (!isCheck) QZKSession::DebugSetSessionStep(*step);
	else if (*step != QZKSession::CurrentStep()) Script::Fail("the player is at " + QZKSession::CurrentStep().Value());
}
static const ScriptCommand s_Step("step",
	"step STEP: of the first days, where the player is from now on, as SESSION_2_STEP_1 or ALL_SESSIONS_COMPLETE\n"
	"step is STEP: checks it", &GoToStep);

}
