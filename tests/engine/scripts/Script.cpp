/*
 * Plays small scripts against a scene with a button and a text, and checks what comes of them: the
 * failure message, the recorded sound, or the positions of random fingers. Play() builds the
 * scene, runs frames until the script ends, the app quits or 2000 frames are over, and returns the
 * failure, which is empty when the script went through. PressedButton turns touches into two
 * fields that the scripts check by name.
 */
#include "TestRun.h"
#include <engine/audio/Recording.h>
#include <engine/core/Class.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/scripts/Monkey.h>
#include <engine/scripts/Script.h>
#include <engine/text/TextMesh.h>

namespace
{

// Counts what touches it, near enough.
class PressedButton : public Component
{
public:
	int m_Presses = 0;
	std::string m_Way;

protected:
	// Follows finger 0 alone, so the script's finger 1 leaves no trace. The touch is taken from
	// the screen to the world by the first enabled camera, which has to exist.
	void OnFrame() override
	{
		const Touch* touch = Touches::Find(0);
		if (!touch) return;
		const glm::vec2 at = Camera::AllEnabled().front()->PlaceAt(touch->position);
		if (touch->phase == TouchPhase::Began && glm::distance(at, glm::vec2(Owner().Position())) < 5) ++m_Presses;
		if (touch->phase == TouchPhase::Ended) m_Way = std::to_string(int(std::lround(at.x)));
	}

private:
	FIELDS(m_Presses, m_Way)
};
REGISTER(PressedButton)

std::string Play(const std::string& text)
{
	TestRun run;
	Drawing::SetScreenSize(540, 960);
	SceneObject* eye = SceneObject::New("Eye");
	eye->SetPosition({0, 0, -1000});
	auto* camera = eye->Add<Camera>();
	camera->isOrthographic = true;
	camera->orthographicSize = 683;
	SceneObject::New("Play")->Add<PressedButton>();
	// A second object of the same name, without a button: the presses counted in the scripts show
	// that the first one is meant.
	SceneObject::New("Play")->SetPosition({100, 50, 0});
	SceneObject::New("Title", SceneObject::New("Menu"))->Add<TextMesh>()->text = "Play again";
	Script& script = Script::PlayText(text, "round.play");
	for (int i = 0; i < 2000 && !script.HasEnded() && !App::IsQuitting(); ++i) run.Frame();
	// A script that is still waiting by then, such as "wait 100", is expected to fail because the
	// app ended first.
	script.AppIsEnding();
	const std::string failure = script.Failure();
	run.Logged(""); // errors are the script's business here
	return failure;
}

}

TEST_CASE("A script taps objects by name, drags and checks fields")
{
	// The drag starts 100 away from the button and adds no press, but its end sets m_Way to 200.
	// After quit nothing more may run, or the unknown command fly would make the script fail.
	CHECK(Play(R"(
		# a whole round
		wait for Play
		tap Play
		check Play.PressedButton.m_Presses 1
		drag -100 0 to 200 0 0.2
		check "Play.PressedButton.m_Way" 200
		finger 1 down 0 0
		finger 0 down Play
		finger 1 cancel
		finger 0 up
		wait until Play.PressedButton.m_Presses 2
		tap 270px 480px # the middle of the picture
		check Play.PressedButton.m_Presses 3
		key Escape
		background 3
		wait for Menu/Title
		check text "Play again"
		check gone Nobody
		quit
		fly)") == "");
}

TEST_CASE("A script saves what is heard between two lines")
{
	const TemporaryFolder folder;
	const std::string file = folder.path / "heard.wav";
	// The waits of a second on either side must not show up in the file: its length is the 0.5
	// between the record lines.
	CHECK(Play("wait 1\nrecord " + file + "\nwait 0.5\nrecord end\nwait 1") == "");
	CHECK(Recording::Read(file)->Seconds() == doctest::Approx(0.5).epsilon(0.05));
}

TEST_CASE("What goes wrong in a script says where and why")
{
	struct Case { const char* text; const char* error; };
	for (const Case& each : {Case{"wait 0.1\nfly", "round.play:2: there is no command \"fly\""}, {"tap Nobody", "round.play:1: there is no object Nobody"},
		{"wait for Nobody 0.5", "Nobody did not come"}, {"wait until Play.PressedButton.m_Presses 7 0.5", "should become \"7\", and is \"0\""}, {"check Play.PressedButton.m_Presses 7", "should be \"7\", and is \"0\""},
		{"check Play.PressedButton.m_Size 7", "PressedButton has no field m_Size"}, {"scene nowhere", "there is no scene nowhere"}, {"wait x", "expected a number, found \"x\""},
		{"tap Play Button", "\"Button\" is one word too many"}, {"tap \"Play", "the closing quote is missing"}, {"tap", "found the end of the line"},
		{"check text \"Game over\"", "no text on the screen says \"Game over\""}, {"finger 10 down 0 0", "from 0 to 9"},
		{"wait 100", "the app has ended before the script"}})
		CHECK_MESSAGE(Play(each.text).find(each.error) != std::string::npos, each.text);
}

TEST_CASE("An error in the log ends a script at once, however long it would still wait")
{
	TestRun run;
	const Script& script = Script::PlayText("wait 100");
	run.Frame();
	CHECK_FALSE(script.HasEnded());
	Log::Error("the lamp is broken");
	// No frame runs between the error and this check.
	CHECK(script.HasEnded());
	CHECK(run.Logged("the lamp is broken"));
}

TEST_CASE("The same seed gives the same random fingers")
{
	const auto play = [](int seed)
	{
		TestRun run;
		Drawing::SetScreenSize(540, 960);
		Monkey::Start(seed);
		std::string seen;
		for (int i = 0; i < 200; ++i)
		{
			run.Frame();
			// Keeps the x of each touch in each frame, cut to whole pixels, as one long text to
			// compare.
			for (const Touch& touch : Touches::All()) seen += std::to_string(int(touch.position.x)) + " ";
		}
		return seen;
	};
	CHECK(play(3) == play(3));
	CHECK(play(3) != play(4));
}
