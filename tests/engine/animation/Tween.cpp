/*
 * Runs tweens and sequences frame by frame and compares places, scales, colours and the calls they
 * make with values worked out by hand. A tween starts by itself once it is made, unless it is
 * paused, and goes on without its handle being kept. Most expectations rest on frames of 0.1 s and
 * the Linear ease, so that the way covered is simply time divided by length. Callbacks hold
 * references to locals of their test, which therefore have to live as long as frames are run.
 */
#include "TestRun.h"
#include <engine/animation/Tween.h>
#include <engine/drawing/Color.h>
#include <engine/drawing/Material.h>

namespace
{

constexpr double ShortFrame = 0.1; // a frame of these tests

SceneObject* NewAt(float x)
{
	SceneObject* object = SceneObject::New("moved");
	object->SetLocalPosition({x, 0, 0});
	return object;
}

float PlaceOnX(const SceneObject* object) { return object->LocalPosition().x; }

class Follower : public Component
{
public:
	std::string log;

	// Takes both parameters by value, so the suspended coroutine owns its copies. The test counts
	// the owners of isReady to see that they are released when the routine ends.
	Routine Follow(Tween first, std::shared_ptr<bool> isReady)
	{
		co_await first;
		log += "first ";
		co_await Tween::MoveLocal(&Owner(), {20, 0, 0}, 0.2f).Ease(Ease::Linear);
		log += "second ";
		const auto isOver = [isReady] { return *isReady; };
		co_await Until(isOver);
		log += "ready";
	}
};

}

TEST_CASE("a tween waits, takes its start then, and arrives exactly, once")
{
	TestRun run;
	SceneObject* object = NewAt(0);
	std::string calls;
	// The letter is captured by value, since the inner function is called long after note has
	// returned.
	const auto note = [&](char what) { return [&calls, what] { calls += what; }; };
	const Tween tween = Tween::MoveLocal(object, {10, 0, 0}, 0.4f).After(0.2f).Ease(Ease::Linear)
		.OnBegin(note('b')).OnStep(note('s')).OnComplete(note('c'));
	run.Frame(ShortFrame);
	// Moved during the delay: the tween must start from 2, not from the 0 it was made at. At 0.4 s
	// it is halfway, 2 + 8 / 2 = 6.
	object->SetLocalPosition({2, 0, 0});
	run.Frame(ShortFrame);
	run.Frames(2, ShortFrame);
	CHECK(PlaceOnX(object) == doctest::Approx(6));
	run.Frames(5, ShortFrame);
	CHECK(PlaceOnX(object) == 10);
	CHECK(tween.IsComplete());
	// Five steps, at 0.2, 0.3, 0.4, 0.5 and 0.6 s. The start counts as a step, and the frames
	// after the end add none.
	CHECK(calls == "bsssssc");
}

TEST_CASE("a routine waits for tweens, and what it waits with ends once")
{
	TestRun run;
	auto* follower = NewAt(0)->Add<Follower>();
	const Tween first = Tween::MoveLocal(&follower->Owner(), {10, 0, 0}, 0.2f);
	const auto isReady = std::make_shared<bool>(false);
	follower->StartRoutine(follower->Follow(first, isReady));
	// The tween is over in the second frame, but the routine has already had its turn there and
	// goes on in the third.
	run.Frames(3, ShortFrame); // routines come before tweens in a frame
	CHECK(follower->log == "first ");
	run.Frames(3, ShortFrame);
	CHECK(follower->log == "first second ");
	CHECK(PlaceOnX(&follower->Owner()) == 20);
	*isReady = true;
	run.Frame(ShortFrame);
	CHECK(follower->log == "first second ready");
	// Only the test's own pointer is left: the coroutine and the condition it gave to Until have
	// both let go.
	CHECK(isReady.use_count() == 1);
}

