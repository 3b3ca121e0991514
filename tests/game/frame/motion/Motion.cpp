/*
 * Drives small motion components frame by frame and compares what they did to position, scale,
 * colour or visibility with values worked out by hand. Each case builds a TestRun first, then its
 * objects, either directly or from a scene written as text. The run's steps are what moves time
 * on, so the counts of frames sit just before or just after the moment when something should
 * change. Ends are often compared exactly, because a motion has to put back what it found and not
 * merely come near it.
 */
#include "TestRun.h"
#include <Radaz.Pausing/PauseManager.h>
#include <engine/animation/Timeline.h>
#include <game/frame/motion/BackgroundLightController.h>
#include <game/frame/motion/BouncyScale.h>
#include <game/frame/motion/CameraShakeController.h>
#include <game/frame/motion/FlashSceneObject.h>
#include <game/frame/motion/Pulse.h>
#include <game/frame/motion/RadazSpriteSequencer.h>
#include <game/frame/motion/TransformShake2D.h>

using namespace RadazTrovapark;
using Radaz::Pausing::PauseManager;

TEST_CASE("A camera shakes on the wanted axes and ends exactly where it stood")
{
	TestRun run;
	SceneObject* camera = SceneObject::New("camera");
	camera->SetLocalPosition({5, 6, 7});
	auto* shake = camera->Add<CameraShakeController>();
	shake->InitializeShake(0.2f, 0.4f, CameraShakeController::X);
	shake->ShakeCamera();
	run.Frames(27);
	CHECK(camera->LocalPosition() != glm::vec3(5, 6, 7));
	// Only X was asked for, so the other two axes must be untouched even in the middle of the
	// shake.
	CHECK(glm::vec2(camera->LocalPosition().y, camera->LocalPosition().z) == glm::vec2(6, 7));
	run.Frames(5);
	CHECK(camera->LocalPosition() == glm::vec3(5, 6, 7));
}

TEST_CASE("A trembling object holds its strength, fades, and stands still while the app is paused")
{
	TestRun run;
	SceneObject* object = SceneObject::New("tile");
	auto* shake = object->Add<TransformShake2D>();
	shake->StartShake();
	CHECK_FALSE(shake->IsRunning()); // nobody has said how
	auto values = std::make_shared<TransformShake2D::TransformShakeValues>();
	values->Duration = 0.5f;
	values->Amplitude = 100;
	// Strength holds for the 0.5 seconds of Duration, then fades at 2 a second, which takes
	// another half second. Frames in the pause don't count: after 30 + 25 moving frames it still
	// runs, after 65 it is over.
	values->Recovery = 2;
	shake->StartShake(values);
	run.Frames(30);
	PauseManager::Instance().Pause();
	const glm::vec3 frozen = object->LocalPosition();
	run.Seconds(2);
	CHECK(object->LocalPosition() == frozen);
	PauseManager::Instance().Resume();
	run.Frames(25);
	CHECK(shake->IsRunning());
	run.Frames(10);
	CHECK_FALSE(shake->IsRunning());
	CHECK(object->LocalPosition() == glm::vec3(0));
}

TEST_CASE("A pulse counts its cycles, glides back, rests and begins again")
{
	TestRun run;
	auto* pulse = SceneObject::New("heart")->Add<Pulse>();
	pulse->SetSpeed(12);
	int done = 0;
	pulse->CountedPulse(2, [&] { ++done; }, 1, true);
	// Were this call obeyed, nine cycles would replace the two and the first callback wouldn't
	// come between frames 59 and 62.
	pulse->CountedPulse(9, {}, 1, true); // doesn't interrupt
	run.Frames(59);
	CHECK(pulse->IsEnabled());
	run.Frames(3);
	CHECK(done == 1);
	CHECK_FALSE(pulse->IsEnabled());
	// The callback comes before the glide back to normal size. The last argument makes the pulse
	// start anew after its rest, which is why it is enabled again half a second later.
	run.Seconds(1);
	CHECK(pulse->Owner().LocalScale() == glm::vec3(1));
	run.Seconds(0.5);
	CHECK(pulse->IsEnabled());
	pulse->StopImmediate();
	CHECK(pulse->Owner().LocalScale() == glm::vec3(1));
	// Stopping has to cancel the repetition as well, so two seconds later there is neither a new
	// pulse nor a second callback.
	run.Seconds(2);
	CHECK_FALSE(pulse->IsEnabled());
	CHECK(done == 1);
}

