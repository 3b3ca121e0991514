/*
 * Measures how long tweens, animators and particles take and how often they allocate, without
 * waiting for real time. Each measurement builds its objects, runs some rounds that aren't
 * counted, prints the median of many timed ones and then counts allocations in a further loop. The
 * limits are only printed beside the figures; nothing here fails when one is passed.
 */
#include "Allocations.h"
#include "Measure.h"
#include <engine/animation/Animator.h>
#include <engine/animation/Tween.h>
#include <engine/core/App.h>
#include <engine/core/SceneObject.h>
#include <engine/drawing/Camera.h>
#include <engine/particles/ParticleSystem.h>
#include <filesystem>

namespace
{

void MeasureTweens()
{
	App::Begin(std::make_shared<VirtualClock>());
	// Shared out by the remainder of i: 334 objects move, 333 grow and 333 turn. Each tween lasts
	// one second but the steps below cover about 17, so without Loops they would end before the
	// measuring does.
	for (int i = 0; i < 1000; ++i)
	{
		SceneObject* object = SceneObject::New("moved");
		if (i % 3 == 0) Tween::MoveLocal(object, {i, 1, 0}, 1).Loops(-1, LoopMode::YoYo);
		else if (i % 3 == 1) Tween::Scale(object, 2, 1).Loops(-1).Ease(Ease::OutBack);
		else Tween::Turn(object, 180, 1).Loops(-1);
	}
	const auto step = [] { Tweens::Step(1 / 60.f, 1 / 60.f); };
	Times(10, step);
	Print("step of 1,000 running tweens", Median(Times(1000, step)), "ms", "0.2");
	const long before = s_Allocations;
	// A plain loop, for Times would add the growth of its own list to the count.
	for (int i = 0; i < 1000; ++i) step();
	Print("allocations in a thousand such steps", double(s_Allocations - before), "", "0");
}

// A hundred characters of ten moving parts.
void MeasureAnimators()
{
	const auto folder = std::filesystem::temp_directory_path() / "trovapark-bench-animation";
	std::filesystem::create_directories(folder / "animations");
	std::ofstream file(folder / "animations/Dance.xml");
	file << "<clip loop='true'>";
	// Two values for each of ten parts make the 20 in the printed line. The paths must match the
	// names of the dancers' children below, part0 to part9.
	for (int i = 0; i < 10; ++i) file << "<in path='part" << i << "' position.y='0 0, 0.5 9, 1 0' turn='0 -5, 0.3 5 OutBack, 1 -5'/>";
	file << "</clip>";
	// Closed here so that the whole text is on disk before the clip is loaded.
	file.close();
	const auto clock = std::make_shared<VirtualClock>();
	App::Begin(clock);
	AssetFiles::SetRoots({folder});
	for (int i = 0; i < 100; ++i)
	{
		SceneObject* dancer = SceneObject::New("dancer");
		for (int part = 0; part < 10; ++part) SceneObject::New("part" + std::to_string(part), dancer);
		dancer->Add<Animator>()->SetController(AnimatorController::New({Resources::Load<AnimationClip>("Dance")}));
	}
	const auto frame = [&]
	{
		// The virtual clock stands still by itself; each frame has to be given its sixtieth of a
		// second before it runs.
		clock->Advance(1 / 60.);
		App::Frame();
	};
	Times(100, frame);
	Print("frame of 100 animators with 20 moving values each", Median(Times(500, frame)), "ms", "0.5");
	const long before = s_Allocations;
	for (int i = 0; i < 50; ++i) frame();
	Print("allocations in fifty such frames", double(s_Allocations - before), "", "0");
	App::End();
	std::filesystem::remove_all(folder);
}

// They are written anew for each frame, as their camera moves.
void MeasureParticles()
{
	const auto clock = std::make_shared<VirtualClock>();
	App::Begin(clock);
	auto* camera = SceneObject::New("Camera")->Add<Camera>();
	SceneObject* object = SceneObject::New("Particles");
	// Switched off while its fields are set, and on again once they are complete.
	object->SetActive(false);
	auto* particles = object->Add<ParticleSystem>();
	particles->isInDepth = true;
	particles->emissionRate = 2000;
	// The printed line speaks of 1,000 particles, so its text must change along with this number.
	particles->mostAlive = 1000;
	particles->gravity = {0, -9.8f, 0};
	particles->streak = 0.02f;
	particles->pictures = {Mesh::NewQuad({-0.5f, -0.5f, 1, 1})};
	object->SetActive(true);
	const auto frame = [&]
	{
		clock->Advance(1 / 60.);
		App::Frame();
		// The camera moves on before TurnTo, so each timed frame includes turning the particles to
		// a new view.
		camera->Owner().Move({0, 0, 0.1f});
		particles->TurnTo(*camera);
	};
	Times(200, frame);
	Print("frame of 1,000 particles in depth", Median(Times(500, frame)), "ms", "1");
	const long before = s_Allocations;
	for (int i = 0; i < 50; ++i) frame();
	Print("allocations in fifty such frames", double(s_Allocations - before), "", "0");
	App::End();
}

}

int main()
{
	MeasureParticles();
	MeasureTweens();
	MeasureAnimators();
}