TEST_CASE("tweens move every kind of value, as a whole or in part, and on top of each other")
{
	TestRun run;
	SceneObject* parent = NewAt(100);
	SceneObject* object = SceneObject::New("moved", parent);
	object->SetLocalAngles({0, 0, 350});
	Material* material = Material::New();
	Material* glow = Material::New();

	// Moves in the world, while the checks read local places. The parent stands at 100, so 90
	// becomes -10.
	Tween::Move(object, Axis::X, 90, 0.2f);
	Tween::MoveLocal(object, Axis::Y, 5, 0.2f);
	// Two additive moves of different lengths share z and must add up to 1 + 4 = 5.
	Tween::MoveLocal(object, {0, 0, 1}, 0.2f).Additive();
	Tween::MoveLocal(object, {0, 0, 4}, 0.1f).Additive();
	Tween::Turn(object, 20, 0.2f).Ease(Ease::Linear);
	Tween::Scale(object, 2, 0.2f);
	Tween::Color(material, {0, 0, 0, 1}, 0.2f);
	Tween::Alpha(glow, 0, 0.2f);
	Tween::Offset(glow, {0.5f, 0}, 0.2f);
	Tween::Float(glow, "_SrcBlend", 1, 0.2f);
	int whole = -1;
	// Halfway is 3.5, which snaps to 4.
	Tween::Run(object, 0, 7, 0.2f, [&](int value) { whole = value; }).Snapped().Ease(Ease::Linear);
	run.Frame(ShortFrame);
	CHECK(object->LocalAngles().z == doctest::Approx(5)); // the short way, over 0
	CHECK(whole == 4);
	run.Frames(2, ShortFrame);
	CHECK(object->LocalPosition().x == doctest::Approx(-10));
	CHECK(object->LocalPosition().y == doctest::Approx(5));
	CHECK(object->LocalPosition().z == doctest::Approx(5));
	CHECK(object->LocalScale() == glm::vec3(2));
	CHECK(material->Color() == Color::Black);
	CHECK(glow->Color().a == 0);
	CHECK(glow->TextureOffset() == glm::vec2(0.5f, 0));
	CHECK(glow->Float("_SrcBlend") == 1);

	// A relative turn keeps its full circle instead of taking the short way, which would be no
	// turn at all. Half of it leads from 20 to 200.
	Tween::Turn(object, {0, 0, 360}, 0.2f).Relative().Ease(Ease::Linear);
	run.Frame(ShortFrame);
	CHECK(object->LocalAngles().z == doctest::Approx(200));
}

TEST_CASE("what appears is shown and grows, what vanishes is hidden in the end")
{
	TestRun run;
	SceneObject* lamp = NewAt(0);
	lamp->SetActive(false);
	Tween::Appear(lamp, 2, 0.2f);
	// Shown at once but tiny, so that the lamp doesn't flash up in full size before the first
	// frame.
	CHECK(lamp->IsActive());
	CHECK(lamp->LocalScale().x < 0.01f);
	run.Frames(3, ShortFrame);
	CHECK(lamp->LocalScale() == glm::vec3(2));
	Tween::Vanish(lamp, 0.2f);
	run.Frame(ShortFrame);
	CHECK(lamp->IsActive());
	run.Frames(2, ShortFrame);
	CHECK_FALSE(lamp->IsActive());
}

TEST_CASE("a punch swings out by its strength, dies away and ends where it began")
{
	TestRun run;
	// Without elasticity the scale swings only outwards; with 1 it also swings back well below its
	// rest of 1.
	for (const float elasticity : {0.f, 1.f})
	{
		SceneObject* object = NewAt(0);
		Tween::PunchScale(object, glm::vec3(0.5f), 1, 5, elasticity);
		float most = 0, least = 9, lastMost = 0;
		// A hundred frames of 0.01 s are just the length of the punch, so the last one must bring
		// the scale back to exactly 1.
		for (int i = 0; i < 100; ++i)
		{
			run.Frame(0.01);
			most = std::max(most, object->LocalScale().x);
			least = std::min(least, object->LocalScale().x);
			if (i > 80) lastMost = std::max(lastMost, object->LocalScale().x);
		}
		CHECK(most == doctest::Approx(1.5f).epsilon(0.01));
		CHECK(lastMost < 1.15f);
		CHECK((least < 0.7f) == (elasticity == 1));
		CHECK(object->LocalScale() == glm::vec3(1));
	}

	SceneObject* score = NewAt(0); // that pops again before it has come to rest
	// A new punch comes every 0.1 s while the one before needs 0.25 s. If it took the swollen
	// scale for its rest, the score would end too big.
	for (int i = 0; i < 5; ++i, run.Frame(ShortFrame)) Tween::PunchScale(score, glm::vec3(0.3f), 0.25f, 2);
	run.Frames(3, ShortFrame);
	CHECK(score->LocalScale() == glm::vec3(1));
}

