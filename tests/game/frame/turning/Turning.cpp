#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/drawing/Drawing.h>
#include <game/frame/turning/CameraRotator.h>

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

TEST_CASE("A tower turns as far as the finger goes, then on for a while, at any frame rate")
{
	for (const int framesPerSecond : {30, 60, 120})
	{
		TestRun run;
		Drawing::SetScreenSize(540, 960);
		Radaz::Cameras::CameraManager::Init();
		run.AddFile("scenes/tower.xml", R"(<scene uses="RadazTrovapark RadazTrovapark.DiveruVivar"><object name="Pivot" id="pivot"/><object name="Area" id="area"><DiveruVivarGameplayButton/></object>
			<object name="Both" id="both"><object id="one"/><object id="two" position="1024 0 0"/><DiveruVivarBackgroundCameraController m_BackgroundParent="#both" m_BackgroundOne="#one" m_BackgroundTwo="#two"/></object>
			<object name="Rotator"><CameraRotator m_CameraPivot="#pivot" m_InputController="#area" m_BackgroundController="#both" m_MommentumDampened="5"/></object></scene>)");
		Scenes::Load("tower");
		auto* area = Scenes::FindOne<DiveruVivarGameplayButton>();
		const auto angle = [] { return Scenes::FindObject("Pivot")->LocalAngles().y; };
		const int frames = framesPerSecond / 5;
		area->TouchBeginCallback({});
		area->TouchBeginCallback({}); // another finger taps, and changes nothing
		area->TouchEndedCallback({});
		for (int i = 0; i < frames; ++i)
		{
			area->TouchMovedCallback({.DeltaPosition = {100.f / float(frames), 0}});
			run.Frame(1. / framesPerSecond);
		}
		CHECK(angle() == doctest::Approx(50));
		area->TouchEndedCallback({});
		run.Frames(framesPerSecond, 1. / framesPerSecond);
		const float rest = angle();
		CHECK(rest == doctest::Approx(97).epsilon(0.03));
		run.Frames(framesPerSecond, 1. / framesPerSecond);
		CHECK(angle() == rest);
	}
}
