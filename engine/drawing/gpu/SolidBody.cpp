/*
 * Writes a mesh into the frame's plan as hard faces, with thin strips over its edges and bands of
 * light around it. The constructor does the groundwork: it picks a leaner mesh if that makes no
 * visible difference, finds the faces that are seen and places the corners that will be needed.
 * The Write methods then append vertices and indices to the plan, each after beginning a call with
 * its own ink. Edges and halos share one outline, which is worked out on first use. The working
 * lists lie in the plan's workbench, and plan and eye are held by reference, so both must outlive
 * the body.
 */
#include "SolidBody.h"
#include "Programs.h"
#include <engine/core/Numbers.h>

namespace Engine
{

// Of a strip, in pixels: how far it reaches into the face and beyond the edge, and how far it lies in front of the body, so
// as not to sink into it.
struct SolidBody::Width
{
	float inside, outside, nearer;
};

// For vertices in the order inner and outer at one end, then inner and outer at the other.
static constexpr uint32_t Quad[6] = {0, 1, 3, 0, 3, 2};

// Also what End::vertex starts with, so a fresh End counts as not written.
static constexpr uint32_t NotDrawn = uint32_t(-1);
static constexpr float Unseen = 1; // pixels, by which a body may differ from its full form

// With as few faces as it can have from there.
static DrawnMesh Leanest(const DrawnMesh& drawn, const Eye& eye)
{
	const std::vector<Mesh::Leaner>& leanerOnes = drawn.mesh->LeanerOnes();
	if (leanerOnes.empty()) return drawn;
	const Bounds bounds = drawn.mesh->GetBounds().Moved(drawn.placed);
	// The point of the surrounding sphere that is nearest to the viewer. A unit covers the most
	// pixels there, so the difference is judged where it would show most.
	const glm::vec3 nearest = bounds.Centre() - eye.forward * (glm::length(bounds.Size()) / 2);
	const float scale = std::max({glm::length(drawn.placed[0]), glm::length(drawn.placed[1]), glm::length(drawn.placed[2])});
	// In units of the mesh: at scale 2 and 50 pixels per unit, one pixel is 1 / (2 * 50) = 0.01.
	const float unseen = Unseen / (scale * eye.PixelsPerUnitAt(nearest));
	DrawnMesh leanest = drawn;
	// The last one that passes wins, so the list has to run towards the leaner ones.
	for (const Mesh::Leaner& leaner : leanerOnes) if (leaner.difference <= unseen) leanest.mesh = leaner.mesh.get();
	return leanest;
}

// The members depend on their order in the class: m_Drawn comes first, as m_Edges and the sizes of
// the lists are those of the mesh chosen there.
SolidBody::SolidBody(FramePlan& plan, const DrawnMesh& drawn, const Eye& eye, float time)
	: m_Plan(plan), m_Eye(eye), m_Drawn(Leanest(drawn, eye)), m_Edges(MeshEdges::Of(*m_Drawn.mesh)), m_IsFaded(MaterialLook::Of(*drawn.material).IsFaded()),
	m_CornerAt(m_Drawn.mesh->Points().size(), NotDrawn, &plan.workbench), m_Corners(&plan.workbench), m_IsSeen(m_Edges.faces.size(), &plan.workbench), m_Outline(&plan.workbench), m_Ends(&plan.workbench)
{
	const MaterialLook& look = MaterialLook::Of(*drawn.material);
	TexturePlace page;
	m_Brush = BrushOf(plan, look, eye, time, page);
	// The cube root of the change in volume, so uneven scaling is averaged: 1, 1 and 8 give 2.
	// Mirroring makes the determinant negative, hence abs.
	m_Scale = std::cbrt(std::abs(glm::determinant(glm::mat3(drawn.placed))));
	// Done before the corners are placed, so that those of hidden faces can be left out. A
	// stretched body has to wait until its corners are known.
	if (look.stretch == 0) FindSeenFaces();

	std::pmr::vector<uint32_t> points(&plan.workbench); // of the mesh, that are drawn
	points.reserve(m_CornerAt.size());
	// Open bodies show their backs too, and stretched ones need all corners to find out what is
	// seen. With halos, WriteHalo looks corners up through m_Edges.points, which may name a point
	// that just a hidden face uses. At must not be asked for a corner that was left out: NotDrawn
	// is no index.
	const bool needsAll = look.stretch != 0 || !m_Edges.isClosed || !look.halos.empty();
	for (size_t i = 0; i < m_IsSeen.size(); ++i)
	{
		if (!m_IsSeen[i] && !needsAll) continue;
		for (const uint32_t corner : m_Edges.faces[i].corners)
		{
			if (m_CornerAt[corner] != NotDrawn) continue;
			// Places are given in order of first use: if the first face has the points 7, 2 and 9,
			// they become 0, 1 and 2, and later faces reuse them.
			m_CornerAt[corner] = uint32_t(points.size());
			points.push_back(corner);
		}
	}
	m_Corners.resize(points.size());
	if (!points.empty()) WriteVertices(m_Corners, m_Drawn, look, eye, page, 0, points);
	if (look.stretch != 0) FindSeenFacesOfStretched();
}

// The mesh stays where it is and the eye moves into it: that is one place, instead of all its points.
void SolidBody::FindSeenFaces()
{
	const glm::vec3 right(m_Drawn.placed[0]), up(m_Drawn.placed[1]), away(m_Drawn.placed[2]), origin(m_Drawn.placed[3]);
	// Together these are the inverse of the placement times its volume, which saves a division.
	// With all axes scaled by 2 the volume is 8, and an eye at z = 10 becomes 40, which stands for
	// 5 in the mesh. A face at distance 1 that looks along z is seen, as 40 > 1 * 8.
	const glm::vec3 sides[3] = {glm::cross(up, away), glm::cross(away, right), glm::cross(right, up)};
	const float volume = glm::dot(right, sides[0]); // less than 0: mirrored
	// Mirroring turns the faces round, and so does a closed mesh whose faces are turned; both
	// together cancel out. The sign goes into both sides of the comparison below.
	const float direction = (volume < 0) != (m_Edges.isClosed && m_Edges.isTurned) ? -1.f : 1.f;
	const glm::vec3 toEye = (m_Eye.isPerspective ? m_Eye.position - origin : -m_Eye.forward) * direction;
	const glm::vec3 eye(glm::dot(sides[0], toEye), glm::dot(sides[1], toEye), glm::dot(sides[2], toEye)); // so many volumes away
	// Without perspective only the direction of view counts, so the distance of the face drops
	// out.
	const float unit = m_Eye.isPerspective ? volume * direction : 0;
	for (size_t i = 0; i < m_IsSeen.size(); ++i) m_IsSeen[i] = glm::dot(m_Edges.faces[i].normal, eye) > m_Edges.faces[i].distance * unit;
}

// Stretching moves the corners away from where the placement alone would put them, so the mesh's
// own normals don't serve here. They are taken from the placed corners instead, which must have
// been written before.
void SolidBody::FindSeenFacesOfStretched()
{
	const bool isTurned = (glm::determinant(glm::mat3(m_Drawn.placed)) < 0) != (m_Edges.isClosed && m_Edges.isTurned);
	for (size_t i = 0; i < m_IsSeen.size(); ++i)
	{
		const auto& corners = m_Edges.faces[i].corners;
		const glm::vec3 a = At(corners[0]).position, normal = glm::cross(At(corners[1]).position - a, At(corners[2]).position - a);
		m_IsSeen[i] = m_Eye.Sees(a, isTurned ? -normal : normal);
	}
}

bool SolidBody::IsPaintedLike(const SolidBody& other) const
{
	// Values come from the material, and further textures are reached through them. So as soon as
	// one of the two has values, both must have the same material; otherwise program and main
	// texture are enough.
	const bool hasValues = m_Brush.valueCount || other.m_Brush.valueCount;
	return m_Brush.program == other.m_Brush.program && m_Brush.textures[0] == other.m_Brush.textures[0] && (!hasValues || m_Drawn.material == other.m_Drawn.material);
}

void SolidBody::WriteFaded()
{
	// The depth goes first, so that in the second pass the body's farther parts don't shine
	// through its nearer ones.
	WriteFaces(Ink::DepthOnly);
	WriteFaces(Ink::Blended);
	WriteEdges();
}

// Bands along the outline: overlapping ones of a group count once, and what lies over the body is hidden by it.
void SolidBody::WriteHalo(const Halo& halo, HaloPart part)
{
	Brush brush = m_Brush;
	brush.ink = Ink::Once;
	brush.group = halo.group;
	m_Plan.BeginCall(brush);
	// Serves as a pattern for what isn't set below, so there must be at least one corner.
	Vertex inner = m_Corners.front();
	inner.order = halo.order;
	inner.SetFill({glm::vec3(halo.color) * halo.color.a, halo.color.a});
	inner.tint = glm::u8vec4(0);
	Vertex outer = inner;
	if (part == HaloPart::Edge) outer.SetFill(glm::vec4(0));
	// With a width of 0.3 and pixels of 0.01, the light reaches from 0.02 inside the outline to
	// 0.3 outside, which leaves no gap at the body. The edge goes on from 0.3 to 0.31 and fades to
	// nothing.
	const float width = halo.width * m_Scale;
	for (const Strip& strip : Outline())
	{
		if (strip.edge->isDetail) continue;
		const auto add = [&](uint32_t at, glm::vec3 out)
		{
			const glm::vec3 point = At(m_Edges.points[at]).position;
			const float pixel = 1 / m_Eye.PixelsPerUnitAt(point);
			inner.position = point + out * (part == HaloPart::Edge ? width : -2 * pixel);
			outer.position = point + out * (part == HaloPart::Edge ? width + pixel : width);
			m_Plan.vertices.push_back(inner);
			m_Plan.vertices.push_back(outer);
		};
		// Both are of length 1, so this holds from a turn of about 18 degrees.
		const auto isCorner = [&](glm::vec3 joined) { return glm::dot(joined, strip.out) < 0.95f; }; // which the band goes round
		const auto first = uint32_t(m_Plan.vertices.size());
		add(strip.edge->a, strip.outA);
		if (isCorner(strip.outA)) add(strip.edge->a, strip.out);
		if (isCorner(strip.outB)) add(strip.edge->b, strip.out);
		add(strip.edge->b, strip.outB);
		// Each quad takes two neighbouring pairs. A straight strip has 2 pairs and gives 1 quad;
		// with corners at both ends there are 4 pairs and 3 quads.
		for (auto i = first; i + 2 < m_Plan.vertices.size(); i += 2) m_Plan.AddIndices(Quad, 6, i);
	}
}

glm::vec3 SolidBody::FarthestPoint() const
{
	const auto isNearer = [&](const Vertex& a, const Vertex& b) { return m_Eye.DistanceTo(a.position) < m_Eye.DistanceTo(b.position); };
	// The order is by nearness, so the greatest is the farthest. There must be at least one
	// corner.
	return std::max_element(m_Corners.begin(), m_Corners.end(), isNearer)->position;
}

// Of closed bodies the faces that look at the viewer are enough.
void SolidBody::WriteFaces(Ink ink)
{
	Brush brush = m_Brush;
	brush.ink = ink;
	const auto first = uint32_t(m_Plan.vertices.size());
	const bool readsMesh = brush.program->readsMesh;
	// Without mesh numbers the faces share their corners, and the indices count from first.
	if (!readsMesh) m_Plan.vertices.insert(m_Plan.vertices.end(), m_Corners.begin(), m_Corners.end());
	m_Plan.BeginCall(brush);
	for (size_t i = m_IsSeen.size(); i-- > 0;) // of two in one plane the last one wins
	{
		if (!m_IsSeen[i] && m_Edges.isClosed) continue;
		const auto& corners = m_Edges.faces[i].corners;
		if (!readsMesh)
		{
			const uint32_t written[3] = {m_CornerAt[corners[0]], m_CornerAt[corners[1]], m_CornerAt[corners[2]]};
			m_Plan.AddIndices(written, 3, first);
			continue;
		}
		static constexpr uint32_t Own[3] = {0, 1, 2}; // neighbours may look another way
		// A corner with mesh numbers takes two places among the vertices, hence the 2. The indices
		// come before the corners, while the size still names the first of them.
		m_Plan.AddIndices(Own, 3, uint32_t(m_Plan.vertices.size()), 2);
		for (uint32_t side = 0; side < 3; ++side) AddCorner(At(corners[side]), NumbersOf(int(i), side));
	}
}

std::optional<MeshNumbers> SolidBody::NumbersOf(int face, uint32_t side) const
{
	if (!m_Brush.program->readsMesh) return std::nullopt;
	const uint32_t corner = m_Edges.faces[face].corners[side];
	const auto& own = m_Drawn.mesh->Normals();
	// The mesh's own normal if it has one for this point, else the one worked out for this corner
	// of the face: face 4, side 2 is number 14.
	return NumbersAt(m_Drawn, corner, corner < own.size() ? own[corner] : m_Edges.Normals()[size_t(face) * 3 + side]);
}

// Away from a face, across one of its edges, in the plane of the picture.
glm::vec3 SolidBody::Across(const MeshEdges::Edge& edge, const MeshEdges::Face& face) const
{
	const glm::vec3 a = At(face.CornerAt(edge.a)).position, b = At(face.CornerAt(edge.b)).position;
	const glm::vec3 view = m_Eye.isPerspective ? (a + b) * 0.5f - m_Eye.position : m_Eye.forward;
	// At right angles to both the edge and the view. It is nearly 0 if the edge points at the eye
	// or has no length, and then there is no direction to give. The sign is chosen against the
	// middle of the face.
	const glm::vec3 out = glm::cross(b - a, view);
	const float length = glm::length(out);
	if (length < 1e-12f) return glm::vec3(0);
	const glm::vec3 middle = (At(face.corners[0]).position + At(face.corners[1]).position + At(face.corners[2]).position) / 3.f;
	return out / (glm::dot(out, middle - a) > 0 ? -length : length);
}

void SolidBody::AddStrip(const Strip& strip, const Width& width)
{
	const uint32_t step = m_Brush.program->readsMesh ? 2 : 1;
	const uint32_t a = AddEnd(strip, strip.edge->a, strip.outA, width), b = AddEnd(strip, strip.edge->b, strip.outB, width);
	// These are already places in the plan, hence the 0 below: the end at a may be an earlier
	// strip's, far from the one at b.
	const uint32_t quad[6] = {a, a + step, b + step, a, b + step, b};
	m_Plan.AddIndices(quad, 6, 0);
}

uint32_t SolidBody::AddEnd(const Strip& strip, uint32_t at, glm::vec3 out, const Width& width)
{
	const MeshEdges::Face& from = m_Edges.faces[strip.from];
	const Vertex& corner = At(from.CornerAt(at));
	End* last = nullptr; // of the strip before this one on the outline, which it may go on from
	// Strips between two faces take colours from both, and mesh numbers differ by face, so only
	// plain outline strips share ends. The width isn't compared, so all outline strips of a body
	// must have the same.
	if (strip.to < 0 && !m_Brush.program->readsMesh)
	{
		if (m_Ends.empty()) m_Ends.resize(m_Edges.points.size());
		last = &m_Ends[at];
		if (last->vertex != NotDrawn && last->out == out && last->fill == corner.fill) return last->vertex;
	}

	const float pixel = 1 / m_Eye.PixelsPerUnitAt(corner.position);
	const glm::vec3 toEye = m_Eye.isPerspective ? glm::normalize(m_Eye.position - corner.position) : -m_Eye.forward;
	const glm::vec3 moved = corner.position + toEye * width.nearer * pixel;
	const auto vertex = uint32_t(m_Plan.vertices.size());
	Vertex inner = corner, outer = corner;
	const auto numbers = NumbersOf(strip.from, from.SideAt(at));
	// Between two faces the outer side has the neighbour's colours. Otherwise it fades to nothing
	// but keeps tint.a, the share of fog, which so stays even across the strip.
	if (strip.to >= 0) outer = At(m_Edges.faces[strip.to].CornerAt(at));
	else outer.fill = glm::u8vec4(0), outer.tint = {0, 0, 0, inner.tint.a};
	// With 200 pixels per unit a pixel is 0.005, so a width of 0.5 inside and 1 outside moves the
	// two by 0.0025 and 0.005.
	inner.position = moved - out * width.inside * pixel;
	outer.position = moved + out * width.outside * pixel;
	AddCorner(inner, numbers);
	AddCorner(outer, strip.to >= 0 ? NumbersOf(strip.to, m_Edges.faces[strip.to].SideAt(at)) : numbers);
	if (last) *last = {vertex, corner.fill, out};
	return vertex;
}

const std::pmr::vector<SolidBody::Strip>& SolidBody::Outline()
{
	if (!m_Outline.empty()) return m_Outline;
	std::pmr::vector<glm::vec3> outAt(m_Edges.points.size(), glm::vec3(0), &m_Plan.workbench);
	for (const auto& edge : m_Edges.edges)
	{
		const bool hasSecond = edge.faces[1] >= 0;
		// An edge belongs to the outline if just one of its faces is seen, or if it has only one.
		if (hasSecond && m_IsSeen[edge.faces[0]] == m_IsSeen[edge.faces[1]]) continue;
		const int face = edge.faces[m_IsSeen[edge.faces[0]] || !hasSecond ? 0 : 1];
		// This face isn't drawn, and its corners may not have been placed.
		if (!m_IsSeen[face] && m_Edges.isClosed) continue;
		const glm::vec3 out = Across(edge, m_Edges.faces[face]);
		m_Outline.push_back({&edge, face, -1, out, out, out});
		outAt[edge.a] += out;
		outAt[edge.b] += out;
	}
	// Strips that follow each other share their outer corners, or there would be gaps.
	const auto join = [&](glm::vec3& out, uint32_t point)
	{
		// Directions (1, 0) and (0, 1) add up to a length of 1.41 and give (0.71, 0.71) for both
		// strips. If they all but cancel out, each strip keeps its own. This needs the complete
		// sums, hence the second loop.
		if (const float length = glm::length(outAt[point]); length > 0.1f) out = outAt[point] / length;
	};
	for (Strip& strip : m_Outline)
	{
		join(strip.outA, strip.edge->a);
		join(strip.outB, strip.edge->b);
	}
	return m_Outline;
}

void SolidBody::WriteEdges()
{
	constexpr Width AlongOutline{0.5f, 1, 1};
	constexpr Width AlongFadedOutline{0, 1, 0}; // what lies on a half-transparent body would show twice
	constexpr Width AlongBorder{0.5f, 0.5f, 1};

	Brush brush = m_Brush;
	brush.ink = Ink::Blended;
	m_Plan.BeginCall(brush);
	if (!m_IsFaded) for (const auto& edge : m_Edges.edges)
	{
		// A sharp edge without a change of colour matters only to a shader that reads the normals.
		const bool isBorder = edge.changesColor || (edge.isSharp && m_Brush.program->readsMesh);
		if (!isBorder || edge.faces[1] < 0 || !m_IsSeen[edge.faces[0]] || !m_IsSeen[edge.faces[1]]) continue;
		const glm::vec3 out = Across(edge, m_Edges.faces[edge.faces[0]]);
		// Half a pixel on either face: the inner side has the colour of the first, the outer side
		// that of the second.
		AddStrip({&edge, edge.faces[0], edge.faces[1], out, out, out}, AlongBorder);
	}
	for (const Strip& strip : Outline()) AddStrip(strip, m_IsFaded ? AlongFadedOutline : AlongOutline);
}

}