TEST_CASE("loops count each pass, and there and back are two")
{
	TestRun run;
	// Ten frames hold five passes of 0.2 s, so the endless one stands at 10 after an odd number.
	// It has to be the last case: its tween runs on with a reference to passes.
	struct { LoopMode mode; int passes; float half, end; } cases[] = {
		{LoopMode::Restart, 3, 5, 10}, {LoopMode::YoYo, 2, 5, 0}, {LoopMode::YoYo, 3, 5, 10}, {LoopMode::YoYo, -1, 5, 10}};
	for (const auto& each : cases)
	{
		SceneObject* object = NewAt(0);
		int passes = 0;
		Tween tween = Tween::MoveLocal(object, {10, 0, 0}, 0.2f).Ease(Ease::Linear).Loops(each.passes, each.mode).OnPass([&] { ++passes; });
		run.Frames(3, ShortFrame);
		CHECK(PlaceOnX(object) == doctest::Approx(each.half));
		run.Frames(7, ShortFrame);
		CHECK(passes == (each.passes < 0 ? 5 : each.passes));
		CHECK(PlaceOnX(object) == doctest::Approx(each.end));
		CHECK(tween.IsOver() == (each.passes > 0));
	}
}

TEST_CASE("a sequence plays its parts in order, also when it loops or much time passes at once")
{
	TestRun run;
	// A pass takes 0.2 + 0.1 + 0.3 = 0.6 s, since the joined tween runs beside the one before it.
	// On the way back a is called again, but b, right at the turning point, is not. The last case
	// has frames of 5 s, longer than its three passes together.
	struct { int loops; LoopMode mode; double frame; const char* calls; float end; } cases[] = {
		{1, LoopMode::Restart, ShortFrame, "ab", 10}, {2, LoopMode::Restart, ShortFrame, "abab", 10}, {2, LoopMode::YoYo, ShortFrame, "aba", 0},
		{3, LoopMode::Restart, 5, "ababab", 10}};
	for (const auto& each : cases)
	{
		SceneObject* object = NewAt(0);
		SceneObject* other = NewAt(0);
		std::string calls;
		Sequence().Append(Tween::MoveLocal(object, {4, 0, 0}, 0.2f).Ease(Ease::Linear))
			.Call([&] { calls += 'a'; })
			.Interval(0.1f)
			.Append(Tween::MoveLocal(object, {6, 0, 0}, 0.3f).Relative())
			.Join(Tween::MoveLocal(other, {8, 0, 0}, 0.1f))
			.Call([&] { calls += 'b'; })
			.Loops(each.loops, each.mode);
		// The first frame is short in every case, so even the big frames meet a sequence that is
		// already under way.
		run.Frame(std::min(each.frame, ShortFrame));
		if (each.frame == ShortFrame) CHECK(PlaceOnX(object) == doctest::Approx(2));
		run.Frames(12, each.frame);
		CHECK(calls == each.calls);
		CHECK(PlaceOnX(object) == doctest::Approx(each.end));
		CHECK(PlaceOnX(other) == (each.end > 0 ? 8 : 0));
	}
}

