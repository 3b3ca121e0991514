/*
 * Measures how much light gets through a veil of stacked, half-transparent sheets while popups
 * open, replace each other and close.
 */
#include "TestRun.h"
#include <Radaz.Flow/Veil.h>

TEST_CASE("What lies behind popups stays dark while one follows another, and the last one gives touches back before the light")
{
	TestRun run;
	auto* veil = Copy(*Resources::Need<SceneObject>("Prefabs/UI/Overlay").Get<Radaz::Flow::Veil>());
	const auto light = [&] // that comes through all its sheets
	{
		float share = 1;
		// Sheets multiply: two of alpha 0.5 let 0.5 * 0.5 = 0.25 through.
		for (auto* sheet : veil->Owner().GetAllBelow<MeshRenderer>()) share *= 1 - sheet->OwnMaterial()->Color().a;
		return share;
	};
	veil->Show(-3);
	CHECK(light() == 1);
	run.Seconds(0.3);
	const float dark = light();
	CHECK(dark < 0.5f);

	veil->Show(-1);
	veil->Show(-5);
	CHECK(veil->Owner().Find("Before")->Position().z == -3);
	// Old and new sheet fade against each other, so their product has to hold in each frame, not
	// just at the end.
	for (int frame = 0; frame < 20; ++frame)
	{
		CHECK(light() == doctest::Approx(dark).epsilon(0.01));
		run.Frame();
	}
	CHECK(veil->Owner().GetAllBelow<MeshRenderer>().size() == 1);

	veil->Hide();
	CHECK_FALSE(veil->Owner().Find("Barrier")->IsActive());
	CHECK(light() == doctest::Approx(dark));
	run.Seconds(0.3);
	CHECK_FALSE(veil->Owner().IsActive());
}
