/*
 * Checks that the memory of textures is given back or used again when they go, and that those that
 * stay keep their pixels. Textures are made, some frames are run so that the engine can draw and
 * tidy up, and then the memory of the process or the pixels are read. Freed memory is looked at
 * only after such frames, since it need not go back at once.
 */
#include "TestRun.h"
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/Mesh.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/drawing/PageFile.h>
#include <engine/drawing/Picture.h>
#include <engine/drawing/Sprite.h>
#include <engine/drawing/Texture.h>
#include <fmt/format.h>
#include <fstream>

namespace
{

// Linux lists this value in kB. stod skips the blanks after the 14 characters of the label and
// stops before the unit. Where there is no such file the result is 0.
double PrivateMegabytes()
{
	std::ifstream lines("/proc/self/smaps_rollup");
	for (std::string line; std::getline(lines, line);)
		if (line.starts_with("Private_Dirty:")) return std::stod(line.substr(14)) / 1024;
	return 0;
}

}

TEST_CASE("Thirty games in turn need no more memory than a few")
{
	constexpr int Games = 30, Pages = 4;
	TestRun run;
	Headless::Begin(540, 960);
	for (int game = 0; game < Games; ++game)
	{
		std::string objects = "<object position=\"0 0 -10\"><Camera isOrthographic=\"true\" orthographicSize=\"5\"/></object>";
		for (int page = 0; page < Pages; ++page)
		{
			const std::string path = fmt::format("game{}/{}", game, page);
			run.AddFile("data/" + path + ".page", "");
			// 1024 * 1024 pixels of 4 bytes are 4 MB. With 4 pages in each of 30 games that makes
			// the 480 in the check.
			PageFile picture(1024, 1024);
			std::fill(picture.pixels.begin(), picture.pixels.end(), uint8_t(255 - game));
			picture.Write(AssetFiles::Roots().front() / ("data/" + path + ".page"));
			objects += fmt::format("<object><MeshFilter m_Mesh=\"Quad\"/><MeshRenderer m_Materials=\"{}\"/></object>", path);
		}
		run.AddFile(fmt::format("scenes/game{}.xml", game), "<scene>" + objects + "</scene>");
	}
	auto quad = std::make_unique<Mesh>();
	quad->Append(*Mesh::NewQuad({-1, -1, 2, 2}));
	Resources::Add(std::move(quad), "Quad");
	double most = 0;
	for (int game = 0; game < Games; ++game)
	{
		Scenes::Load(fmt::format("game{}", game));
		// The frames let the new game be drawn and the old one go before the memory is measured.
		run.Frames(12);
		most = std::max(most, PrivateMegabytes());
	}
#ifndef __SANITIZE_ADDRESS__ // which keeps for a while what has been freed
	CHECK(most < 300); // each thread that draws has its share; all pages together are 480
#endif
}

TEST_CASE("What stays when many pictures go moves together, and looks as before")
{
	TestRun run;
	Headless::Begin(540, 960);
	SceneObject::New("Eye")->Add<Camera>();
	const auto picture = [](int height, uint8_t tone)
	{
		PageFile page(1024, height);
		std::fill(page.pixels.begin(), page.pixels.end(), tone);
		return page;
	};
	std::vector<std::unique_ptr<Texture>> staying, leaving;
	for (int i = 0; i < 4; ++i)
	{
		// Each small picture that stays is made between two large ones that leave, so gaps open up
		// on both sides of it.
		leaving.push_back(std::make_unique<Texture>(picture(900, 7)));
		staying.push_back(std::make_unique<Texture>(picture(100, uint8_t(255 - i))));
		leaving.push_back(std::make_unique<Texture>(picture(1024, 7)));
	}
	run.Frames(2);
	const double before = PrivateMegabytes();
	leaving.clear();
	run.Frames(30);
	// The leaving ones hold 4 * (900 + 1024) rows of 4 kB, about 30 MB, of which at least 20 must
	// have gone back.
	CHECK(PrivateMegabytes() < before - 20);
	// This is the alpha of the first pixel in the last row, 99. Read() divides the colours by
	// alpha again, so they needn't show the tone any more, but alpha does.
	for (int i = 0; i < 4; ++i) CHECK(staying[size_t(i)]->Read().pixels.at(1024 * 99 * 4 + 3) == 255 - i);
}

TEST_CASE("Pictures of an odd width share a layer, and the next one takes only the room of the one that went")
{
	TestRun run;
	Headless::Begin(540, 960);
	SceneObject::New("Eye")->Add<Camera>();
	const auto picture = [](uint8_t tone)
	{
		PageFile page(1366, 300);
		std::fill(page.pixels.begin(), page.pixels.end(), tone);
		return std::make_unique<Texture>(std::move(page));
	};
	const auto staying = picture(1);
	auto changing = picture(2);
	run.Frames(1);
	// The old picture must go before the new one is made, or there would be no room to use again.
	// If the new one took too much, it would write over the last row of staying, which is checked
	// below.
	changing.reset();
	changing = picture(3);
	run.Frames(1);
	CHECK(staying->Read().pixels.at(1366 * 299 * 4 + 3) == 1);
}

TEST_CASE("A picture ends in its own colour, whatever lies beside it in memory")
{
	TestRun run;
	Headless::Begin(2048, 1024);
	auto* camera = SceneObject::New("Eye")->Add<Camera>();
	camera->Owner().SetPosition({0, 0, -10});
	camera->isOrthographic = true;
	// The view is 2 * 512 = 1024 units high, one for each pixel of the screen. At 0.5 pixels a
	// unit the picture is 2048 x 1024 units and fills the screen exactly, so its edges lie on the
	// outermost rows.
	camera->orthographicSize = 512;
	// Light and dark take turns, so a tone that leaks in from a neighbour would show at the edge.
	for (const uint8_t tone : {255, 0, 255})
	{
		Picture picture(1024, 512);
		std::fill(picture.pixels.begin(), picture.pixels.end(), tone);
		const Sprite* sprite = Sprite::New(Texture::New(picture), 0.5f);
		SceneObject* shown = SceneObject::New("Picture");
		shown->Add<MeshFilter>()->SetMesh(sprite->GetMesh());
		shown->Add<MeshRenderer>()->SetSharedMaterial(sprite->GetMaterial());
		run.Frames(2);
		const Picture screen = Drawing::ReadScreen();
		for (const int row : {0, 1023}) CHECK(screen.pixels.at(size_t(row) * 2048 * 4) == tone);
		// The picture is only hidden, not destroyed, so that the next one doesn't cover it and is
		// seen alone.
		shown->SetActive(false);
	}
}
