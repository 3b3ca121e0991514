/*
 * Takes pictures of part of a scene and checks their size, their pixels and that the things shown
 * are afterwards as before; then checks how long released textures are kept. TakeScreenshot fills
 * a texture and fits the target renderer to the things it shows. ReleaseRenderTexture gives the
 * texture to a pool, from which AssignRenderTexture can hand it out again.
 */
#include "TestRun.h"
#include <engine/drawing/Headless.h>
#include <engine/drawing/Picture.h>
#include <engine/drawing/Sheet.h>
#include <game/frame/cameras/CameraUtilities.h>

using namespace RadazTrovapark::CameraUtilities;

TEST_CASE("A picture of some things shows them alone, in their place, and leaves them as they were")
{
	TestRun run;
	Headless::Begin(64, 64);
	run.AddFile("data/Materials/Red.xml", "<Material shader=\"Sprite\" _Color=\"#FF0000\"/>");
	// Left reaches from x -100 to 0 and Right from 50 to 150, together 250 by 200 around 25 20.
	// InBetween stands in the gap, nearer to the camera, and must not appear.
	run.AddFile("scenes/puzzle.xml", R"(<scene uses="Engine">
		<object name="Puzzle">
			<object name="Left" position="-50 20"><Sheet size="100 200"/><MeshRenderer m_Materials="Materials/Red"/></object>
			<object name="Right" position="100 20"><Sheet size="100 200"/><MeshRenderer m_Materials="Materials/Red"/></object>
		</object>
		<object name="InBetween" position="25 20 -5"><Sheet size="40 40"/><MeshRenderer/></object>
		<object name="Parent" scale="2"><object name="Target"><Sheet size="1 1"/><MeshRenderer m_Materials="Materials/Red"/></object></object>
		<object name="Camera" position="0 0 -100"><Camera enabled="false" layers="Screenshot" background="#00000000"/></object>
	</scene>)");
	Scenes::Load("puzzle");
	run.Frame();

	// For 200 the closest power of two is 256, which is 56 away, while 128 is 72 away; so CLOSEST
	// and HIGHER agree here.
	const struct { ePowerOfTwo powerOfTwo; int width, height; } sizes[] = {{ePowerOfTwo::CLOSEST, 256, 256}, {ePowerOfTwo::HIGHER, 256, 256}, {ePowerOfTwo::NONE, 250, 200}};
	for (const auto& each : sizes)
	{
		CameraUtilityParams parameters(*Scenes::FindObject("Camera")->Get<Camera>(), "Puzzle");
		parameters.RootObject = Scenes::FindObject("Puzzle");
		parameters.TargetRenderer = Scenes::FindObject("Target")->Get<Renderer>();
		parameters.ScreenshotOffset = glm::vec3(1000, 0, 0);
		parameters.PowerOfTwo = each.powerOfTwo;
		Ref<RenderTexture> texture;
		TakeScreenshot(texture, parameters);
		REQUIRE(texture);
		CHECK(texture->Width() == each.width);
		CHECK(texture->Height() == each.height);
		const Picture picture = texture->Read();
		// At a width of 250 the looks fall on 50, 125 and 200: the middle of Left, the empty gap
		// from 100 to 150, and the middle of Right.
		CHECK(picture.At(each.width / 5, each.height / 2) == glm::u8vec4(255, 0, 0, 255));
		CHECK(picture.At(each.width / 2, each.height / 2).a == 0);
		CHECK(picture.At(each.width * 4 / 5, each.height / 2) == glm::u8vec4(255, 0, 0, 255));
		ReleaseRenderTexture(texture);
	}
	CHECK(glm::distance(Scenes::FindObject("Target")->Position(), {25, 20, 0}) < 0.01f);
	// The size in the world counts: the parent's scale of 2 has to be allowed for.
	CHECK(glm::distance(Scenes::FindObject("Target")->WorldScale(), {250, 200, 1}) < 0.01f);
	// The picture was asked for with an offset of 1000 and a camera for another layer; neither may
	// leave a trace.
	CHECK(Scenes::FindObject("Left")->Position().x == -50);
	CHECK(Scenes::FindObject("Left")->Layer() == 0);
}

TEST_CASE("Textures wait in the pool for the next picture, but not for ever and not without end")
{
	TestRun run;
	Ref<RenderTexture> first, second, third;
	AssignRenderTexture(first, "first", 4096, 2048, false, true);
	AssignRenderTexture(second, "second", 2048, 2048, false, true);
	AssignRenderTexture(third, "third", 16, 16, false, true);
	// Second references, to see whether the textures live on after their release. A Ref is false
	// once its texture is destroyed.
	const Ref<RenderTexture> oldest = first, newest = third;
	ReleaseRenderTexture(first);
	ReleaseRenderTexture(second);
	run.Frame();
	CHECK(oldest);
	ReleaseRenderTexture(third);
	run.Frame();
	// Two could wait in the pool; the third drives out the one released first.
	CHECK_FALSE(oldest);
	Ref<RenderTexture> next;
	AssignRenderTexture(next, "next", 16, 16, false, true);
	CHECK(next == newest);
	ReleaseRenderTexture(next);
	// Just over five minutes, after which a texture goes even though nothing drives it out.
	run.Seconds(301);
	CHECK_FALSE(newest);
}
