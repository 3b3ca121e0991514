/*
 * Turns meshes into vertices, indices and draw calls of a FramePlan. BrushOf copies what a look
 * needs into the plan, and AddVertices writes the mesh's points in world space. Write then adds
 * numbers for the shader and slopes for letters where they are needed, and puts the triangles in
 * whole or cut at the lines in m_Keeps. Until that is done the mesh's vertices must stay the last
 * in the plan, since AddNumbers and WriteGlitched take everything from firstVertex to the end as
 * theirs. m_Keeps, m_Corners and m_Cut are working space, filled afresh for each use.
 */
#include "MeshWriter.h"
#include "../Lighting.h"
#include "Programs.h"
#include <algorithm>
#include <bit>
#include <engine/core/Numbers.h>
#include <glm/gtc/packing.hpp>

namespace Engine
{

namespace
{

// Letters are fields of 256 steps over this many pixels of the page; see Mesh::LetterEdges.
constexpr float LetterFieldWidth = 24;

// The cast cuts off fractions, so half a step is added first: 0.5 becomes 128. Without the clamp,
// colours brighter than 1 wouldn't fit a byte.
glm::u8vec4 Bytes(glm::vec4 color) { return glm::u8vec4(glm::clamp(color, 0.f, 1.f) * 255.f + 0.5f); }

// Makes the new corner where a line cuts an edge. What isn't mixed here, such as look and order,
// stays as it is in a.
Vertex Between(const Vertex& a, const Vertex& b, float t)
{
	const auto mix = [t](glm::u8vec4 x, glm::u8vec4 y) { return glm::u8vec4(glm::mix(glm::vec4(x), glm::vec4(y), t) + 0.5f); };
	Vertex between = a;
	between.position = glm::mix(a.position, b.position, t);
	between.place = glm::mix(a.place, b.place, t);
	between.SetFill(glm::mix(a.Fill(), b.Fill(), t));
	between.tint = mix(a.tint, b.tint);
	return between;
}

// The normal is a's own: its three parts are packed into one integer, which can't be mixed as a
// number.
MeshNumbers Between(const MeshNumbers& a, const MeshNumbers& b, float t)
{
	return {glm::mix(a.color, b.color, t), glm::mix(a.place, b.place, t), glm::mix(a.place1, b.place1, t), a.normal};
}

glm::vec4 LitColor(const MaterialLook& look)
{
	// Only solid looks take on the ambient light; the others keep their colour as it is. Opacity
	// is never changed by light.
	if (!look.IsSolid()) return look.color;
	const LightSettings& light = Lighting::Current();
	return look.color * glm::vec4(glm::vec3(light.ambient.Vector()) * light.intensity, 1);
}

// Splits a colour in two: the fill is what remains of the picture, the tint what flash and fade
// put in its place. Both are multiplied by the opacity beforehand, except with multiplied
// blending. The tint's fourth byte is left at 0 for the fog.
void SetColor(Vertex& vertex, const MaterialLook& look, glm::vec4 color, float z)
{
	const float opacity = look.blending == Shader::Blending::Multiplied ? 1 : std::min(color.a, 1.f);
	glm::vec3 tint = glm::vec3(look.flash) * look.flash.w;
	float left = 1 - look.flash.w; // of the picture itself
	if (look.fadeColor.w > 0)
	{
		// 1 at z = 0, falling to 0 at z = fadeColor.w. With a width of 20, a power of 1 and z = 5,
		// near is 0.75: a quarter of the tint comes from the fade colour, and the picture keeps
		// three quarters of what the flash left it.
		const float near = std::pow(glm::clamp(1 - z / look.fadeColor.w, 0.f, 1.f), look.fadePower);
		tint = glm::mix(glm::vec3(look.fadeColor), tint, near);
		left *= near;
	}
	vertex.SetFill({glm::vec3(color) * opacity * left, std::min(color.a, 1.f)});
	vertex.tint = Bytes({tint * opacity, 0});
}

// How much of a thing at this distance the fog has taken over.
uint8_t FogAt(float distance, const Fog& fog, float share)
{
	// With fog from 10 to 30 and a share of 1, a distance of 20 gives 0.5 and so 128. The lower
	// bound on the width avoids a division by zero when start and end are equal.
	return uint8_t(glm::clamp((distance - fog.start) / std::max(fog.end - fog.start, 0.001f), 0.f, 1.f) * share * 255 + 0.5f);
}

// Two pages of letters share a layer. The second one seems to lie two widths to the right.
void PlaceLetter(Vertex& vertex, TexturePlace font, uint8_t page, float edge)
{
	// Replaces the layer that WriteVertices has just set. Page 5 goes to the font's layer + 2 and,
	// being odd, moves two widths to the right; page 4 shares that layer and stays in place.
	vertex.look.x = uint8_t(font.layer + page / 2);
	vertex.look.z = uint8_t(edge * 255 + 0.5f);
	if (page % 2) vertex.place.x += 2;
}

float Noise(float a, float b) // from -1 to 1, the same for the same numbers
{
	const float wild = std::sin(a * 12.9898f + b * 78.233f) * 43758.5453f;
	// Taking the floor away leaves a fraction from 0 up to 1 for negative numbers too: -0.25 gives
	// 0.75, and so 0.5.
	return (wild - std::floor(wild)) * 2 - 1;
}

}

// In perspective things shrink with distance: 800 pixels at distance 1 are 200 at distance 4.
// Points at the eye or behind it count as very near, so the result stays positive and finite.
float Eye::PixelsPerUnitAt(glm::vec3 point) const
{
	return isPerspective ? pixelsPerUnit / std::max(DistanceTo(point), 0.001f) : pixelsPerUnit;
}

// The front is seen when the normal points against the line of sight, which in perspective differs
// from point to point. Only the sign counts, so the normal may have any length. A face seen
// exactly edge-on isn't seen.
bool Eye::Sees(glm::vec3 pointOfFace, glm::vec3 normal) const
{
	return glm::dot(normal, isPerspective ? pointOfFace - position : forward) < 0;
}

bool Eye::IsInFog() const { return isPerspective && Lighting::Current().fog.isOn; }

void MeshWriter::Write(const DrawnMesh& drawn)
{
	const MaterialLook& look = MaterialLook::Of(*drawn.material);
	TexturePlace page;
	Brush brush = BrushOf(m_Plan, look, m_Eye, m_Time, page);
	const uint32_t firstVertex = AddVertices(drawn, look, page);
	// Must come straight after AddVertices and before the slopes, which then find the corners two
	// steps apart.
	if (look.readsMesh) AddNumbers(drawn, firstVertex);
	if (!drawn.mesh->LetterEdges().empty())
	{
		brush.program = look.programs[true][m_Eye.IsInFog()];
		SetLetterSlopes(drawn, firstVertex, look.readsMesh ? 2 : 1);
	}
	if (look.glitch) WriteGlitched(drawn, look, brush, firstVertex);
	else AddTriangles(brush, look, drawn, drawn.mesh->Triangles(), firstVertex);
}

// Colours and places that the mesh lacks for this point keep the defaults of MeshNumbers.
MeshNumbers NumbersAt(const DrawnMesh& drawn, uint32_t point, glm::vec3 normal)
{
	const Mesh& mesh = *drawn.mesh;
	MeshNumbers numbers;
	if (point < mesh.Colors().size()) numbers.color = mesh.Colors()[point].Vector();
	if (point < mesh.Places().size()) numbers.place = {mesh.Places()[point].z, mesh.Places()[point].w};
	if (point < mesh.Places(1).size()) numbers.place1 = glm::vec2(mesh.Places(1)[point]);
	// Cross products of the axes keep normals upright on their surface under uneven scaling.
	// Stretched to double along x, the normal (1, 1, 0) becomes (1, 2, 0), still at right angles
	// to the surface line (1, -1, 0), which became (2, -1, 0).
	const glm::mat3 turned(glm::cross(glm::vec3(drawn.placed[1]), glm::vec3(drawn.placed[2])), glm::cross(glm::vec3(drawn.placed[2]), glm::vec3(drawn.placed[0])),
		glm::cross(glm::vec3(drawn.placed[0]), glm::vec3(drawn.placed[1])));
	numbers.normal = glm::packSnorm3x10_1x2({Normalized(turned * normal), 0});
	return numbers;
}

uint32_t MeshWriter::AddVertices(const DrawnMesh& drawn, const MaterialLook& look, TexturePlace page)
{
	// An index and not a pointer, as the vertices may move in memory whenever the plan grows.
	const size_t first = m_Plan.vertices.size();
	m_Plan.vertices.resize(first + drawn.mesh->Points().size());
	WriteVertices(std::span(m_Plan.vertices).subspan(first), drawn, look, m_Eye, page, m_Order);
	return uint32_t(first);
}

// Each corner moves on, to make room for its numbers behind it.
void MeshWriter::AddNumbers(const DrawnMesh& drawn, uint32_t firstVertex)
{
	const auto& normals = drawn.mesh->Normals();
	auto& vertices = m_Plan.vertices;
	const auto count = uint32_t(vertices.size()) - firstVertex;
	vertices.resize(vertices.size() + count);
	// Runs backwards because corner i moves to 2i, where a corner that hasn't been moved yet may
	// lie. Of three corners, the last goes from 2 to 4, then the middle one from 1 to 2.
	for (uint32_t i = count; i-- > 0;)
	{
		vertices[firstVertex + 2 * i] = vertices[firstVertex + i];
		// Reads i as a point of the mesh, which holds because AddVertices writes all points in
		// their order. The cast needs MeshNumbers to be exactly as large as Vertex.
		vertices[firstVertex + 2 * i + 1] = std::bit_cast<Vertex>(NumbersAt(drawn, i, i < normals.size() ? normals[i] : glm::vec3(0, 0, -1)));
	}
}

void MeshWriter::WriteSolidInside(const DrawnMesh& drawn)
{
	const MaterialLook& look = MaterialLook::Of(*drawn.material);
	TexturePlace page;
	Brush brush = BrushOf(m_Plan, look, m_Eye, m_Time, page);
	// Overrides the look's own ink, so it has to follow BrushOf, which fills in the whole brush.
	brush.ink = Ink::Solid;
	const uint32_t firstVertex = AddVertices(drawn, look, page);
	AddTriangles(brush, look, drawn, drawn.mesh->SolidTriangles(), firstVertex);
}

// Leaves page untouched if the look has no texture, so the caller must hand in a usable default.
Brush BrushOf(FramePlan& plan, const MaterialLook& look, const Eye& eye, float time, TexturePlace& page)
{
	Brush brush = look.brush;
	brush.program = look.programs[false][eye.IsInFog()];
	if (look.hasTexture)
	{
		const TextureSlot& slot = TextureArrays::SlotOf(look.texture ? *look.texture : *Texture::Missing()); // it may be gone
		brush.textures[0] = slot.array;
		page = slot.Place();
	}
	if (look.values.empty()) return brush;

	// The values are copied into the plan, so time and texture places can be filled in for this
	// picture without touching the look that others share.
	brush.firstValue = uint32_t(plan.values.size());
	brush.valueCount = uint32_t(look.values.size());
	plan.values.insert(plan.values.end(), look.values.begin(), look.values.end());
	if (look.timeAt >= 0) plan.values[brush.firstValue + look.timeAt].x = time;
	// Slot 0 belongs to the main texture, so these start at 1; those beyond the last slot are
	// dropped. Each one's place goes into the values, where the shader can find it.
	for (size_t i = 0; i < std::min(look.moreTextures.size(), std::size(brush.textures) - 1); ++i)
	{
		const Texture* texture = look.moreTextures[i] ? look.moreTextures[i].Get() : Texture::White();
		const TextureSlot& slot = TextureArrays::SlotOf(*texture);
		brush.textures[i + 1] = slot.array;
		const TexturePlace place = slot.Place();
		plan.values[brush.firstValue + look.moreTexturesAt[i]] = {place.layer, place.top, place.height, 0};
	}
	return brush;
}

// Without a list of points, to[n] is point n of the mesh; with one, it is point points[n]. The
// list must then be at least as long as the span.
void WriteVertices(std::span<Vertex> to, const DrawnMesh& drawn, const MaterialLook& look, const Eye& eye, TexturePlace page, float order,
	std::span<const uint32_t> points)
{
	const Mesh& mesh = *drawn.mesh;
	const size_t count = mesh.Points().size();
	const auto& places = mesh.Places();
	const auto& stretches = mesh.Places(1);
	// An array counts only if it has one entry for each point; otherwise it is treated as missing,
	// so the loop can index without checks.
	const bool hasPlaces = places.size() == count, hasColors = mesh.Colors().size() == count, hasEdges = mesh.LetterEdges().size() == count;
	const bool isStretched = look.stretch != 0 && stretches.size() == count, isFading = look.fadeColor.w > 0;
	const glm::vec2 scale(look.scaleAndOffset), offset(look.scaleAndOffset.z, look.scaleAndOffset.w);
	const Fog& fog = Lighting::Current().fog;
	const bool isInFog = eye.IsInFog();
	const glm::mat4& placed = drawn.placed;
	const glm::vec3 right(placed[0]), up(placed[1]), away(placed[2]), origin(placed[3]);

	Vertex shared; // what all have in common, as long as the mesh has no colours
	const glm::vec4 lit = LitColor(look);
	SetColor(shared, look, lit, 0);
	for (size_t written = 0; written < to.size(); ++written)
	{
		const size_t i = points.empty() ? written : points[written];
		Vertex& vertex = to[written];
		glm::vec3 point = mesh.Points()[i];
		// Shifted in the mesh's own space, before it is placed, so the stretch turns and scales
		// with the mesh.
		if (isStretched) point += glm::vec3(stretches[i]) * look.stretch;
		vertex.position = right * point.x + up * point.y + away * point.z + origin;
		vertex.order = order;

		const glm::vec4 place = hasPlaces ? places[i] : glm::vec4(0);
		vertex.place = glm::vec2(place) * scale + offset;
		vertex.place.y = page.Down(1 - vertex.place.y);
		// The third number of a place chooses a layer, unless the shader reads the mesh: then
		// NumbersAt hands that number over instead.
		vertex.look = {uint8_t(page.layer + (look.readsMesh ? 0 : uint8_t(place.z))), 0, 0, shared.look.w};
		if (hasEdges) PlaceLetter(vertex, page, uint8_t(place.z), mesh.LetterEdges()[i]);

		vertex.fill = shared.fill;
		vertex.tint = shared.tint;
		if (hasColors || isFading) SetColor(vertex, look, hasColors ? lit * mesh.Colors()[i].Vector() : lit, vertex.position.z);
		// Has to come after the colour, since SetColor writes the whole tint and would wipe the
		// fog out.
		if (isInFog) vertex.tint.a = FogAt(eye.DistanceTo(vertex.position), fog, look.fogShare);
	}
}

// A letter's edge fades over one pixel of the screen, however large the letter is shown.
void MeshWriter::SetLetterSlopes(const DrawnMesh& drawn, uint32_t firstVertex, uint32_t step)
{
	const Texture* page = MaterialLook::Of(*drawn.material).texture;
	if (!page) return;
	const glm::vec2 pageSize(page->Width(), page->Height());
	const auto& triangles = drawn.mesh->Triangles();
	for (size_t i = 0; i + 2 < triangles.size(); i += 3)
	{
		Vertex* corners[3];
		for (int c = 0; c < 3; ++c) corners[c] = &m_Plan.vertices[firstVertex + triangles[i + c] * step];
		// Only letters have an edge here; PlaceLetter has put it there.
		if (corners[0]->look.z == 0) continue;
		const glm::vec3 sideA = corners[1]->position - corners[0]->position, sideB = corners[2]->position - corners[0]->position;
		const glm::vec2 pageA = (corners[1]->place - corners[0]->place) * pageSize, pageB = (corners[2]->place - corners[0]->place) * pageSize;
		const float pixelsPerUnit = m_Eye.PixelsPerUnitAt(corners[0]->position);
		const float onPage = std::abs(pageA.x * pageB.y - pageA.y * pageB.x);
		const float shown = glm::length(glm::cross(sideA, sideB)) * pixelsPerUnit * pixelsPerUnit;
		// The root of the two areas' ratio is how much the letter is enlarged. Covering 400 square
		// pixels on the page and 1600 on the screen, it is twice as large, and the slope is 48. In
		// a byte this reaches up to an enlargement of about 10.
		const float slope = LetterFieldWidth * std::sqrt(shown / std::max(onPage, 0.0001f));
		for (Vertex* corner : corners) corner->look.y = uint8_t(glm::clamp(slope, 1.f, 255.f) + 0.5f);
	}
}

void MeshWriter::AddTriangles(const Brush& brush, const MaterialLook& look, const DrawnMesh& drawn, const std::vector<uint32_t>& triangles, uint32_t firstVertex)
{
	m_Plan.BeginCall(brush);
	const uint32_t step = look.readsMesh ? 2 : 1;
	SetKeeps(look, drawn);
	if (m_Keeps.empty()) m_Plan.AddIndices(triangles.data(), triangles.size(), firstVertex, step);
	else AddKept(triangles, firstVertex, step);
}

void MeshWriter::SetKeeps(const MaterialLook& look, const DrawnMesh& drawn)
{
	// Throws out the lines of the mesh before. A rectangle adds two pairs, one across x and one
	// across y.
	m_Keeps.assign(look.keeps.begin(), look.keeps.end());
	if (!drawn.seenIn) return;
	m_Keeps.push_back({0, drawn.seenIn->x, drawn.seenIn->Right()});
	m_Keeps.push_back({1, drawn.seenIn->y, drawn.seenIn->Top()});
}

// Most triangles lie wholly inside or outside. Only the few on a line are cut.
void MeshWriter::AddKept(const std::vector<uint32_t>& triangles, uint32_t firstVertex, uint32_t step)
{
	for (size_t i = 0; i + 2 < triangles.size(); i += 3)
	{
		bool isInside = true, isOutside = false;
		for (const auto& keep : m_Keeps)
		{
			const auto at = [&](int corner) { return m_Plan.vertices[firstVertex + triangles[i + corner] * step].position[keep.axis]; };
			const auto [low, high] = std::minmax({at(0), at(1), at(2)});
			// Merely touching a line counts as outside. Between 0 and 10, a triangle from 10 to 14
			// is dropped, one from 8 to 14 is cut and one from 0 to 10 stays whole.
			isOutside = isOutside || high <= keep.low || low >= keep.high;
			isInside = isInside && low >= keep.low && high <= keep.high;
		}
		if (isOutside) continue;
		if (isInside) m_Plan.AddIndices(&triangles[i], 3, firstVertex, step);
		else AddCut(&triangles[i], firstVertex, step);
	}
}

void MeshWriter::AddCut(const uint32_t* triangle, uint32_t firstVertex, uint32_t step)
{
	const bool hasNumbers = step == 2;
	// Works on copies of the corners, since adding the new ones may move the plan's vertices.
	m_Corners.clear();
	for (int c = 0; c < 3; ++c)
	{
		const Vertex* vertex = &m_Plan.vertices[firstVertex + triangle[c] * step];
		m_Corners.push_back({*vertex, hasNumbers ? std::bit_cast<MeshNumbers>(vertex[1]) : MeshNumbers()});
	}
	for (const auto& keep : m_Keeps)
	{
		CutAway(m_Corners, m_Cut, keep.axis, keep.low, 1);
		CutAway(m_Corners, m_Cut, keep.axis, keep.high, -1);
	}
	const auto first = uint32_t(m_Plan.vertices.size());
	for (const Corner& corner : m_Corners) m_Plan.AddCorner(corner.vertex, hasNumbers ? &corner.numbers : nullptr);
	// A triangle cut by straight lines stays convex, so a fan from its first corner fills it: five
	// corners give three triangles. With fewer than three left, nothing is drawn.
	for (uint32_t c = 2; c < m_Corners.size(); ++c)
	{
		const uint32_t fan[3] = {0, c - 1, c};
		m_Plan.AddIndices(fan, 3, first, step);
	}
}

// Leaves of a polygon what lies on one side of a line across the world.
void MeshWriter::CutAway(Polygon& polygon, Polygon& kept, int axis, float limit, float side)
{
	kept.clear();
	for (size_t i = 0; i < polygon.size(); ++i)
	{
		const Corner& a = polygon[i];
		const Corner& b = polygon[(i + 1) % polygon.size()];
		// Side 1 keeps what lies above the limit, -1 what lies below; a corner on the limit is
		// kept.
		const float insideA = (a.vertex.position[axis] - limit) * side, insideB = (b.vertex.position[axis] - limit) * side;
		if (insideA >= 0) kept.push_back(a);
		if ((insideA < 0) == (insideB < 0)) continue;
		// The ends lie on different sides, so the divisor is never 0. With a 3 inside and b 1
		// outside, t is 0.75.
		const float t = insideA / (insideA - insideB);
		kept.push_back({Between(a.vertex, b.vertex, t), Between(a.numbers, b.numbers, t)});
	}
	polygon.swap(kept);
}

// The thing is cut into level stripes; some of them jump sideways, each time others. Below lie two copies in one colour
// each, a little to the left and right, that show as coloured edges.
void MeshWriter::WriteGlitched(const DrawnMesh& drawn, const MaterialLook& look, const Brush& brush, uint32_t firstVertex)
{
	m_Plan.BeginCall(brush);
	const MaterialLook::Glitch& glitch = *look.glitch;
	const Bounds bounds = drawn.mesh->GetBounds().Moved(drawn.placed);
	const float width = bounds.Size().x, height = bounds.Size().y;
	const int stripes = std::clamp(int(glitch.stripes), 1, 64);
	const float moment = std::floor(m_Time * 12); // jumps, not a flow
	const float sway = std::sin(m_Time * glitch.speed * 6.2832f);

	// A copy, because inserting a vector's own elements into it would read from memory that may
	// have moved.
	const std::pmr::vector<Vertex> original(m_Plan.vertices.begin() + firstVertex, m_Plan.vertices.end(), &m_Plan.workbench);
	SetKeeps(look, drawn);
	const size_t kept = m_Keeps.size();
	const auto writeCopy = [&](float offset, const glm::vec4* ghost)
	{
		for (int stripe = 0; stripe < stripes; ++stripe)
		{
			// Depends only on stripe and moment, so both ghosts and the thing itself jump
			// together.
			const float jump = Noise(float(stripe), moment);
			// Only jumps beyond one half count. A jump of 0.8 with a shift of 0.1 moves a stripe
			// of a thing 50 wide by 4.
			const float shift = offset + (std::abs(jump) > 0.5f ? jump * glitch.shift * width : 0);
			const auto first = uint32_t(m_Plan.vertices.size());
			m_Plan.vertices.insert(m_Plan.vertices.end(), original.begin(), original.end());
			for (size_t i = first; i < m_Plan.vertices.size(); ++i)
			{
				Vertex& vertex = m_Plan.vertices[i];
				vertex.position.x += shift;
				if (!ghost) continue;
				const float opacity = vertex.Fill().a * ghost->a;
				// Without colour in its fill the picture gives only its opacity; the ghost's
				// colour comes from the tint alone.
				vertex.SetFill({0, 0, 0, opacity});
				vertex.tint = Bytes({glm::vec3(*ghost) * opacity, 0});
			}
			const float bottom = bounds.min.y + height * float(stripe) / float(stripes);
			// Takes off the stripe before, but leaves the lines of the look and of the rectangle.
			m_Keeps.resize(kept);
			m_Keeps.push_back({1, bottom, bottom + height / float(stripes)});
			AddKept(drawn.mesh->Triangles(), first, 1);
		}
	};
	if (glitch.ghostOffset != 0)
	{
		// The ghosts sway in turn: while the left one goes from 0.2 to the full offset, the right
		// one goes from the full offset back to 0.2.
		writeCopy(-glitch.ghostOffset * width * (0.6f + 0.4f * sway), &glitch.ghosts[0]);
		writeCopy(glitch.ghostOffset * width * (0.6f - 0.4f * sway), &glitch.ghosts[1]);
	}
	// Last in the same call, so the thing itself is drawn over its ghosts.
	writeCopy(0, nullptr);
}

}
