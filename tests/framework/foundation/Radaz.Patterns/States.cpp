/*
 * Drives a state machine through two states frame by frame. Each state logs + at its begin, a dot
 * per update and - at its end, so one string shows the order of steps, also around a pause.
 */
#include "TestRun.h"
#include <Radaz.Patterns/States/Context.h>
#include <Radaz.Pausing/PauseManager.h>

using namespace Radaz::Patterns::States;
using Radaz::Pausing::PauseManager;

namespace
{

std::string s_StateLog;

struct LoggedState : State
{
	int steps = 1;
	void OnBegin() override { State::OnBegin(); s_StateLog += "+" + StateId; }
	void OnEnd() override { State::OnEnd(); s_StateLog += "-" + StateId; }
	void UpdateState() override { s_StateLog += "."; IsDone = --steps <= 0; }
};

}

TEST_CASE("A state machine goes on when a state is done, and stands still while paused")
{
	TestRun run;
	s_StateLog.clear();
	SceneObject* object = SceneObject::New("machine");
	// Inactive while the list is filled, so that the machine wakes with its states in place; the
	// two null entries are gone after that.
	object->SetActive(false);
	auto* context = object->Add<Context>();
	for (const char* id : {"a", "b"})
	{
		auto* step = object->Add<LoggedState>();
		step->StateId = id;
		context->States.push_back(step);
		context->States.push_back(nullptr);
	}
	context->States[0]->NextStateID = "b";
	// b is at index 2 because a null follows a. No state has this id, so there is no current state
	// once b is done.
	context->States[2]->NextStateID = "nowhere";
	object->SetActive(true);
	CHECK(context->States.size() == 2);

	int done = 0;
	context->States[0]->OnStateDone.Add([&] { ++done; });
	context->SetCurrentState("a");
	run.Frame();
	// a is done in its first update, but the change to b waits for the next frame that isn't
	// paused.
	CHECK(s_StateLog == "+a.");
	PauseManager::Instance().Pause();
	run.Frames(2);
	CHECK(s_StateLog == "+a.");
	PauseManager::Instance().Resume();
	run.Frame();
	CHECK(s_StateLog == "+a.-a+b.");
	CHECK(context->PreviousStateId() == "a");
	run.Frames(2);
	CHECK(s_StateLog == "+a.-a+b.-b");
	CHECK(context->CurrentState() == nullptr);
	CHECK(done == 1);
}