TEST_CASE("What blinks is seen at the end as it was before")
{
	TestRun run;
	SceneObject* object = SceneObject::New("fish");
	FlashSceneObject blink(object);
	int done = 0;
	blink.Flash(3, 0.2f, [&] { ++done; });
	std::string seen;
	for (int i = 0; i < 7; ++i)
	{
		// A step slightly longer than the 0.2 interval makes each update cross exactly one change,
		// so rounding can't shift the pattern. Three flashes give three dark and light pairs, and
		// the seventh step shows that the object stays visible.
		run.Frame(0.2001);
		blink.UpdateFlash();
		seen += object->IsActive() ? '#' : '.';
	}
	CHECK(seen == ".#.#.##");
	CHECK(done == 1);
}

TEST_CASE("Stage lights change colour one after the other, to and fro")
{
	TestRun run;
	run.AddFile("scenes/lights.xml", R"(<scene uses="Radaz.Sprites">
		<object name="Right" id="right" position="100 0"><RadazSprite/><BackgroundLight m_Sprite="#right"/></object>
		<object name="Left" id="left" position="-100 0"><RadazSprite/><BackgroundLight m_Sprite="#left"/></object>
		<object><BackgroundLightController m_BackgroundLights="#right #left" m_Color1="#000000" m_Color2="#FFFFFF" m_ColorChangeTime="1"
			m_LightDelayTime="0.5" m_IdleRotateAngles="0 0 10"/></object></scene>)");
	Scenes::Load("lights");
	const auto red = [](const char* name) { return Scenes::FindObject(name)->Get<MeshRenderer>()->OwnMaterial()->Color().r; };
	run.Seconds(0.5);
	CHECK(red("Left") == doctest::Approx(0.5).epsilon(0.05));
	CHECK(red("Right") == 0);
	// At 1.5 seconds Left has spent one second going to white and half a second coming back. Right
	// began 0.5 seconds later and has just arrived.
	run.Seconds(1);
	CHECK(red("Left") == doctest::Approx(0.5).epsilon(0.1)); // on its way back
	CHECK(red("Right") > 0.95);
}

TEST_CASE("A timeline fades pictures and leaves them at the end of the fade")
{
	TestRun run;
	run.AddFile("scenes/fade.xml", R"(<scene><object id="flash"><MeshFilter/><MeshRenderer m_Materials=""/></object>
		<object><Timeline m_PlaysOnStart="true"/><MultipleRenderersFadeAsset at="0.5" length="1" SetStartAlphaOnGraphStart="true">
			<RendererInfos><item Renderer="#flash" StartAlpha="0.8" EndAlpha="0.2"/></RendererInfos></MultipleRenderersFadeAsset></object></scene>)");
	Scenes::Load("fade");
	Material* material = Scenes::FindObject("flash")->Get<MeshRenderer>()->OwnMaterial();
	run.Frames(2);
	// The fade begins only at 0.5 seconds, but SetStartAlphaOnGraphStart applies the 0.8 at once.
	// One second in, the fade is half way, (0.8 + 0.2) / 2 = 0.5, and after its end at 1.5 seconds
	// the 0.2 stays.
	CHECK(material->Color().a == doctest::Approx(0.8));
	run.Seconds(1);
	CHECK(material->Color().a == doctest::Approx(0.5).epsilon(0.05));
	run.Seconds(1);
	CHECK(material->Color().a == doctest::Approx(0.2));
}

