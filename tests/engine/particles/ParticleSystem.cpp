#include "TestRun.h"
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

TEST_CASE("Particles fly on where they are, or along with their object, and fall by their gravity")
{
	TestRun run;
	for (const bool isLocal : {false, true})
	{
		CAPTURE(isLocal);
		auto* particles = NewParticles([&](ParticleSystem& each)
		{
			each.isLocal = isLocal;
			each.emissionRate = 0;
			each.burst = 1;
			each.isLooping = false;
			each.startLifetime = {10, 10};
			each.spread = 0;
			each.gravity = {0, -100, 0};
		});
		particles->Owner().SetPosition({500, 0, 0});
		run.Seconds(2); // up at 100 a second, down at 100 a second in each: back at its beginning
		const glm::vec3 centre = particles->WorldBounds().Centre();
		CHECK(centre.x == doctest::Approx(isLocal ? 500 : 0).epsilon(0.001));
		CHECK(std::abs(centre.y) < 2);
	}
}

TEST_CASE("Particles leave the random numbers of levels alone")
{
	TestRun run;
	const auto before = GlobalRandom::GetState();
	NewParticles([](ParticleSystem& each) { each.burst = 50; each.colors = {Color::White, Color::Black}; });
	run.Frames(5);
	CHECK(GlobalRandom::GetState() == before);
}
