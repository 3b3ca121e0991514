/*
 * Renders small two-coloured textures on the canvas of SomeCanvas and reads single pixels or
 * layout sizes back. Each test shows a scene text first, then sets sprites through Element, and
 * has to run a frame before it checks, since the screen and the layout show a change only after
 * one. An element of 200 x 200 in the middle of the window covers x from 284 to 484 and y from 412
 * to 612; the probed points follow from that.
 */
#include "SomeCanvas.h"
#include <engine/canvas/Image.h>
#include <engine/canvas/Mask.h>
#include <engine/canvas/RawImage.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/Picture.h>

namespace
{

// As many pixels as units: red at the left, and a blue or clear right half.
Texture* Halves(int width, int height, glm::u8vec4 right)
{
	Picture picture(width, height);
	for (int y = 0; y < height; ++y) for (int x = 0; x < width; ++x) picture.Set(x, y, x < width / 2 ? glm::u8vec4(255, 0, 0, 255) : right);
	return Texture::New(picture);
}

constexpr int RedHalf = 0xFF0000, BlueHalf = 0x0000FF, Nothing = 0;

}

TEST_CASE_FIXTURE(SomeCanvas, "A picture fills up from any side or round its middle, and is repeated where it says so")
{
	Headless::Begin(768, 1024);
	using Fill = Image::Fill;
	Show("<object name=\"Picture\"><Image/><RectTransform size=\"200 200\"/></object>");
	auto& image = Element("Picture").Need<Image>();
	image.SetSprite(Sprite::New(Halves(200, 200, {0, 0, 255, 255}), 1));
	// The four colours belong to the middles of the quarters, 50 pixels in from the edges.
	// Clockwise starts at the top: 0.25 fills the upper right quarter, and 0.75 leaves out just
	// the upper left. Fill::All shows everything even at amount 0, while a turning fill at 0 shows
	// nothing.
	const struct { Fill fill; float amount; int upperLeft, upperRight, lowerLeft, lowerRight; } cases[] = {
		{Fill::All, 0, RedHalf, BlueHalf, RedHalf, BlueHalf},
		{Fill::FromLeft, 0.5f, RedHalf, Nothing, RedHalf, Nothing},
		{Fill::FromRight, 0.5f, Nothing, BlueHalf, Nothing, BlueHalf},
		{Fill::FromTop, 0.5f, RedHalf, BlueHalf, Nothing, Nothing},
		{Fill::FromBottom, 0.5f, Nothing, Nothing, RedHalf, BlueHalf},
		{Fill::Clockwise, 0.25f, Nothing, BlueHalf, Nothing, Nothing},
		{Fill::Clockwise, 0.75f, Nothing, BlueHalf, RedHalf, BlueHalf},
		{Fill::CounterClockwise, 0.75f, RedHalf, Nothing, RedHalf, BlueHalf},
		{Fill::CounterClockwise, 0, Nothing, Nothing, Nothing, Nothing},
		{Fill::Clockwise, 1, RedHalf, BlueHalf, RedHalf, BlueHalf},
	};
	for (const auto& [fill, amount, upperLeft, upperRight, lowerLeft, lowerRight] : cases)
	{
		CAPTURE(int(fill));
		CAPTURE(amount);
		image.SetFill(fill);
		image.SetAmount(amount);
		Frame();
		CHECK(ColorAt(334, 462) == upperLeft);
		CHECK(ColorAt(434, 462) == upperRight);
		CHECK(ColorAt(334, 562) == lowerLeft);
		CHECK(ColorAt(434, 562) == lowerRight);
	}
	image.SetSprite(Sprite::New(Halves(80, 80, {0, 0, 255, 255}), 1));
	image.SetTiled(true);
	Frame();
	// Tiles of 80 start at the left edge, 284: x = 344 is 60 into the first, so blue, and 374 is
	// 10 into the second, so red again. The third begins at 444 and is cut at 484, which leaves
	// 490 empty.
	const std::pair<int, int> columns[] = {{294, RedHalf}, {344, BlueHalf}, {374, RedHalf}, {474, RedHalf}, {490, Nothing}}; // the last tile ends with the rectangle
	for (const auto& [x, color] : columns) CHECK(ColorAt(x, 600) == color);
}

TEST_CASE_FIXTURE(SomeCanvas, "What lies below a mask is seen only on its picture, and follows it")
{
	Headless::Begin(768, 1024);
	Show(R"(<object name="Frame"><Image enabled="false"/><RectTransform size="200 200"/><Mask/>
		<object name="Photo"><RawImage/><RectTransform size="400 400"/></object></object>)");
	// The mask takes its shape from the sprite even though the Image itself is disabled. Stretched
	// from 20 to 200, the opaque half covers x from 284 to 384.
	Element("Frame").Need<Image>().SetSprite(Sprite::New(Halves(20, 20, {0, 0, 0, 0}), 1));
	Element("Photo").Need<RawImage>().SetTexture(Texture::White());
	Frames(2);
	const auto seen = [](int x) { return ColorAt(x, 512) == 0xFFFFFF; };
	CHECK(seen(334));
	CHECK_FALSE(seen(434));
	// The photo reaches from 184 to 584, so 274 would be white without the mask.
	CHECK_FALSE(seen(274));
	Element("Frame").SetAnchoredPosition({100, 0, 0});
	Frame();
	CHECK(seen(434));
	CHECK_FALSE(seen(334));
	Element("Frame").Need<Mask>().SetEnabled(false);
	Frame();
	// The photo moved along with its parent and now begins at 284, so 334 lies on it again once
	// nothing cuts it.
	CHECK(seen(334));
}

TEST_CASE_FIXTURE(SomeCanvas, "In a column that is too narrow, a picture that keeps its shape gets lower, too")
{
	Show(R"(<object name="Column"><VerticalLayoutGroup expands="Wide"/><RectTransform size="300 auto"/><object name="Photo"><Image keepsAspect="true"/></object></object>)");
	// 600 x 200 has to shrink to the column's 300, which halves its height to 100; 100 x 60 fits
	// and stays 60 high.
	for (const auto& [width, height, shown] : {std::array{600, 200, 100}, {100, 60, 60}})
	{
		Element("Photo").Need<Image>().SetSprite(Sprite::New(Halves(width, height, {}), 1));
		Frame();
		CHECK(Element("Column").Size() == glm::vec2(300, shown));
	}
}
