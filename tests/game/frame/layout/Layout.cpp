/*
 * Places objects by the bounds of a renderer, by the scale of another object and by the shape of
 * the window, and lets one run out of time. The scenes are written so that each expected place can
 * be worked out from a few numbers.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/MeshRenderer.h>
#include <game/frame/layout/Alignment.h>
#include <game/frame/layout/RandomizedDecoration.h>
#include <game/frame/layout/ScaleToAspectRatio.h>

TEST_CASE("Things find their place at what is seen")
{
	TestRun run;
	run.AddFile("scenes/board.xml", R"(<scene><object id="plate" position="100 50 0" scale="2 2 1"><MeshFilter/><MeshRenderer/></object>
		<object name="Corner"><AlignToRenderer m_Reference="#plate" m_Anchor="UPPER_LEFT"/></object>
		<object name="Edge"><AlignToRenderer m_Reference="#plate" m_Anchor="BOTTOM"/></object>
		<object name="Aside" position="1 1"><RepositionToRenderer m_Renderer="#plate" m_OffsetDirection="Bottom_Left" m_Offset="0 -1 0"/></object>
		<object name="Wide"><AlignToScale m_TargetTransform="#plate" m_AlignOnStart="true"/></object></scene>)");
	Scenes::Load("board");
	// Scaled by 2 around (100, 50), the quad reaches from x 80 to 120 and from y 40 to 60.
	Scenes::FindObject("plate")->Get<MeshFilter>()->SetMesh(Mesh::NewQuad({-10, -5, 20, 10}));
	run.Frame();
	SceneObject* corner = Scenes::FindObject("Corner");
	corner->Get<AlignToRenderer>()->SetHardOffset({5, 0, 0});
	// The upper left corner (80, 60) plus the offset of 5; setting the offset aligns the object at
	// once.
	CHECK(corner->Position() == glm::vec3(85, 60, 0));
	corner->SetLocalScale(2);
	corner->Get<AlignToRenderer>()->Realign();
	// The offset grows with the object's own scale: 5 times 2 from 80 gives 90.
	CHECK(corner->Position() == glm::vec3(90, 60, 0));
	Scenes::FindObject("Edge")->Get<AlignToRenderer>()->Realign();
	CHECK(Scenes::FindObject("Edge")->Position() == glm::vec3(100, 40, 0));
	Scenes::FindObject("Aside")->Get<RepositionToRenderer>()->Reposition();
	// Here the plate's position does not count: its lower left, (-20, -10) from the middle, is
	// added to the object's own (1, 1) and the offset (0, -1).
	CHECK(Scenes::FindObject("Aside")->LocalPosition() == glm::vec3(-19, -10, 0));
	// Only the width is taken over from the plate, whose height is scaled by 2 as well.
	CHECK(Scenes::FindObject("Wide")->LocalScale() == glm::vec3(2, 1, 1));
}

TEST_CASE("The size for the most similar window is taken, and taken anew when the window changes")
{
	TestRun run;
	Headless::Begin(540, 960);
	Radaz::Cameras::CameraManager::Init();
	run.AddFile("scenes/title.xml", R"(<scene><object name="Title"><ScaleToAspectRatio><m_ScaleInfo>
		<item ScreenSize="540 960"/><item ScreenSize="600 800" Scale="0.8" PositionOffset="0 -30 0"/></m_ScaleInfo></ScaleToAspectRatio></object></scene>)");
	Scenes::Load("title");
	run.Frames(2);
	SceneObject* title = Scenes::FindObject("Title");
	CHECK(title->LocalScale().x == 1);
	// Going there and back twice shows that the offset is counted from the original place; if it
	// added up, the second turn would give -60.
	for (int again = 0; again < 2; ++again)
	{
		Drawing::SetScreenSize(600, 800);
		run.Frames(2);
		CHECK(title->LocalScale().x == 0.8f);
		CHECK(title->Position().y == -30);
		Drawing::SetScreenSize(540, 960);
		run.Frames(2);
	}
	CHECK(title->Position().y == 0);
}

TEST_CASE("What has a time to live is gone after it")
{
	TestRun run;
	// The Ref turns empty when its object is destroyed, so it can still be asked afterwards.
	Ref<SceneObject> object = SceneObject::New("spark");
	object->Add<DestroyAfterDelay>()->BeginTimer(0.5f);
	// After 29 frames half a second must not be over yet, and after 32 it must be.
	run.Frames(29);
	CHECK(object);
	run.Frames(3);
	CHECK_FALSE(object);
}
