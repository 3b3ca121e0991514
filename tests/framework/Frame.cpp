#include "TestRun.h"
#include <Radaz.Utilities/DelayCall.h>
#include <engine/animation/Tween.h>
#include <engine/core/FrameLoop.h>

using Radaz::Utilities::DelayCall;

namespace
{

// Notes everything that reaches it in a frame.
class Diary : public Component
{
public:
	std::string text;

	std::string Read() { return std::exchange(text, {}); }

protected:
	void OnStart() override { text += "start "; }
	void OnPhysicsStep() override { text += "physics "; }
	void OnFrame() override { text += "frame "; }
	void OnLateFrame() override { text += "late "; }

	void OnWake() override
	{
		StartRoutine(EachFrame());
		StartRoutine(EachEnd());
		Tween::Run(this, 0.f, 1.f, 100, [this](float) { text += "tween "; });
		CallLater();
	}

private:
	Routine EachFrame()
	{
		while (true)
		{
			co_await NextFrame();
			text += "routine ";
		}
	}

	Routine EachEnd()
	{
		while (true)
		{
			co_await EndOfFrame();
			text += "end";
		}
	}

	void CallLater()
	{
		DelayCall::ByOneFrame({this, [this]
		{
			text += "call ";
			CallLater();
		}});
	}
};

// Counts a second in physics steps, as games do.
struct Stopwatch : Component
{
	float left = 1;
	void OnPhysicsStep() override { left -= Time::Frame(); }
};

}

TEST_CASE("A frame has one order, however long it is and however slow time goes")
{
	TestRun run;
	auto* diary = SceneObject::New("diary")->Add<Diary>();
	diary->Read();
	run.Frame();
	CHECK(diary->Read() == "start frame routine tween late end");
	const std::string picture = "frame routine tween call late end";
	run.Frame();
	CHECK(diary->Read() == "physics " + picture);
	run.Frame(0.05);
	CHECK(diary->Read() == "physics physics physics " + picture);
	Time::SetScale(0);
	run.Frame(0.05);
	CHECK(diary->Read() == "frame routine call late end"); // tweens and physics stand still
}

TEST_CASE("A second counted in physics steps is a second at any frame rate")
{
	for (const int rate : {30, 60, 120})
	{
		TestRun run;
		auto* watch = SceneObject::New("watch")->Add<Stopwatch>();
		run.Frames(rate, 1. / rate);
		CHECK(std::abs(watch->left) < 0.001f);
	}
}
