#include "TestRun.h"
#include <engine/drawing/Camera.h>
#include <engine/particles/ParticleSystem.h>

namespace
{

ParticleSystem* NewParticles(const std::function<void(ParticleSystem&)>& set)
{
	SceneObject* object = SceneObject::New("Particles");
	object->SetActive(false);
	auto* made = object->Add<ParticleSystem>();
	set(*made);
	object->SetActive(true);
	return made;
}

}

TEST_CASE("Particles come at their rate, in bursts and on demand, and go at the end of their lives")
{
	TestRun run;
	auto* particles = NewParticles([](ParticleSystem& each) { each.emissionRate = 20; each.burst = 5; each.startLifetime = {0.5f, 0.5f}; });
	CHECK(particles->Count() == 5);
	run.Seconds(0.4);
	CHECK(particles->Count() == 13);
	particles->Advance(0.2f); // the burst is over, and eleven of the others
	CHECK(std::abs(particles->Count() - 10) <= 1);

	particles->Pause();
	const int count = particles->Count();
	run.Seconds(1);
	CHECK(particles->Count() == count);

	particles->Play();
	particles->Stop();
	CHECK(particles->IsAlive()); // those that fly
	run.Seconds(0.6);
	CHECK_FALSE(particles->IsAlive());
	particles->Emit(3);
	CHECK(particles->Count() == 3);
	particles->Clear();
	CHECK(particles->Count() == 0);
}

TEST_CASE("One that doesn't loop plays once, each time it is told to")
{
	TestRun run;
	auto* particles = NewParticles([](ParticleSystem& each) { each.isLooping = false; each.emissionRate = 0; each.burst = 8; each.duration = 0.1f; });
	for (int i = 0; i < 2; ++i)
	{
		CHECK(particles->Count() == 8);
		run.Seconds(0.5);
		CHECK_FALSE(particles->IsPlaying());
		run.Seconds(0.7);
		CHECK(particles->Count() == 0);
		particles->Play();
	}
}

TEST_CASE("Particles fly on where they are, or along with an object, and fall by their gravity")
{
	TestRun run;
	for (const char* space : {"world", "own", "carrier"})
	{
		CAPTURE(space);
		SceneObject* carrier = SceneObject::New("Carrier");
		const bool isLocal = space == std::string("own"), isCarried = space == std::string("carrier");
		auto* particles = NewParticles([&](ParticleSystem& each)
		{
			each.isLocal = isLocal;
			if (isCarried) each.space = carrier;
			each.emissionRate = 0;
			each.burst = 1;
			each.isLooping = false;
			each.startLifetime = {10, 10};
			each.spread = 0;
			each.gravity = {0, -100, 0};
			each.Owner().SetLocalScale(0.1f); // speed and gravity shrink together
		});
		particles->Owner().SetPosition({500, 0, 0});
		carrier->SetPosition({70, 0, 0});
		run.Seconds(2); // up at 100 a second, down at 100 a second in each: back at its beginning
		const glm::vec3 centre = particles->WorldBounds().Centre();
		CHECK(centre.x == doctest::Approx(isLocal ? 500 : isCarried ? 70 : 0).epsilon(0.001));
		CHECK(std::abs(centre.y) < 2);
		if (!isCarried) continue;
		Destroy(carrier);
		run.Frames(2);
		CHECK(particles->Count() == 0);
	}
}

TEST_CASE("In depth, particles fly within a cone, face who looks at them, and are drawn out along their way")
{
	TestRun run;
	auto* particles = NewParticles([](ParticleSystem& each)
	{
		each.isInDepth = true;
		each.emissionRate = 0;
		each.burst = 200;
		each.spread = 60; // round straight up
		each.startSize = {2, 2};
		each.startLifetime = {10, 10};
		each.pictures = {Mesh::NewQuad({-0.5f, -0.5f, 1, 1})};
	});
	run.Seconds(0.5);
	auto* camera = SceneObject::New("Camera")->Add<Camera>();
	camera->Owner().SetPosition({-500, 0, 0});
	camera->Owner().SetAngles({0, 90, 0}); // looks to the right
	particles->TurnTo(*camera);

	const auto& points = particles->MeshToDraw()->Points();
	REQUIRE(points.size() == 800);
	float farthestAway = 0;
	for (size_t i = 0; i < points.size(); i += 4)
	{
		const glm::vec3 place = (points[i] + points[i + 1] + points[i + 2] + points[i + 3]) / 4.f;
		CHECK(std::abs(points[i].x - points[i + 2].x) < 0.001f);
		CHECK(glm::distance(points[i], points[i + 2]) == doctest::Approx(2 * std::sqrt(2)).epsilon(0.001));
		CHECK(glm::length(place) == doctest::Approx(50).epsilon(0.02));
		CHECK(place.y / glm::length(place) > std::cos(glm::radians(30.5f)));
		farthestAway = std::max(farthestAway, std::abs(place.z));
	}
	CHECK(farthestAway > 20);

	particles->streak = 0.1f; // ten units long, then
	particles->Advance(0.01f);
	const Bounds bounds = particles->WorldBounds();
	CHECK(bounds.max.y == doctest::Approx(52).epsilon(0.01));
	CHECK(bounds.min.y < 51 * std::cos(glm::radians(30.f)) - 8);
}

TEST_CASE("Particles leave the random numbers of levels alone")
{
	TestRun run;
	const auto before = GlobalRandom::GetState();
	NewParticles([](ParticleSystem& each) { each.burst = 50; each.colors = {Color::White, Color::Black}; });
	run.Frames(5);
	CHECK(GlobalRandom::GetState() == before);
}
