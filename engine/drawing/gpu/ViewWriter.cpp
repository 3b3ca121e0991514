#include "ViewWriter.h"
#include "Programs.h"
#include "SolidBody.h"
#include <algorithm>

namespace Engine
{

namespace
{

// Depths that differ by rounding only count as equal. Half a thousandth, so that thousandths are told apart.
int64_t Step(double depth) { return std::llround(depth * 2000); }

bool IsSolid(const DrawnMesh& drawn) { return MaterialLook::Of(*drawn.material).IsSolid(); }
bool IsFaded(const DrawnMesh& drawn) { return MaterialLook::Of(*drawn.material).IsFaded(); }

bool HasSolidInside(const DrawnMesh& drawn)
{
	if (drawn.mesh->SolidTriangles().empty()) return false;
	const MaterialLook& look = MaterialLook::Of(*drawn.material);
	const auto& colors = drawn.mesh->Colors();
	return !look.IsFaded() && !look.glitch && !look.brush.program->usesValues && look.brush.sourceFactor == uint32_t(BlendFactor::One)
		&& look.brush.targetFactor == uint32_t(BlendFactor::OneMinusSourceAlpha)
		&& std::all_of(colors.begin(), colors.end(), [](const Color& color) { return color.a >= 1; });
}

void WriteByOrder(MeshWriter& writer, const std::vector<SortedMesh>& meshes)
{
	const float step = 2 / float(meshes.size() + 2);
	const auto orderOf = [&](size_t i) { return 1 - step * (float(i) + 1.3f); }; // never 0, which stands for the real depth
	for (size_t i = meshes.size(); i-- > 0;)
	{
		if (!HasSolidInside(meshes[i].drawn)) continue;
		writer.SetOrder(orderOf(i) - step * 0.25f); // a little nearer than the whole picture, which leaves these pixels out
		writer.WriteSolidInside(meshes[i].drawn);
	}
	for (size_t i = 0; i < meshes.size(); ++i)
	{
		writer.SetOrder(orderOf(i));
		writer.Write(meshes[i].drawn);
	}
}

}

void WriteView(FramePlan& plan, Pass pass, const Eye& eye, std::vector<SortedMesh>& meshes, float time)
{
	std::sort(meshes.begin(), meshes.end(), [](const SortedMesh& a, const SortedMesh& b)
	{
		const int64_t stepA = Step(a.depth), stepB = Step(b.depth);
		return stepA != stepB ? stepA > stepB : a.order < b.order;
	});
	const bool hasSolids = std::any_of(meshes.begin(), meshes.end(), [](const SortedMesh& each) { return IsSolid(each.drawn); });
	const bool hasInsides = !hasSolids && std::any_of(meshes.begin(), meshes.end(), [](const SortedMesh& each) { return HasSolidInside(each.drawn); });
	pass.hasSolids = hasSolids || hasInsides;
	plan.passes.push_back(pass);

	MeshWriter writer(plan, eye, time);
	if (hasInsides)
	{
		WriteByOrder(writer, meshes);
		return;
	}
	std::vector<std::unique_ptr<SolidBody>> bodies;
	for (const SortedMesh& each : meshes)
	{
		if (!IsSolid(each.drawn)) continue;
		bodies.push_back(std::make_unique<SolidBody>(plan, each.drawn, eye, time));
		if (!IsFaded(each.drawn)) bodies.back()->Write();
	}
	auto body = bodies.begin();
	for (const SortedMesh& each : meshes)
	{
		if (!IsSolid(each.drawn)) writer.Write(each.drawn);
		else if (IsFaded(each.drawn)) (*body++)->WriteFaded();
		else (*body++)->WriteEdges();
	}
}

}
