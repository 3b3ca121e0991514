#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.UI.Components/RepositionToResizeCam.h>
#include <Radaz.UI.Components/SafeAreaScreenSpaceReservation.h>
#include <Radaz.UI.Components/ScreenAnchor.h>
#include <engine/drawing/Drawing.h>

using namespace Radaz::UI::Components;

TEST_CASE("What belongs to an edge of the screen stays there in every window")
{
	TestRun run;
	Drawing::SetScreenSize(540, 960);
	Radaz::Cameras::CameraManager::Init();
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

	for (const auto& [width, height, top] : {std::tuple(540, 960, 682.667f), {600, 800, 512.f}, {450, 1000, 682.667f}, {1600, 800, 512.f}})
	{
		CAPTURE(width);
		Drawing::SetScreenSize(width, height);
		run.Frame();
		CHECK(std::abs(home->Position().y - (top - 78)) < 0.5f);
		CHECK(home->Position().x == 314);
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
	const std::pair<glm::vec3, glm::vec3> cases[] = {{{290, 60, 5}, {290, 50, 5}}, {{110, 140, 5}, {100, 140, 5}}, {{310, 60, 5}, {310, 60, 5}}}; // the last one beside it
	for (const auto& [place, free] : cases) CHECK(glm::distance(RepositionToResizeCam::GetUpdatedSafeAreaReservationPosition(place), free) < 0.01f);
	Scenes::FindObject("Badge")->SetActive(false);
	CHECK(RepositionToResizeCam::GetUpdatedSafeAreaReservationPosition({290, 60, 5}).y == 60);
}
