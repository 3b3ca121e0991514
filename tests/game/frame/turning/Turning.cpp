/*
 * Tests how touches turn a tower or a stage and how the layers behind follow.
 * DiveruVivarGameplayButton tells taps from drags and passes both on through callbacks,
 * CameraRotator turns its pivot from them, and the background controllers shift pairs of pictures
 * so that one of them covers the middle. Several cases repeat with other screen widths or frame
 * rates, since neither may change the result. Where touches are involved, the screen size is set
 * before the camera manager starts.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/drawing/Drawing.h>
#include <game/frame/turning/CameraRotator.h>
#include <game/frame/turning/StageCameraController.h>

using namespace RadazTrovapark::DiveruVivar;
using namespace RadazTrovapark::MainMenu;

TEST_CASE("Taps are told from drags by all the way to the side, there and back, in windows of all sizes")
{
	// Each way lists places relative to the start, not steps. The limit grows with the width: 15
	// at 540, 30 at 1080 and 7.5 at 270, where 8 is already a drag. Only sideways travel counts,
	// and it adds up: 10 out and 10 back make 20, a drag that ends where it began, while 100
	// upwards is still a tap.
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
		// The order matters too: a tap is reported before the end of the touch.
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
	// Of -370 a whole turn drops out and leaves -10, which moves the pair the opposite way to 10.
	CHECK(both.Position().x == 10);
	for (const float turn : {-50.0f, 50.0f})
		for (int i = 0; i < 100; ++i)
		{
			background->PanBackground(turn);
			const float one = Scenes::FindObject("One")->Position().x, two = Scenes::FindObject("Two")->Position().x;
			// The two pictures have to stay one width apart, with the middle between them. A
			// hundred steps of 50 carry them several widths, so they must change places again and
			// again.
			CHECK(std::abs(one - two) == 1024);
			CHECK(std::min(one, two) <= 0);
			CHECK(std::max(one, two) >= 0);
		}
}

TEST_CASE("A stage turns at the same speed at any frame rate, before layers that never end and move the less the further away they are")
{
	for (const int framesPerSecond : {30, 60})
	{
		TestRun run;
		run.AddFile("scenes/stage.xml", R"(<scene uses="RadazTrovapark.MainMenu"><object name="Pivot" id="pivot"/>
			<object name="Near" id="near"><object name="Near1" id="near1"/><object name="Near2" id="near2" position="200 0"/></object>
			<object name="Far" id="far"><object name="Far1" id="far1"/><object name="Far2" id="far2" position="200 0"/></object>
			<object name="Front" id="front"><object name="Front1" id="front1"/><object name="Front2" id="front2" position="300 0"/></object>
			<object name="Cloud" id="cloud"><MeshRenderer/></object>
			<object name="Stage"><StageCameraController m_RotatingPivot="#pivot" m_RotateAxis="0 1 0" m_RotateSpeed="50" m_RotateOnAwake="true" BackgroundCameraController="#background"/></object>
			<object id="background"><BackgroundCameraController m_BackgroundWidth="200" m_BackgroundPanFactor="-10" m_BackgroundPanLayerMultiplier="-6" m_BackgroundRenderer="#cloud" m_MaterialScrollDirection="0.01 0"
				m_ForegroundParent="#front" m_ForegroundOne="#front1" m_ForegroundTwo="#front2" m_ForegroundWidth="300" m_ForegroundPanFactor="5"><m_BGLayers>
				<item m_BackgroundParent="#near" m_BackgroundOne="#near1" m_BackgroundTwo="#near2"/><item m_BackgroundParent="#far" m_BackgroundOne="#far1" m_BackgroundTwo="#far2"/></m_BGLayers></BackgroundCameraController></object></scene>)");
		Scenes::Load("stage");
		const auto x = [](const char* name) { return Scenes::FindObject(name)->Position().x; };
		run.Frames(framesPerSecond, 1. / framesPerSecond);
		CHECK(Scenes::FindObject("Pivot")->LocalAngles().y == doctest::Approx(50));
		// In one second the stage turns by 50. The first layer moves by 50 * -10 = -500; the next
		// one takes the multiplier off once, -10 + 6 = -4, and moves by -200.
		CHECK(x("Near") == doctest::Approx(-500));
		CHECK(x("Far") == doctest::Approx(-200));
		CHECK(x("Front") == doctest::Approx(1000)); // the other way
		// Sixty times the 0.01 of the scroll direction, at 30 frames a second as well as at 60, so
		// the scroll follows time and not the number of frames.
		CHECK(Scenes::FindObject("Cloud")->Get<MeshRenderer>()->OwnMaterial()->TextureOffset().x == doctest::Approx(0.6));
		const struct { const char *one, *two; float width; } layers[] = {{"Near1", "Near2", 200}, {"Far1", "Far2", 200}, {"Front1", "Front2", 300}};
		for (const auto& layer : layers)
		{
			CHECK(std::abs(x(layer.one) - x(layer.two)) == doctest::Approx(layer.width));
			// The sum is twice the point half way between the two. Pieces at -50 and 150 give 100,
			// within the width of 200; at 150 and 350 they would give 500 and leave the middle
			// bare.
			CHECK(std::abs(x(layer.one) + x(layer.two)) <= layer.width + 0.01f); // the middle lies between them
		}
		Scenes::FindOne<StageCameraController>()->PauseRotation();
		// The layers follow the stage's turning, so a paused stage has to leave them standing.
		run.Frame();
		CHECK(x("Far") == doctest::Approx(-200));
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
		// A fifth of a second at each rate, 6, 12 or 24 frames. The 100 of finger travel is
		// divided among them, so the speed is the same.
		const int frames = framesPerSecond / 5;
		area->TouchBeginCallback({});
		area->TouchBeginCallback({}); // another finger taps, and changes nothing
		// One of two fingers is lifted, so the first one must still be able to drag.
		area->TouchEndedCallback({});
		for (int i = 0; i < frames; ++i)
		{
			area->TouchMovedCallback({.DeltaPosition = {100.f / float(frames), 0}});
			run.Frame(1. / framesPerSecond);
		}
		// Half a degree for each unit of travel at this width.
		CHECK(angle() == doctest::Approx(50));
		area->TouchEndedCallback({});
		run.Frames(framesPerSecond, 1. / framesPerSecond);
		const float rest = angle();
		// The finger turned the tower at 250 degrees a second. A fade at 5 a second would add at
		// most 250 / 5 = 50, and 97 lies just below that sum of 100.
		CHECK(rest == doctest::Approx(97).epsilon(0.03));
		run.Frames(framesPerSecond, 1. / framesPerSecond);
		// Compared exactly: the fade must really end and not creep on by tiny amounts.
		CHECK(angle() == rest);
	}
}
