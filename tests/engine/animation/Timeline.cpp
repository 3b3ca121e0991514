/*
 * Plays timelines from small scenes and checks what their clips did and when. Each NoteClip makes
 * a NoteBehaviour, which writes its calls to the shared s_Log; Drummer collects the events of
 * animation clips, and Audience counts how often a timeline reports its stop. Time passes in
 * frames of 0.1 s, and the first frame after Play still shows the starting time, so n frames reach
 * n - 1 steps. Expected values build on that.
 */
#include "TestRun.h"
#include <engine/animation/Timeline.h>

namespace
{

// Outlives a test, so a test that reads it has to clear it first.
std::string s_Log;

struct NoteBehaviour : TimelineBehaviour
{
	explicit NoteBehaviour(std::string name) : name(std::move(name)) {}
	std::string name;
	int frames = 0;

	void OnGraphStart() override { s_Log += name + "graph "; }
	void OnPlay(float, float) override { s_Log += name + "play "; }
	void OnFrame(float, float) override { ++frames; }
	// Adds the number of frames seen so far, so "a4" in the log means that a had four OnFrame
	// calls before it ended. The count is not reset between plays.
	void OnPause() override { s_Log += name + std::to_string(frames) + " "; }
};

struct NoteClip : TimelineClip
{
	std::string name;
	std::unique_ptr<TimelineBehaviour> CreatePlayable() override { return std::make_unique<NoteBehaviour>(name); }
	FIELDS(name)
};
REGISTER(NoteClip)

struct Audience : Component
{
	int stops = 0;
	void OnStopped() { ++stops; }
};

struct Drummer : Component
{
	std::string heard;
	Ref<Timeline> toStop;

	void OnBeat(const std::string& beat)
	{
		heard += beat;
		// Notes the beat before stopping, so the beat that causes the stop is heard as well.
		// Without a timeline in toStop it just listens.
		if (toStop) toStop->Stop();
	}

	FIELDS()
	METHODS(OnBeat)
};
REGISTER(Drummer)

constexpr double ShotFrame = 0.1;

}

TEST_CASE("a timeline plays its clips in time, short ones too, and ends as its setting says")
{
	TestRun run;
	run.AddFile("animations/Slide.xml", "<clip length='0.4' ease='Linear' position.x='0 0, 0.4 4'/>");
	run.AddFile("scenes/stage.xml", R"(<scene>
		<object id="stage"/><object id="flash"/>
		<object name="Holds"><Timeline m_Duration="1" m_End="Hold"/>
			<NoteClip at="0.2" length="0.3" name="a"/><NoteClip at="0.55" length="0.01" name="b"/></object>
		<object name="Stops"><Timeline/><TimelineAnimation at="0.2" object="#stage" clip="Slide"/>
			<TimelineActivation at="0.3" length="0.2" object="#flash"/></object></scene>)");
	Scenes::Load("stage");
	auto* stage = Scenes::FindObject("stage");
	auto* flash = Scenes::FindObject("flash");
	auto* holds = Scenes::FindObject("Holds")->Get<Timeline>();
	auto* stops = Scenes::FindObject("Stops")->Get<Timeline>();
	Audience* listener = stage->Add<Audience>();
	holds->Stopped.Add(listener, &Audience::OnStopped);
	stops->Stopped.Add(listener, &Audience::OnStopped);

	s_Log.clear();
	holds->Play();
	stops->Play();
	run.Frame(ShotFrame);
	CHECK_FALSE(flash->IsActive());
	// After five frames the time is 0.4. The flash lasts from 0.3 to 0.5, and the slide, begun at
	// 0.2, is halfway through its 0.4 s, at x = 2.
	run.Frames(4, ShotFrame);
	CHECK(flash->IsActive());
	CHECK(stage->LocalPosition().x == doctest::Approx(2));
	run.Frames(6, ShotFrame);
	CHECK_FALSE(flash->IsActive());
	CHECK(stage->LocalPosition().x == 4);
	// Clip b lies from 0.55 to 0.56, between two frames, and must still play and get one frame.
	CHECK(s_Log == "agraph bgraph aplay a4 bplay b1 ");
	CHECK(holds->Time() == holds->Duration());
	CHECK(stops->Time() == 0);
	// With no duration given, the last end counts: the slide ends at 0.2 + 0.4, the activation
	// already at 0.5.
	CHECK(stops->Duration() == doctest::Approx(0.6f));
	// Holds stays at its end and reports no stop, so the one call comes from Stops.
	CHECK(listener->stops == 1);

	stops->SetTime(0.3f); // a single moment, without playing
	stops->Evaluate();
	run.Frames(2, ShotFrame);
	// 0.3 is 0.1 s into the slide, so x = 1, and the two frames in between must not move it on.
	CHECK(stage->LocalPosition().x == doctest::Approx(1));
	// The timeline is already at rest, so this must not be reported again.
	stops->Stop();
	CHECK(listener->stops == 1);
}

