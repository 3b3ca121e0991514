#include "ViewWriter.h"
#include "Programs.h"
#include "SolidBody.h"
#include "StillPictures.h"
#include <algorithm>
#include <map>

namespace Engine
{

namespace
{

// Depths that differ by rounding only count as equal. Half a thousandth, so that thousandths are told apart.
int64_t Step(double depth) { return std::llround(depth * 2000); }

bool IsSolid(const DrawnMesh& drawn) { return MaterialLook::Of(*drawn.material).IsSolid(); }

// Its pixels lie on what is behind them, as their opacity says.
bool IsPlainlyBlended(const MaterialLook& look)
{
	return !look.glitch && !look.brush.program->usesValues && look.brush.sourceFactor == uint32_t(BlendFactor::One)
		&& look.brush.targetFactor == uint32_t(BlendFactor::OneMinusSourceAlpha);
}

}

bool HasSolidInside(const DrawnMesh& drawn)
{
	if (drawn.mesh->SolidTriangles().empty()) return false;
	const MaterialLook& look = MaterialLook::Of(*drawn.material);
	const auto& colors = drawn.mesh->Colors();
	return !look.IsFaded() && IsPlainlyBlended(look)
		&& std::all_of(colors.begin(), colors.end(), [](const Color& color) { return color.a >= 1; });
}

namespace
{

// Faded out, it would take as long to draw as when it is seen.
bool IsInvisible(const SortedMesh& mesh)
{
	const MaterialLook& look = MaterialLook::Of(*mesh.drawn.material);
	if (look.blending != Shader::Blending::Alpha || !IsPlainlyBlended(look)) return false;
	const auto& colors = mesh.drawn.mesh->Colors();
	return look.color.a <= 0 || (!colors.empty() && std::all_of(colors.begin(), colors.end(), [](const Color& color) { return color.a <= 0; }));
}

// What is solid in it is all there is: a sky, a floor.
bool IsWhollySolid(const DrawnMesh& drawn)
{
	const auto& points = drawn.mesh->Points();
	const auto &all = drawn.mesh->Triangles(), &solid = drawn.mesh->SolidTriangles();
	return HasSolidInside(drawn) && std::equal(all.begin(), all.end(), solid.begin(), solid.end(), [&](uint32_t a, uint32_t b) { return points[a] == points[b]; });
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
		if (IsWhollySolid(meshes[i].drawn)) continue;
		writer.SetOrder(orderOf(i));
		writer.Write(meshes[i].drawn);
	}
}

using Bodies = std::pmr::vector<SolidBody*>;

// All of a group shine together, each colour behind the next, and all behind the group itself.
void WriteHalos(const FramePlan& plan, const Eye& eye, const Bodies& group, const std::vector<MaterialLook::Halo>& halos, uint32_t& count)
{
	glm::vec3 farthest = group.front()->FarthestPoint();
	for (const SolidBody* body : group)
		if (const glm::vec3 point = body->FarthestPoint(); eye.DistanceTo(point) > eye.DistanceTo(farthest)) farthest = point;
	const glm::vec4 onScreen = plan.passes.back().camera * glm::vec4(farthest, 1);
	for (const auto& halo : halos)
	{
		count = count % 255 + 1;
		for (const auto part : {SolidBody::HaloPart::Light, SolidBody::HaloPart::Edge})
			for (SolidBody* body : group) body->WriteHalo({halo.color, halo.width, onScreen.z / onScreen.w, count}, part);
	}
}

// Bodies that are painted in the same way leave in one go, wherever they stand among the others.
template <class Write> void WriteTogether(Bodies& bodies, const Write& write)
{
	for (size_t first = 0; first < bodies.size(); ++first)
	{
		const SolidBody* kind = bodies[first];
		for (size_t i = first; kind && i < bodies.size(); ++i)
			if (bodies[i] && bodies[i]->IsPaintedLike(*kind)) write(*std::exchange(bodies[i], nullptr));
	}
	bodies.clear();
}

void WriteWithSolids(MeshWriter& writer, FramePlan& plan, const Eye& eye, const std::vector<SortedMesh>& meshes, float time)
{
	std::pmr::vector<SolidBody> bodies(&plan.workbench);
	std::pmr::map<const Material*, Bodies> shining(&plan.workbench); // by their shared material
	bodies.reserve(meshes.size());
	for (const SortedMesh& each : meshes)
	{
		if (!IsSolid(each.drawn)) continue;
		SolidBody& body = bodies.emplace_back(plan, each.drawn, eye, time);
		if (!MaterialLook::Of(*each.drawn.material).halos.empty()) shining[each.drawn.material].push_back(&body);
	}
	Bodies together(&plan.workbench);
	together.reserve(bodies.size());
	for (size_t i = bodies.size(); i-- > 0;) if (!bodies[i].IsFaded()) together.push_back(&bodies[i]); // the nearest hide the others
	WriteTogether(together, [](SolidBody& body) { body.Write(); });

	const auto writeEdges = [&] { WriteTogether(together, [](SolidBody& body) { body.WriteEdges(); }); };
	uint32_t haloCount = 0;
	auto body = bodies.begin();
	for (const SortedMesh& each : meshes)
	{
		if (!IsSolid(each.drawn))
		{
			writeEdges();
			writer.Write(each.drawn);
			continue;
		}
		if (const auto group = shining.extract(each.drawn.material)) // where the first of them stands
		{
			writeEdges();
			WriteHalos(plan, eye, group.mapped(), MaterialLook::Of(*each.drawn.material).halos, haloCount);
		}
		if (body->IsFaded())
		{
			writeEdges();
			body->WriteFaded();
		}
		else together.push_back(&*body);
		++body;
	}
	writeEdges();
}

}

void WriteView(FramePlan& plan, Pass pass, const Eye& eye, std::vector<SortedMesh>& meshes, float time, StillPictures* stills)
{
	std::erase_if(meshes, IsInvisible);
	std::sort(meshes.begin(), meshes.end(), [](const SortedMesh& a, const SortedMesh& b)
	{
		const int64_t stepA = Step(a.depth), stepB = Step(b.depth);
		return stepA != stepB ? stepA > stepB : a.order < b.order;
	});
	const bool hasSolids = std::any_of(meshes.begin(), meshes.end(), [](const SortedMesh& each) { return IsSolid(each.drawn); });
	if (stills && !hasSolids && !eye.IsInFog()) stills->Replace(meshes, pass, eye, time);
	const bool hasInsides = !hasSolids && std::any_of(meshes.begin(), meshes.end(), [](const SortedMesh& each) { return HasSolidInside(each.drawn); });
	pass.hasSolids = hasSolids || hasInsides;
	plan.passes.push_back(pass);

	MeshWriter writer(plan, eye, time);
	if (hasInsides)
	{
		WriteByOrder(writer, meshes);
		return;
	}
	WriteWithSolids(writer, plan, eye, meshes, time);
}

}
