#pragma once
#include "TestRun.h"
#include <engine/canvas/Canvas.h>
#include <engine/drawing/Drawing.h>

// A window of 768 x 1024 on which a unit is a pixel, with a canvas that a scene file describes.
struct SomeCanvas : TestRun
{
	SomeCanvas()
	{
		Drawing::SetScreenSize(768, 1024);
		std::vector<std::filesystem::path> app = AssetFiles::Roots(); // for its fonts
		AddFile("scenes/test.xml", "");
		app.insert(app.begin(), AssetFiles::Roots().front());
		AssetFiles::SetRoots(app);
	}

	void Show(const std::string& elements)
	{
		AddFile("scenes/test.xml", "<scene uses=\"Engine\"><object name=\"Camera\" position=\"0 0 -1000\"><Camera isOrthographic=\"true\" orthographicSize=\"512\"/></object><object name=\"Canvas\"><Canvas/>" + elements + "</object></scene>");
		Scenes::Load("test");
		Frame();
	}

	static RectTransform& Element(const char* name) { return Scenes::FindObject(name)->Need<RectTransform>(); }

	// Where it lies on the screen: left, top, width, height.
	static glm::vec4 Place(const char* name)
	{
		const auto corners = Element(name).WorldCorners();
		return glm::vec4(corners[1].x + 384, 512 - corners[1].y, Element(name).Size());
	}

	// After Headless::Begin(768, 1024): 0xRRGGBB, from the upper left corner.
	static int ColorAt(int x, int y)
	{
		const glm::u8vec4 color = Drawing::ReadScreen().At(x, y);
		return color.r << 16 | color.g << 8 | color.b;
	}
};
