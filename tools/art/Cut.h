#pragma once
#include "Drawing.h"
#include "Renderer.h"
#include <array>

// A line of a sprite's mesh: where it stands, in units from the pivot (x right, y up), and at which of the sprite's pixels.
struct MeshLine
{
	float at = 0;
	float pixel = 0;
};

// A part at one scale, ready to be laid on a page. Its mesh is a grid: two lines each way for an ordinary sprite, two more
// where equal pixels are kept once and pulled: always in strips, and in plates when they are made wider or higher.
struct CutPart
{
	std::string name;
	uint64_t source = 0; // says which drawing it was cut from
	bool isLink = false;
	std::string apart;
	bool isPlate = false;
	Pixels pixels;
	std::vector<MeshLine> columns; // from left to right
	std::vector<MeshLine> rows;    // from the top down
	std::vector<std::array<int, 4>> solid; // x, y, width, height in pixels: nothing shines through there
};

// Everything that is seen of a part, in units (x right, y down), or nothing.
struct Ink
{
	float left = 0, top = 0, right = 0, bottom = 0;
};

// Cuts the parts of one drawing out, at one scale after the other. The same part looks different at each: it is drawn
// anew, on pixels counted from its pivot, so that its lines stay as sharp as possible.
class Cutter
{
public:
	Cutter(const Drawing& drawing, const SvgRenderer& renderer); // finds out how large all parts are
	void CheckSizes(float scale, int pageSide) const;            // throws when one fits no page

	// Parts are cut in batches, so that large drawings keep several cores busy.
	std::vector<std::vector<Window>> Batches(float scale) const;
	std::vector<CutPart> Cut(const std::vector<Window>& batch, float scale) const;

private:
	void FindRoughSizes();
	void FindExactSizes();
	Window WindowOn(const Part& part, const Ink& ink, float scale) const;
	CutPart CutOne(const Pixels& sheet, const Window& window, float scale) const;

	const Drawing& m_Drawing;
	const SvgRenderer& m_Renderer;
	std::map<std::string, Ink> m_Ink;
};
