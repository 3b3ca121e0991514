#include "TestRun.h"
#include <engine/animation/Animator.h>

namespace
{

constexpr double BlendFrame = 0.1;

// Counts the frames of its state, and has enough after some.
struct Patience : StateBehaviour
{
	int frames = 0;
	int left = 0;
	std::string heard;

	void OnStateEnter(Animator&, int) override
	{
		heard += '[';
		left = frames;
	}
	void OnStateUpdate(Animator& animator, int) override { if (--left == 0) animator.SetTrigger("Bored"); }
	void OnStateExit(Animator&, int) override { heard += ']'; }

	FIELDS(frames)
};
REGISTER(Patience)

// A saw that turns, cuts while it is told to, grows with its size and jumps after half a turn.
struct Saw
{
	TestRun run;
	Animator* animator = nullptr;

	explicit Saw(const std::string& transitions)
	{
		run.AddFile("animations/Turn.xml", "<clip length='0.4' loop='true' position.x='0 0'/>");
		run.AddFile("animations/Cut.xml", "<clip length='0.3' position.x='0 10'/>");
		run.AddFile("animations/Big.xml", "<clip length='0.3' position.x='0 20'/>");
		run.AddFile("animations/Jump.xml", "<clip length='0.3'/>");
		run.AddFile("data/Saw.xml", "<AnimatorController m_Clips='Turn Cut Big Jump'><m_Transitions>" + transitions + R"(</m_Transitions>
			<m_Behaviours><Patience state="Cut" frames="2"/></m_Behaviours></AnimatorController>)");
		animator = SceneObject::New("Saw")->Add<Animator>();
		animator->SetController(Resources::Load<AnimatorController>("Saw"));
	}

	// The first letters of the states that it is in after so many frames.
	std::string States(int frames)
	{
		std::string states;
		for (int i = 0; i < frames; ++i)
		{
			run.Frame(BlendFrame);
			states += animator->State()[0];
		}
		return states;
	}

	float X() const { return animator->Owner().LocalPosition().x; }
};

}

TEST_CASE("an animator goes on as its values, triggers and the time of its clips say")
{
	Saw saw(R"(<go from="Turn" to="Cut" when="Cut, not IsBroken" blend="0.2"/><go from="Cut" to="Turn" when="not Cut" blend="0.2"/>
		<go to="Big" when="SizeID >= 3"/><go from="Big" to="Turn" when="SizeID < 3" exitTime="1"/>
		<go from="Turn" to="Jump" when="Hop" exitTime="0.5"/><go from="Jump" to="Turn"/>)");
	Animator* animator = saw.animator;
	CHECK(saw.States(1) == "T");
	animator->SetBool("IsBroken", true);
	animator->SetBool("Cut", true);
	CHECK(saw.States(2) == "TT");
	animator->SetBool("IsBroken", false);
	CHECK(saw.States(2) == "CC"); // in the same frame, and holds its last moment
	CHECK(saw.X() == doctest::Approx(5));
	CHECK(saw.States(4) == "CCCC");
	animator->SetBool("Cut", false);
	CHECK(saw.States(2) == "TT");
	CHECK(saw.X() == doctest::Approx(5));

	animator->SetInteger("SizeID", 3); // from wherever it is, but only once
	CHECK(saw.States(2) == "BB");
	CHECK(animator->NormalizedTime() > 0);
	animator->SetInteger("SizeID", 2);
	CHECK(saw.States(3) == "BTT");
	CHECK(animator->Integer("SizeID") == 2);

	animator->SetTrigger("Hop"); // half a turn is over at 0.2 s, and again one turn later
	CHECK(saw.States(5) == "JJJTT");
	saw.States(2);
	animator->SetTrigger("Hop");
	CHECK(saw.States(2) == "TT");
	animator->ResetTrigger("Hop");
	CHECK(saw.States(5) == "TTTTT");
	animator->SetTrigger("Cut"); // transitions ask for it, so there is no other way there
	CHECK(saw.States(2) == "CT");
}

TEST_CASE("a trigger that nobody waits for is forgotten; with one, a state also begins again")
{
	Saw saw(R"(<go from="Cut" to="Jump" when="Hop"/><go to="Big" when="Grow, SizeID = 1"/>)");
	Animator* animator = saw.animator;
	saw.States(1);
	animator->SetTrigger("Hop");
	CHECK(saw.States(1) == "T");
	animator->Play("Cut");
	CHECK(saw.States(2) == "CC");

	animator->SetFloat("SizeID", 1);
	animator->SetTrigger("Grow");
	CHECK(saw.States(3) == "BBB");
	CHECK(animator->NormalizedTime() > 0.5f);
	animator->SetTrigger("Grow");
	CHECK(saw.States(1) == "B");
	CHECK(animator->NormalizedTime() == 0);
}

TEST_CASE("behaviours hear of their state, each animator's own")
{
	Saw saw(R"(<go from="Cut" to="Turn" when="Bored"/>)");
	auto* other = SceneObject::New("Other saw")->Add<Animator>();
	other->SetController(saw.animator->Controller());
	saw.States(1);
	saw.animator->Play("Cut");
	CHECK(saw.States(4) == "CCTT");
	const auto heard = [](Animator* animator) { return static_cast<Patience&>(*animator->Behaviours().front()).heard; };
	CHECK(heard(saw.animator) == "[]");
	CHECK(heard(other) == "");

	saw.animator->Play("Cut");
	saw.States(1);
	saw.animator->CrossFade("Turn", 0.2f);
	saw.States(2);
	CHECK(heard(saw.animator) == "[][");
	saw.States(1);
	CHECK(heard(saw.animator) == "[][]"); // when nothing of the cut is seen any more
	saw.animator->Play("Cut");
	saw.States(1);
	saw.animator->CrossFade("Turn", 9);
	saw.States(1);
	saw.animator->CrossFade("Jump", 9);
	saw.States(1);
	CHECK(heard(saw.animator) == "[][][]"); // two others are on their way
}

TEST_CASE("mistakes in transitions are told")
{
	Saw lost(R"(<go from="Turn" to="Crash" when="Cut"/><go from="Turn" to="Big" exitTime="2"/>)");
	CHECK(lost.run.Logged("Saw: a transition leads from \"Turn\" to \"Crash\""));
	CHECK(lost.run.Logged("the exit time from \"Turn\" to \"Big\" is 2"));
	lost.animator->SetBool("Cut", true);
	CHECK(lost.States(2) == "TT");
	for (const std::string wrong : {"Cut now", "SizeID > x", "SizeID => 1", "> 1", "not", "Cut,"})
	{
		CAPTURE(wrong);
		AnimatorCondition condition;
		CHECK_THROWS(Value<AnimatorCondition>::Read(condition, TextSource(wrong)));
	}
}
