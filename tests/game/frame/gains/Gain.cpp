/*
 * Sends numbers up from a copy of the Gain prefab and looks at the texts below it to see where
 * they stand and how many are active. A place in the world is turned into one in the picture of
 * the main camera, so the tests move and turn that camera between the calls. Time has to pass
 * between two calls of NumberAfter, which returns the first active text it finds and would
 * otherwise meet the former number.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <game/frame/gains/Gain.h>

using namespace RadazTrovapark;

namespace
{

struct GainTest : TestRun
{
	Camera& main = *Radaz::Cameras::CameraManager::Instance().MainCamera();
	Gain& gain = *Copy(*Resources::Load<SceneObject>("Prefabs/frame/Gain"))->Get<Gain>();

	glm::vec2 NumberAfter(glm::vec3 place)
	{
		gain.At(place, 5);
		Frame();
		for (const auto* text : gain.Owner().GetAllBelow<TextMesh>()) if (text->Owner().IsActive()) return text->Owner().Position();
		FAIL("no number");
		return {};
	}
};

}

TEST_CASE_FIXTURE(GainTest, "A number rises where the gain is seen, wherever the camera has gone, and stays in the picture")
{
	main.Owner().SetPosition({5000, 300, -1000});
	// From the camera the place is 100 to the right and 50 down; the number starts 60 above that,
	// near (100, 10).
	CHECK(glm::distance(NumberAfter({5100, 250, 0}), {100, -50 + 60}) < 5);
	Seconds(1);

	main.isOrthographic = false;
	main.fieldOfView = 30;
	main.Owner().SetPosition({0, 40, -20});
	main.Owner().SetLocalAngles({10, 180, 0});
	// A point 12 straight ahead is the middle of the picture whichever way the camera is turned,
	// so only the 60 upwards remain.
	const glm::vec3 place = main.Owner().Position() + main.Owner().Forward() * 12.f;
	CHECK(glm::distance(NumberAfter(place), {0, 60}) < 5);
	Seconds(1);

	main.isOrthographic = true;
	main.Owner().SetLocalAngles({0, 0, 0});
	const glm::vec2 corner = NumberAfter({9000, 9000, 0});
	// A place far outside is drawn back to the corner: still well to the upper right, but within
	// the edges.
	CHECK((corner.x > 200 && corner.x < 384 && corner.y > 200 && corner.y < 560));
}

TEST_CASE_FIXTURE(GainTest, "As many numbers rise at once as there are, and each can rise again")
{
	int done = 0;
	const auto rises = [&] { return gain.AddTime({}, 1, [&] { ++done; }); };
	CHECK((rises() && rises() && rises() && rises() && rises()));
	// The five are all in use, so the sixth is refused, and its callback does not run either: the
	// count below stays at 5.
	CHECK_FALSE(rises());
	Seconds(1);
	CHECK(done == 5);
	CHECK(rises());
}

TEST_CASE_FIXTURE(GainTest, "Where no number may be missing, another one is made")
{
	AddFile("templates/many.xml", R"(<template uses="RadazTrovapark"><copy of="Prefabs/frame/Gain"><Gain m_IsGrowing="true"/></copy></template>)");
	Gain& growing = *Copy(*Resources::Load<SceneObject>("Prefabs/many"))->Get<Gain>();
	// Seven is more than the five the prefab has. They stand 100 apart, from -300 to 300.
	for (int i = 0; i < 7; ++i) CHECK(growing.AddTime({float(i) * 100 - 300, 0, 0}, 1));
	Frame();
	const auto texts = growing.Owner().GetAllBelow<TextMesh>();
	CHECK(std::count_if(texts.begin(), texts.end(), [](const TextMesh* text) { return text->Owner().IsActive(); }) == 7);
}

TEST_CASE_FIXTURE(GainTest, "A number makes way for the next one at the same place, not for one elsewhere")
{
	const auto seen = [&]
	{
		const auto texts = gain.Owner().GetAllBelow<TextMesh>();
		// A number that makes way may still be active while it shrinks, so its scale is looked at
		// too.
		return std::count_if(texts.begin(), texts.end(), [](const TextMesh* text) { return text->Owner().IsActive() && text->Owner().LocalScale().x > 0.5f; });
	};
	for (const glm::vec3 place : {glm::vec3(-200, 0, 0), glm::vec3(200, 0, 0), glm::vec3(210, 0, 0)})
	{
		gain.At(place, 5);
		Seconds(0.2);
	}
	// The third number is 10 from the second and takes its place, while the first is 400 away and
	// stays.
	CHECK(seen() == 2);
}
