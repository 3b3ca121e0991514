/*
 * Checks where things end up when the window, a reserved area or their content changes size.
 * Screen edges are tested by resizing the window and running a frame, so that the components place
 * their objects anew. The reserved area is asked directly for a free position. The box and the
 * shelf are given sizes by hand, several in a row, because each result has to depend on the latest
 * size and not on the one before.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.UI.Components/RepositionToResizeCam.h>
#include <Radaz.UI.Components/SafeAreaScreenSpaceReservation.h>
#include <Radaz.UI.Components/Scaling.h>
#include <Radaz.UI.Components/ScreenAnchor.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/MeshRenderer.h>

using namespace Radaz::UI::Components;

TEST_CASE("What belongs to an edge of the screen stays there in every window")
{
	TestRun run;
	Drawing::SetScreenSize(540, 960);
	Radaz::Cameras::CameraManager::Init();
	// Objects start inactive, so that their components can be filled in before they begin to work.
	const auto put = [](const char* name, glm::vec3 place)
	{
		SceneObject* object = SceneObject::New(name);
		object->SetActive(false);
		object->SetPosition(place);
		return object;
	};
	SceneObject* home = put("home", {314, 605, 0}); // 78 below the upper edge
	auto* reposition = home->Add<RepositionToResizeCam>();
	reposition->DefaultSize = {768, 1366};
	reposition->RepositionAxis = RepositiontoResizeCamAxis::YOnly;
	reposition->TweakOffset = 78;
	SceneObject* corner = put("corner", {512, -384, 0}); // of the reference size
	corner->Add<ScreenAnchor>();
	for (SceneObject* object : {home, corner}) object->SetActive(true);

	// The view is 384 wide to each side, and top is 384 * height / width, held between 512 and
	// 682.667. So 540 x 960 gives 682.667, 450 x 1000 would give 853 and is cut to 682.667, and
	// 1600 x 800 would give 192 and is raised to 512.
	for (const auto& [width, height, top] : {std::tuple(540, 960, 682.667f), {600, 800, 512.f}, {450, 1000, 682.667f}, {1600, 800, 512.f}})
	{
		CAPTURE(width);
		Drawing::SetScreenSize(width, height);
		run.Frame();
		CHECK(std::abs(home->Position().y - (top - 78)) < 0.5f);
		CHECK(home->Position().x == 314);
		// The corner was set at (512, -384), half of 1024 x 768, and has to move to the corner of
		// the present view.
		CHECK(glm::distance(corner->Position(), {384, -top, 0}) < 0.5f);
	}
}

TEST_CASE("What would stand in a reserved part of the screen moves out of it, the nearer way to the middle")
{
	TestRun run;
	run.AddFile("scenes/test.xml", R"(<scene uses="Engine Radaz.UI.Components"><object id="badge" name="Badge" position="200 100"><BoxCollider3D m_Size="200 100 1"/>
		<SafeAreaScreenSpaceReservation _id="Badge" _collider="#badge"/></object></scene>)");
	Radaz::Core::CoreServices::Set<Radaz::UI::UIService>(std::make_shared<Radaz::UI::UIService>());
	Scenes::Load("test");
	// The badge covers x from 100 to 300 and y from 50 to 150. From (290, 60) it is 10 down to y
	// 50 but 190 left to x 100, so y changes; from (110, 140) it is 10 left but 90 down, so x
	// changes. The right edge is just as near to the first place, but leads away from the middle.
	const std::pair<glm::vec3, glm::vec3> cases[] = {{{290, 60, 5}, {290, 50, 5}}, {{110, 140, 5}, {100, 140, 5}}, {{310, 60, 5}, {310, 60, 5}}}; // the last one beside it
	for (const auto& [place, free] : cases) CHECK(glm::distance(RepositionToResizeCam::GetUpdatedSafeAreaReservationPosition(place), free) < 0.01f);
	Scenes::FindObject("Badge")->SetActive(false);
	CHECK(RepositionToResizeCam::GetUpdatedSafeAreaReservationPosition({290, 60, 5}).y == 60);
}

TEST_CASE("A box grows with its content; its middle is repeated whole, or stretched")
{
	for (const bool isStretched : {false, true})
	{
		TestRun run;
		for (const auto& [name, width] : {std::pair("Left", 40.f), {"Middle", 20.f}, {"Right", 40.f}})
		{
			SceneObject* piece = SceneObject::New(name);
			piece->Add<MeshFilter>()->SetMesh(Mesh::NewQuad({0, 0, width, 10}));
			piece->Add<MeshRenderer>()->SetSharedMaterial(Material::New());
		}
		SceneObject::New("End")->SetPosition({300, 0, 0});
		auto* box = SceneObject::New("Box")->Add<ScalableBox>();
		box->LeftPiece = Scenes::FindObject("Left");
		box->MiddlePiece = Scenes::FindObject("Middle");
		box->RightPiece = Scenes::FindObject("Right");
		box->ExpendAnchor = Scenes::FindObject("End");
		box->StretchTexture = isStretched;
		// A size given before the first frame has to be remembered and still hold after it.
		box->UpdateBoxSize(100); // before it has begun
		run.Frame();
		CHECK(box->MiddlePiece->LocalScale().x == doctest::Approx(2));
		// The 70 comes right after a scale of 0, so the middle piece's width can't be read from
		// its drawn bounds at that moment. Repeating rounds to a whole piece where stretching
		// gives 0.2.
		for (const auto& [content, repeated, stretched] : {std::tuple(100.f, 2.f, 2.f), {60.f, 0.f, 0.f}, {70.f, 1.f, 0.2f}})
		{
			box->UpdateBoxSize(content);
			CHECK(box->MiddlePiece->LocalScale().x == doctest::Approx(isStretched ? stretched : repeated));
		}
		CHECK(box->RightPiece->Position().x == 300);
	}
}

TEST_CASE("What grows with the screen's shape leaves the side to which it is anchored")
{
	TestRun run;
	Radaz::Cameras::CameraManager::Init();
	Radaz::Cameras::CameraManager::Instance().GUICamera()->orthographicSize = 384;
	SceneObject* object = SceneObject::New("Shelf");
	object->SetActive(false);
	auto* scaling = object->Add<ScaleToResolution>();
	scaling->Anchor = ScaleToResolutionAnchor::Left;
	scaling->Scale(2048, 1536);
	CHECK(object->LocalPosition().x == 0);
	scaling->Scale(2436, 1125);
	CHECK(object->LocalScale().x == doctest::Approx(1.624));
	// The shape goes from 4:3 to 2436 / 1125 = 2.165, which is 1.624 times as wide. Growing about
	// the middle would push the left side out, so the object moves right by 384 * 0.624 = 239.6.
	CHECK(object->LocalPosition().x == doctest::Approx(239.6).epsilon(0.001));
	scaling->Scale(2048, 1536);
	// Going back must give 0 again; a shift added to the current position would pile up.
	CHECK(object->LocalPosition().x == doctest::Approx(0));
}
