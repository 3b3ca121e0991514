/*
 * Plays short clips by name on a character loaded from a scene, and checks which one is on, where
 * it has put the character and what observers are told. Each clip leaves x at a value of its own,
 * so the position shows which clip works. A listener turns notifications into text, and reading
 * that text empties it, so a check sees only what came since the last reading.
 */
#include "TestRun.h"
#include <Radaz.Animations/RadazAnimator.h>

using namespace Radaz::Animations;
using Radaz::Patterns::Observer::ISubject;
using Radaz::Patterns::Observer::Notification;

namespace
{

struct AnimatorListener : Component, Radaz::Patterns::Observer::IObserver
{
	std::string heard;

	void OnNotify(ISubject&, const std::any& args) override
	{
		const auto& told = std::any_cast<const Notification&>(args);
		// The second argument of a notification has to be a std::string with the animation's name,
		// or the cast throws. Every key but ON_PLAY_ANIMATION is written down as an end.
		heard += (told.Key == RadazAnimator::ON_PLAY_ANIMATION ? "plays " : "ended ") + std::any_cast<std::string>(told.Args[1]) + ", ";
	}
};

// A character whose clips last half a second and move it along x: Idle to 0 (round and round), Kick to 10, Bow to 20.
struct AnimatedCharacter : TestRun
{
	RadazAnimator* animator = nullptr;
	AnimatorListener* listener = nullptr;

	AnimatedCharacter()
	{
		AddFile("animations/Idle.xml", R"(<clip length="0.5" loop="true" position.x="0 0"/>)");
		AddFile("animations/Kick.xml", R"(<clip length="0.5" ease="Linear" position.x="0 0, 0.5 10"/>)");
		AddFile("animations/Bow.xml", R"(<clip length="0.5" position.x="0 20"/>)");
		AddFile("animations/Wave.xml", R"(<clip length="0.5" position.x="0 30"/>)");
		// Wave is left out of the controller on purpose: the one placeholder is the free place
		// which a later clip can take.
		AddFile("data/Moves.xml", R"(<AnimatorController m_Clips="Idle Kick Bow" m_Placeholders="1"/>)");
		AddFile("scenes/room.xml", R"(<scene uses="Radaz.Animations"><object name="Character">
			<RadazAnimator _defaultAnimations="Idle"/><Animator m_Controller="Moves"/></object></scene>)");
		SceneObject* object = Scenes::Load("room")->Roots()[0];
		animator = object->Get<RadazAnimator>();
		listener = SceneObject::New("Listener")->Add<AnimatorListener>();
		animator->RegisterObserver(*listener);
		Frames(2);
	}

	std::string Heard() { return std::exchange(listener->heard, {}); }
	float X() { return animator->Owner().LocalPosition().x; }
};

}

TEST_CASE_FIXTURE(AnimatedCharacter, "what was played is followed by what waits, then by an idle animation")
{
	CHECK(animator->IsPlaying("Idle"));
	// That is more than two rounds of half a second, and none of them may be reported.
	Seconds(1.2);
	CHECK(Heard() == ""); // it goes round without an end

	animator->Play("Bow", {.Queue = true}); // waits for the idle one's end
	CHECK(animator->CurrentAnimation() == "Idle");
	// About 0.3 s of Idle's third round are left, so Bow has begun by now. Its only key lies at
	// time 0, which puts x at 20 from its first moment.
	Seconds(0.5);
	CHECK(X() == 20);
	CHECK(Heard() == "ended Idle, plays Bow, ");
	std::string ended;
	// Without Queue the running clip is cut off at once, and its end is told before the new start.
	animator->Play("Kick", {.ClipEndedCallback = {listener, [&](const std::string& name) { ended += name; }}});
	CHECK(Heard() == "ended Bow, plays Kick, ");
	Seconds(0.6);
	CHECK(ended == "Kick");
	CHECK(Heard() == "ended Kick, plays Idle, ");
	CHECK(animator->GetAnimationClipLength("Kick") == 0.5f);
}

