#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/drawing/Drawing.h>
#include <game/frame/turning/DiveruVivarBackgroundCameraController.h>
#include <game/frame/turning/DiveruVivarGameplayButton.h>

using namespace RadazTrovapark::DiveruVivar;

TEST_CASE("Taps are told from drags by all the way to the side, there and back, in windows of all sizes")
{
	const struct { int width; std::vector<glm::vec2> way; const char* heard; } cases[] = {
		{540, {}, "fired up "},
		{540, {{15, 0}}, "fired up "},
		{540, {{16, 0}}, "up "},
		{540, {{10, 0}, {0, 0}}, "up "},
		{540, {{5, 100}}, "fired up "},
		{1080, {{30, 0}}, "fired up "},
		{270, {{8, 0}}, "up "},
	};
	for (const auto& each : cases)
	{
		TestRun run;
		Drawing::SetScreenSize(each.width, each.width * 16 / 9);
		Radaz::Cameras::CameraManager::Init();
		auto* area = SceneObject::New("Area")->Add<DiveruVivarGameplayButton>();
		std::string heard;
		area->ButtonFiredCallback.Add(area, [&](auto) { heard += "fired "; });
		area->TouchEndedCallback.Add(area, [&](auto) { heard += "up "; });
		const glm::vec2 start(100, 100);
		CHECK(area->OnTouchBegan({.Position = start}));
		for (const glm::vec2 place : each.way) area->OnTouchMoved({.Position = start + place});
		area->OnTouchEnded({});
		CHECK(heard == each.heard);
	}
}

TEST_CASE("The background never ends, however far and whichever way the camera turns")
{
	TestRun run;
	run.AddFile("scenes/turning.xml", R"(<scene uses="RadazTrovapark.DiveruVivar"><object name="Both" id="both"><object name="One" id="one"/><object name="Two" id="two" position="1024 0 0"/>
		<DiveruVivarBackgroundCameraController m_BackgroundParent="#both" m_BackgroundOne="#one" m_BackgroundTwo="#two"/></object></scene>)");
	Scenes::Load("turning");
	SceneObject& both = *Scenes::FindObject("Both");
	auto* background = both.Get<DiveruVivarBackgroundCameraController>();
	background->PanBackground(-370);
	CHECK(both.Position().x == 10);
	for (const float turn : {-50.0f, 50.0f})
		for (int i = 0; i < 100; ++i)
		{
			background->PanBackground(turn);
			const float one = Scenes::FindObject("One")->Position().x, two = Scenes::FindObject("Two")->Position().x;
			CHECK(std::abs(one - two) == 1024);
			CHECK(std::min(one, two) <= 0);
			CHECK(std::max(one, two) >= 0);
		}
}