TEST_CASE("tweens are paused, played, completed and killed one by one, by target, by id and all together")
{
	TestRun run;
	SceneObject* panel = NewAt(0);
	SceneObject* card = NewAt(0);
	int completed = 0;
	const auto count = [&] { ++completed; };
	Tween slide = Tween::MoveLocal(panel, Axis::X, 10, 0.4f).Ease(Ease::Linear).Paused().OnComplete(count);
	Tween grow = Tween::Scale(panel, 2, 0.4f).Paused().OnComplete(count);
	Tween turn = Tween::Turn(card, 90, 0.4f).Id("cards").OnComplete(count);
	run.Frame(ShortFrame);
	CHECK(PlaceOnX(panel) == 0);
	Tweens::Play(panel);
	run.Frames(2, ShortFrame);
	grow.Kill();
	const glm::vec3 scale = panel->LocalScale();
	// The slide has run for 0.2 of its 0.4 s, so it must wait at 5 for nine frames.
	Tweens::PauseAll();
	run.Frames(9, ShortFrame);
	CHECK(PlaceOnX(panel) == doctest::Approx(5));
	Tweens::PlayAll();
	run.Frames(3, ShortFrame);
	CHECK(panel->LocalScale() == scale);
	CHECK(PlaceOnX(panel) == 10);
	// The slide and the turn. Killing grow left its scale where it was and made no call.
	CHECK(completed == 2);

	slide.Rewind(); // what has arrived can run again
	CHECK(PlaceOnX(panel) == 0);
	slide.Play();
	run.Frame(ShortFrame);
	CHECK(PlaceOnX(panel) == doctest::Approx(2.5f));
	// With false the tween jumps to its end without its OnComplete; Kill with true, further down,
	// does make the call.
	Tweens::Complete(panel, false);
	CHECK(PlaceOnX(panel) == 10);
	CHECK(completed == 2);

	Tween::Turn(card, 0, 1).Id("cards").OnComplete(count);
	Tweens::Kill("cards", true);
	CHECK(card->LocalAngles().z == 0);
	CHECK(completed == 3);
	CHECK_FALSE(Tweens::Any(card));

	bool hasEnded = false; // a sequence is stopped together with all that it moves
	Sequence().Append(Tween::MoveLocal(card, {1, 0, 0}, 1)).Call([&] { hasEnded = true; });
	// The card belongs to a tween inside the sequence, and asking or killing by target must find
	// it there.
	CHECK(Tweens::Any(card));
	Tweens::Kill(card);
	run.Frames(15, ShortFrame);
	CHECK_FALSE(hasEnded);
	CHECK(PlaceOnX(card) == 0);
}

TEST_CASE("tweens follow the time scale unless told otherwise; no length ends at once")
{
	TestRun run;
	// Scaled time stands still, so only the delay in real time can end in the first three frames.
	// The scaled one gains nothing from them and needs its full 0.2 s after the scale is back at
	// 1.
	Time::SetScale(0);
	std::string calls;
	Tween::Delay(nullptr, 0.2f, [&] { calls += "scaled"; });
	Tween::Delay(nullptr, 0.2f, [&] { calls += "real "; }).RealTime();
	SceneObject* object = NewAt(0);
	Tween::MoveLocal(object, {3, 0, 0}, 0).OnComplete([&] { calls += "now "; });
	run.Frames(3, ShortFrame);
	CHECK(calls == "now real ");
	CHECK(PlaceOnX(object) == 3);
	Time::SetScale(1);
	run.Frames(2, ShortFrame);
	CHECK(calls == "now real scaled");
}

TEST_CASE("a target that goes takes its tweens along, and an error in a call ends only that call")
{
	TestRun run;
	SceneObject* object = NewAt(0);
	bool hasArrived = false;
	Tween tween = Tween::MoveLocal(object, {3, 0, 0}, 0.2f).OnComplete([&] { hasArrived = true; });
	Tween::MoveLocal(object, {3, 0, 0}, 0.2f).Paused().Id("later").OnComplete([&] { hasArrived = true; });
	Sequence pulse;
	pulse.Append(Tween::Scale(object, 2, 0.2f)).Append(Tween::Scale(object, 1, 0.2f)).Loops(-1);
	Ref<SceneObject> gone = object;
	DestroyNow(object);
	run.Frames(5, ShortFrame);
	// Asks for completion, yet the paused tween went with its target, so its OnComplete must stay
	// silent.
	Tweens::Kill("later", true);
	CHECK(tween.IsOver());
	CHECK(pulse.IsOver());
	CHECK_FALSE(hasArrived);

	// The reference is empty by now. The call is logged and still returns a tween that can be set
	// up further, so a chain like this needs no check in between.
	Tween::Scale(gone, 2, 1).Ease(Ease::InBack).Play();
	CHECK(run.Logged("nothing to move"));

	SceneObject* other = NewAt(0);
	// Throws at each step, but the move itself must still arrive.
	Tween::MoveLocal(other, {3, 0, 0}, 0.2f).OnStep([] { throw std::runtime_error("no such sprite"); });
	run.Frames(2, ShortFrame);
	CHECK(PlaceOnX(other) == 3);
	CHECK(run.Logged("no such sprite"));
}