TEST_CASE_FIXTURE(AnimatedCharacter, "an animation can go round, to and fro, or stay at its end")
{
	animator->Play("Kick", {.WrapMode = WrapMode::Loop});
	// Four rounds of 0.5 s and half of a fifth: Kick runs evenly from 0 to 10, so x is near 5.
	Seconds(2.25);
	CHECK(std::abs(X() - 5) < 1.1f);
	CHECK(Heard() == "ended Idle, plays Kick, ");

	animator->Play("Kick", {.Speed = 2, .WrapMode = WrapMode::PingPong});
	// At double speed one way takes 0.25 s. After 0.375 s the clip is half way back, near 5 again,
	// and the next frame must make x smaller.
	Seconds(0.375);
	CHECK(std::abs(X() - 5) < 1.1f);
	const float before = X();
	Frame();
	CHECK(X() < before);
	animator->Play("Bow"); // also while it runs backwards
	// The way back has a negative speed. Bow names no speed of its own and must get 2, not -2.
	CHECK(animator->Speed() == 2);
	animator->Play("Idle", {.Speed = 1, .WrapMode = WrapMode::PingPong}); // also one that would go round
	// Each way lasts 0.5 s and is looked at in its middle, at 0.25, 0.75, 1.25 and 1.75 s, so the
	// sign changes every time.
	for (const float speed : {1, -1, 1, -1})
	{
		Seconds(0.25);
		CHECK(animator->Speed() == speed);
		Seconds(0.25);
	}

	animator->Play("Kick", {.Speed = 1, .WrapMode = WrapMode::ClampForever});
	Heard();
	// Kick ends after 0.5 s and holds its last value. Its end is told once, and no idle animation
	// follows.
	Seconds(3);
	CHECK(X() == 10);
	CHECK(Heard() == "ended Kick, ");
	CHECK_FALSE(animator->IsPlaying());
}

TEST_CASE_FIXTURE(AnimatedCharacter, "an end can be answered with another animation, and an unknown one changes nothing")
{
	// The callback starts Bow while Kick's end is still being handled, and Bow must win over the
	// idle animation that would follow otherwise.
	animator->Play("Kick", {.ClipEndedCallback = {listener, [this](const std::string&) { animator->Play("Bow", {.WrapMode = WrapMode::ClampForever}); }}});
	Seconds(0.7);
	CHECK(X() == 20);
	animator->Play("Nothing");
	Seconds(0.1);
	CHECK(X() == 20);
	CHECK_FALSE(animator->IsPlaying());
}

TEST_CASE_FIXTURE(AnimatedCharacter, "an idle animation goes on, also when one that stops at its end is played in its place")
{
	auto* moves = AnimatorOverrideController::New(Resources::Load<AnimatorController>("Moves"));
	// Kick has no loop of its own, unlike Idle. After 1.25 s it is in the middle of a third round
	// only if the animator starts it again each time.
	moves->Exchange(moves->Find("Idle"), moves->Find("Kick"));
	animator->SetAnimationController(moves);
	Seconds(1.25);
	CHECK(std::abs(X() - 5) < 1.1f);
}

TEST_CASE_FIXTURE(AnimatedCharacter, "clips that come later take the free places")
{
	auto* wave = Resources::Load<AnimationClip>("Wave");
	animator->PlayAnimationClip(wave, {.WrapMode = WrapMode::Loop}, true);
	Frames(2);
	CHECK(X() == 30);
	// The clip is played under the name of the place it took, but line by line below it can still
	// be removed by its own name, Wave.
	CHECK(animator->CurrentAnimation() == "Custom000");
	// Wave has used up the only placeholder, so this clip is refused with a message.
	animator->AddAnimationClip(AnimationClip::New("Another", 1));
	CHECK(Logged("there is no place left for the animation Another"));
	animator->RemoveAnimationClip("Wave");
	CHECK_FALSE(animator->HasAnimation("Wave"));
}
