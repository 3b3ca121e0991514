/*
 * Runs an event asset from end to end. The data file yields the ScoreEvent, the scene lists the
 * calls in a ScoreEventHandler, and each Invoke goes through that handler to the ScoreBoard, whose
 * string records what was called and in which order.
 */
#include "TestRun.h"
#include <Radaz.Events/ScriptableEvent.h>

using namespace Radaz::Events;

namespace
{

class ScoreEvent : public ScriptableEvent<int>
{
	FIELDS()
};
REGISTER(ScoreEvent)

class ScoreEventHandler : public ScriptableEventHandler<int>
{
	FIELDS()
};
REGISTER(ScoreEventHandler)

class ScoreBoard : public Component
{
public:
	std::string shown;

private:
	void Show(const int& score) { shown += std::to_string(score); }
	void Flash() { shown += "!"; }
	FIELDS()
	METHODS(Show, Flash)
};
REGISTER(ScoreBoard)

}

TEST_CASE("An event asset reaches the calls that a scene lists")
{
	TestRun run;
	run.AddFile("data/Events/Score.xml", "<ScoreEvent/>");
	run.AddFile("scenes/board.xml", R"(
		<scene>
			<object id="board"><ScoreBoard/></object>
			<object>
				<ScoreEventHandler _event="Events/Score">
					<_response><call target="#board" method="Show"/><call target="#board" method="Flash"/></_response>
				</ScoreEventHandler>
			</object>
		</scene>)");
	Scenes::Load("board");
	auto* board = Scenes::FindOne<ScoreBoard>();
	auto* event = Resources::Load<ScoreEvent>("Events/Score");
	event->Invoke(12);
	// Through the base type there is no argument to give, so Show receives an int of 0 and the
	// board gains "0!".
	static_cast<ScriptableEvent<>*>(event)->Invoke();
	CHECK(board->shown == "12!0!");
	auto* handler = Scenes::FindOne<ScoreEventHandler>();
	// A disabled handler doesn't pass the 3 on, so the text stays as it was.
	handler->SetEnabled(false);
	event->Invoke(3);
	CHECK(board->shown == "12!0!");
	handler->SetEvent(event); // listens from here on
	handler->SetEnabled(true);
	event->Invoke(4);
	CHECK(board->shown == "12!0!4!");
}
