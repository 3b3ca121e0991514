#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.UI.Components/RepositionToResizeCam.h>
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
