#include "TestRun.h"
#include <engine/core/FrameLoop.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/overlay/Overlay.h>
#include <engine/text/TextMesh.h>

namespace
{

// A game below a button in the screen's upper left corner.
struct CoveredGame : Component
{
	bool hasButton = true;
	int presses = 0, touchesHeard = 0;

	void OnFrame() override
	{
		touchesHeard += int(Touches::All().size());
		if (hasButton && Overlay::Button({0, 0}, {100, 50}, "Debug")) ++presses;
	}
};

}

TEST_CASE("A button takes its finger from everybody below, and is gone when nobody asks for it any more")
{
	TestRun run;
	auto* game = SceneObject::New("Game")->Add<CoveredGame>();
	FrameLoop::Add<CoveredGame>(FramePhase::Input, [&] { game->touchesHeard += int(Touches::All().size()); }); // an early listener
	const auto tap = [&](glm::vec2 place)
	{
		Touches::Press(0, place);
		run.Frame();
		Touches::Release(0);
		run.Frame();
	};
	const glm::vec2 button(50, Drawing::ScreenSize().y - 25), below(50, Drawing::ScreenSize().y - 75);

	run.Frame();
	CHECK(Scenes::FindOne<TextMesh>()->text == "Debug");
	tap(button);
	CHECK(game->presses == 1);
	CHECK(game->touchesHeard == 0);
	tap(below);
	CHECK(game->presses == 1);
	CHECK(game->touchesHeard == 4);

	game->hasButton = false;
	tap(button); // pressed in the very frame in which it goes
	CHECK(Camera::AllEnabled().empty());
	tap(button);
	CHECK(game->touchesHeard == 8);
	game->hasButton = true;
	run.Frame();
	CHECK(game->presses == 1);
}

TEST_CASE("A text can be written in, and a long list is pulled by a finger")
{
	struct Tools : Component
	{
		std::string name = "é";
		float scroll = 0;
		void OnFrame() override
		{
			Overlay::TextField({0, 0}, {200, 40}, name);
			Overlay::BeginScroll({0, 50}, {200, 100}, scroll);
			for (int i = 0; i < 20; ++i) Overlay::Label({0, i * 25}, {200, 25}, std::to_string(i), {});
			Overlay::EndScroll();
		}
	};
	TestRun run;
	auto* tools = SceneObject::New("Tools")->Add<Tools>();
	const auto shown = [&]
	{
		run.Frames(2);
		std::string texts;
		for (const TextMesh* text : Scenes::FindAll<TextMesh>()) texts += text->text + " ";
		return texts;
	};
	const float height = float(Drawing::ScreenSize().y);
	CHECK(shown() == "é  0 1 2 3 ");
	Keys::Type("nobody listens");
	Touches::Press(0, {50, height - 20});
	run.Frame();
	Touches::Release(0);
	run.Frame();
	Keys::Type("\b日本x\b");
	CHECK(shown() == "日本|  0 1 2 3 ");

	Touches::Press(0, {50, height - 140});
	run.Frame();
	Touches::Move(0, {50, height - 90});
	run.Frame();
	Touches::Release(0);
	Keys::Type("more");
	CHECK(shown() == "日本  2 3 4 5 ");
	tools->scroll = INFINITY;
	CHECK(shown() == "日本  16 17 18 19 ");
}

TEST_CASE("An overlay that doesn't change isn't drawn again")
{
	Headless::Begin(200, 100);
	TestRun run;
	auto* game = SceneObject::New("Game")->Add<CoveredGame>();
	const auto isDrawn = [&]
	{
		run.Frame();
		const bool isNew = Drawing::HasNewPicture();
		Drawing::ShowInWindow(200, 100);
		return isNew;
	};
	run.Frames(2);
	CHECK(isDrawn());
	CHECK_FALSE(isDrawn());
	game->hasButton = false;
	CHECK(isDrawn());
	CHECK_FALSE(isDrawn());
}