TEST_CASE("A bounce goes from size to size, tells when it is over, and not when it was stopped")
{
	TestRun run;
	run.AddFile("scenes/tile.xml", R"(<scene><object name="tile" id="tile"><BouncyScale m_ItemToScale="#tile" m_DefaultDelay="0.5"><m_BounceValues>
		<item Scale="2 2 2" TimeToBounce="0.1" Easing="Linear"/><item Scale="1 1 1" TimeToBounce="0.2"/></m_BounceValues></BouncyScale></object></scene>)");
	Scenes::Load("tile");
	auto* bounce = Scenes::FindOne<BouncyScale>();
	const SceneObject& tile = bounce->Owner();
	int done = 0;
	bounce->Initialize(true);
	bounce->StartBounce([&] { ++done; });
	run.Frames(33);
	// The delay of 0.5 seconds has passed and half of the first 0.1 seconds too. Half way from 0
	// to 2 is 1.
	CHECK(tile.LocalScale().x == doctest::Approx(1).epsilon(0.2)); // half way up
	run.Frames(22);
	CHECK(tile.LocalScale() == glm::vec3(1));
	CHECK(done == 1);
	// The sum of the steps, 0.1 + 0.2, without the delay.
	CHECK(bounce->TotalTime() == doctest::Approx(0.3));
	bounce->StartBounce([&] { ++done; });
	// A stop in the middle still leaves the object at its final size, but the callback must stay
	// silent.
	bounce->StopBounce(true);
	run.Seconds(1);
	CHECK(tile.LocalScale() == glm::vec3(1));
	CHECK(done == 1);
}

TEST_CASE("A row of pictures goes round, or once to its end, and its sprite is hidden in between")
{
	TestRun run;
	run.AddFile("templates/SpriteAtlases/a/aData.xml", R"(<template><object name="aData"><RadazSpriteAtlasData _atlasName="a" _sprites="0 1 2" _createdVersion="1"/></object></template>)");
	run.AddFile("scenes/page.xml", R"(<scene uses="Radaz.Sprites RadazTrovapark"><object><RadazSpriteSequencer m_RadazSprite="#sprite" m_Sequence="0 1 2" m_FramesPerSecond="10" m_HideWhenNotPlaying="true"/></object>
		<object id="sprite"><RadazSprite _currentSprite="a/0"/></object></scene>)");
	auto& row = Scenes::Load("page")->Roots()[0]->Need<RadazSpriteSequencer>();
	const auto seen = [&](int frames)
	{
		std::string shown;
		for (int i = 0; i < frames; ++i)
		{
			run.Frame(0.1001);
			shown += row.Sprite()->Owner().IsActive() ? row.Sprite()->CurrentSprite() : "-";
		}
		return shown;
	};
	row.Play(-0.2f, true);
	// Starting at -0.2 seconds holds the first picture until time reaches 0. Steps of 0.1001 then
	// pass one picture each at 10 a second, hence 0 twice before the row goes round.
	CHECK(seen(7) == "0012012");
	int ends = 0;
	row.PlayOnce([&] { ++ends; });
	CHECK(seen(2) == "--");
	row.PlayOnce([&] { ++ends; }, true);
	// With true as second argument the last picture stays after the end, although the sprite is
	// otherwise hidden when nothing plays.
	CHECK(seen(4) == "1222");
	row.Stop();
	CHECK(ends == 2);
	row.SetSequence({});
	row.Play(0, true);
	// An empty sequence has no picture to set, so the sprite keeps the last one. New sequences
	// given while it plays are taken up without another Play.
	CHECK(seen(2) == "22");
	row.SetSequence({"0"});
	CHECK(seen(2) == "00");
	row.SetSequence({"1"});
	CHECK(seen(2) == "11");
}
