/*
 * Draws headless and compares the processor time of frames with and without texts and particles.
 * The empty scene is measured first, and its cost is taken off the later figures for whole frames.
 * Changing a text and advancing particles are also timed alone, outside of any frame. One app and
 * one clock serve the whole run, so what has been measured must be destroyed before the next thing
 * is.
 */
#include "Measure.h"
#include <ctime>
#include <GLES3/gl3.h>
#include <engine/core/App.h>
#include <engine/core/FrameLoop.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Headless.h>
#include <engine/particles/ParticleSystem.h>
#include <engine/text/TextMesh.h>

#include <fmt/format.h>

// What texts and particles cost, in the app's own work and on the screen, at 540 x 960.

namespace
{

std::shared_ptr<VirtualClock> s_Clock = std::make_shared<VirtualClock>();

void Frame()
{
	s_Clock->Advance(1 / 60.);
	App::Frame();
	// Waits until the drawing is finished, so that its work falls into the frame that caused it.
	glFinish();
}

// Of all cores together, in ms a frame: hardly depends on what else is running.
double Work()
{
	constexpr int Frames = 300;
	for (int i = 0; i < 30; ++i) Frame();
	const std::clock_t begin = std::clock();
	for (int i = 0; i < Frames; ++i) Frame();
	// Ticks become milliseconds, then a share of one frame: with a million ticks a second, 600000
	// ticks over 300 frames are 2 ms each.
	return double(std::clock() - begin) * 1000 / CLOCKS_PER_SEC / Frames;
}

}

int main()
{
	Headless::Begin(540, 960);
	App::Begin(s_Clock);
	auto* camera = SceneObject::New("Camera")->Add<Camera>();
	camera->Owner().SetPosition({0, 0, -1000});
	camera->isOrthographic = true;
	camera->orthographicSize = 683;
	SceneObject* mover = SceneObject::New("Mover"); // else nothing would be drawn anew
	mover->Add<TextMesh>()->text = ".";
	FrameLoop::Add<TextMesh>(FramePhase::Update, [&] { mover->SetPosition({float(Time::FrameCount() % 50), 0, 0}); });
	// Includes the moving dot, which stays in the scene for all later measurements and so cancels
	// out.
	const double empty = Work();
	Print("a frame with nothing to see", empty, "ms work");

	SceneObject* texts = SceneObject::New("Texts");
	for (int i = 0; i < 20; ++i)
	{
		auto* text = SceneObject::New("Text", texts)->Add<TextMesh>();
		text->Owner().SetPosition({-300, 600 - i * 60, 0});
		text->text = "Fruit Hoops";
		text->outlineWidth = 6;
		text->outlineColor = Color::Black;
	}
	Print("20 texts of 11 letters with rims", Work() - empty, "ms work");
	auto* text = texts->GetBelow<TextMesh>();
	int number = 0;
	Print("a text is changed and measured", Median(Times(1000, [&]
	{
		// Always six digits and never the same text twice, from 000001 to 001000, so the length
		// stays equal while the content changes.
		text->text = fmt::format("{:06}", ++number);
		text->Renderer()->WorldBounds();
	})) * 1000, "us");
	// Otherwise the texts would count as part of the particles. `text` points to one of them and
	// is of no use from here on.
	DestroyNow(texts);

	SceneObject* object = SceneObject::New("Particles");
	// Hidden while it is set up, so that it starts with its settings complete.
	object->SetActive(false);
	auto* particles = object->Add<ParticleSystem>();
	particles->emissionRate = 100;
	particles->sizeOverLife = Curve::Straight({0, 1}, {1, 0});
	object->SetActive(true);
	Print("100 particles", Work() - empty, "ms work");
	Print("100 particles move and are written", Median(Times(1000, [&] { particles->Advance(1 / 60.f); particles->MeshToDraw(); })) * 1000, "us");
	App::End();
}
