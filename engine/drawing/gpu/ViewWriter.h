#pragma once
#include "MeshWriter.h"

namespace Engine
{

// A mesh with its place in the order of drawing: the farther away the earlier, at equal depth by order.
struct SortedMesh
{
	DrawnMesh drawn;
	double depth = 0;
	uint32_t order = 0;
	uint64_t stillLook = 0; // of what hasn't changed for a moment and may be kept as a picture: a number that changes with it
};

class StillPictures;

bool HasSolidInside(const DrawnMesh& drawn);

// Writes what one camera sees into a plan. Needs no scene: whoever has meshes, materials and places can draw.
//
// First come solid bodies, then all that lets something shine through, from back to front. Where none of the bodies is
// solid, but some pictures have solid insides, these are drawn first and from front to back, so that nobody paints what
// is covered anyway.
void WriteView(FramePlan& plan, Pass pass, const Eye& eye, std::vector<SortedMesh>& meshes, float time, StillPictures* stills = nullptr);

}