TEST_CASE("a timeline begins in its middle, jumps back, and holds what reaches its end")
{
	TestRun run;
	// The loop passes its event at 0.1, 0.5 and 0.9 of the timeline.
	run.AddFile("animations/Sway.xml", "<clip length='0.4' loop='true' ease='Linear' position.x='0 0, 0.4 4'><event at='0.1' method='OnBeat' argument='b'/></clip>");
	run.AddFile("scenes/stage.xml", R"(<scene><object id="stage"><Drummer/></object><object id="flash"/>
		<object name="Parts"><Timeline m_End="Hold"/><TimelineAnimation length="1" object="#stage" clip="Sway"/>
			<NoteClip at="0.1" length="0.1" name="a"/><NoteClip at="0.4" name="b"/>
			<TimelineActivation at="0.6" length="0.4" object="#flash"/></object></scene>)");
	Scenes::Load("stage");
	auto* flash = Scenes::FindObject("flash");
	auto* timeline = Scenes::FindObject("Parts")->Get<Timeline>();
	const auto x = [stage = Scenes::FindObject("stage")] { return stage->LocalPosition().x; };
	s_Log.clear();
	// Set before Stop and Play, so that the run begins at 0.4. The end at 1 comes 0.6 s later, and
	// the remaining frames show that it is held.
	timeline->SetInitialTime(0.4f);
	timeline->Stop();
	timeline->Evaluate();
	timeline->Play();
	run.Frames(9, ShotFrame);
	CHECK(s_Log == "agraph bgraph bplay b1 "); // what lies before doesn't happen
	CHECK(timeline->Time() == 1);
	CHECK(Scenes::FindObject("stage")->Get<Drummer>()->heard == "bb"); // at 0.5 and 0.9
	// The loop is in its third turn: 1 - 2 * 0.4 = 0.2 s, which is x = 2.
	CHECK(x() == doctest::Approx(2));
	CHECK(flash->IsActive());
	timeline->SetTime(0.5f);
	timeline->Evaluate();
	CHECK(x() == doctest::Approx(1));
	CHECK_FALSE(flash->IsActive());
	const std::string heard = Scenes::FindObject("stage")->Get<Drummer>()->heard;
	timeline->SetTime(0.95f); // over the beat at 0.9
	timeline->Evaluate();
	CHECK(x() == doctest::Approx(1.5));
	CHECK(Scenes::FindObject("stage")->Get<Drummer>()->heard == heard);
}

TEST_CASE("an event of its own clip may stop the timeline")
{
	TestRun run;
	run.AddFile("animations/Beats.xml", R"(<clip length="1" position.x="0 0, 1 1">
		<event at="0.5" method="OnBeat" argument="a"/><event at="0.5" method="OnBeat" argument="b"/></clip>)");
	run.AddFile("scenes/stage.xml", R"(<scene><object id="stage"/>
		<object name="Plays"><Timeline/><TimelineAnimation object="#stage" clip="Beats"/></object></scene>)");
	Scenes::Load("stage");
	Drummer* drummer = Scenes::FindObject("stage")->Add<Drummer>();
	drummer->toStop = Scenes::FindObject("Plays")->Get<Timeline>();
	drummer->toStop->Play();
	// Nine frames reach 0.8 of a clip of 1 s, so the timeline would still be playing if the event
	// had not stopped it.
	run.Frames(9, ShotFrame);
	// Both events are due in the same frame. The first stops the timeline while it is still
	// handing them out, and the second must arrive all the same, once.
	CHECK(drummer->heard == "ab");
	CHECK_FALSE(drummer->toStop->IsPlaying());
}

TEST_CASE("a timeline may hide itself as it begins, with all its clips")
{
	TestRun run;
	// The activation begins at 1, so at time 0 it hides the stage, which is the parent of the
	// timeline itself. The note must not even hear of the graph's start.
	run.AddFile("scenes/stage.xml", R"(<scene><object id="stage"><object name="Plays"><Timeline m_PlaysOnStart="true"/>
		<TimelineActivation at="1" length="1" object="#stage"/><NoteClip name="a" at="1" length="1"/></object></object></scene>)");
	Scenes::Load("stage");
	s_Log.clear();
	const Ref<Timeline> timeline = Scenes::FindOne<Timeline>();
	run.Frames(3, ShotFrame);
	CHECK_FALSE(timeline->Owner().IsActiveInHierarchy());
	CHECK_FALSE(timeline->IsPlaying());
	CHECK(s_Log == "");
}
