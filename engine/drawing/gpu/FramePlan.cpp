/*
 * Gathers what a frame draws in flat lists and compares two such plans byte by byte. The order of
 * calls matters: a pass must be in the list, and the brush's values in `values`, before BeginCall,
 * and AddIndices needs a call to count its indices into.
 */
#include "FramePlan.h"
#include <bit>
#include <cstring>

namespace Engine
{

namespace
{

template <class T> bool SameBytes(const std::vector<T>& a, const std::vector<T>& b)
{
	return a.size() == b.size() && (a.empty() || std::memcmp(a.data(), b.data(), a.size() * sizeof(T)) == 0);
}

}

void FramePlan::Clear()
{
	vertices.clear();
	indices.clear();
	values.clear();
	calls.clear();
	passes.clear();
	workbench.Clear();
}

bool FramePlan::ShowsTheSameAs(const FramePlan& other) const
{
	return SameBytes(passes, other.passes) && SameBytes(calls, other.calls) && SameBytes(values, other.values)
		&& SameBytes(indices, other.indices) && SameBytes(vertices, other.vertices);
}

void FramePlan::BeginCall(const Brush& brush)
{
	if (!calls.empty())
	{
		const DrawCall& last = calls.back();
		// Equal values may lie at two places in the list, so their start is made the same here and
		// their contents are compared instead.
		Brush sameValues = brush;
		sameValues.firstValue = last.brush.firstValue;
		const bool hasSameValues = brush.valueCount == last.brush.valueCount && (brush.valueCount == 0
			|| std::memcmp(&values[brush.firstValue], &values[last.brush.firstValue], brush.valueCount * sizeof(glm::vec4)) == 0);
		if (last.pass == passes.size() - 1 && hasSameValues && std::memcmp(&sameValues, &last.brush, sizeof(Brush)) == 0) return;
	}
	calls.push_back({brush, uint32_t(passes.size() - 1), uint32_t(indices.size()), 0});
}

void FramePlan::AddIndices(const uint32_t* from, size_t count, uint32_t firstVertex, uint32_t step)
{
	const size_t before = indices.size();
	indices.resize(before + count);
	// With firstVertex 10 and a step of 2, index 3 becomes 16, as MeshNumbers take up each second
	// place.
	for (size_t i = 0; i < count; ++i) indices[before + i] = firstVertex + from[i] * step;
	calls.back().indexCount += uint32_t(count);
}

void FramePlan::AddCorner(const Vertex& corner, const MeshNumbers* numbers)
{
	vertices.push_back(corner);
	if (numbers) vertices.push_back(std::bit_cast<Vertex>(*numbers));
}

}
