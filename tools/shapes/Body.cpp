/*
 * Builds bodies out of quads and triangles and turns them into indexed meshes. Turned, Extruded
 * and Disc compute rings or layers of corners and hand them to Body::Add, which splits them into
 * faces with a normal; Append places copies of those faces in another body. The order of a face's
 * corners decides which side is the outside, so the builders list them the same way round. File
 * comes last: it joins equal corners and leaves the normals behind.
 */
#include "Body.h"
#include <algorithm>
#include <engine/drawing/Triangles.h>
#include <fmt/format.h>
#include <glm/gtc/constants.hpp>
#include <map>

namespace
{

// The outline, moved inwards.
std::vector<glm::vec2> Inset(const std::vector<glm::vec2>& outline, float by)
{
	std::vector<glm::vec2> moved;
	for (size_t i = 0; i < outline.size(); ++i)
	{
		const glm::vec2 before = outline[(i + outline.size() - 1) % outline.size()], here = outline[i], after = outline[(i + 1) % outline.size()];
		const glm::vec2 in = glm::normalize(here - before), out = glm::normalize(after - here);
		const glm::vec2 sideIn(-in.y, in.x), sideOut(-out.y, out.x);
		// At a right angle the dot is 0 and the corner moves the full distance along both normals;
		// on a straight line it is 1 and the doubled normal is halved again. Neighbouring points
		// must differ, or there is no direction to normalize.
		moved.push_back(here + (sideIn + sideOut) * (by / (1 + glm::dot(sideIn, sideOut))));
	}
	return moved;
}

}

void Body::Add(const Corner& a, const Corner& b, const Corner& c, const Corner& d)
{
	// The cross product of the diagonals also holds when two neighbouring corners are the same;
	// the half without area is then left out below.
	const glm::vec3 normal = glm::cross(c.place - a.place, d.place - b.place);
	const auto add = [&](const Corner& x, const Corner& y, const Corner& z)
	{
		if (glm::length(glm::cross(y.place - x.place, z.place - x.place)) > 1e-9f) faces.push_back({{x, y, z}, glm::normalize(normal), {}});
	};
	add(a, b, c);
	add(a, c, d);
}

void Body::Append(const Body& other, const glm::mat4& placed)
{
	const bool isMirrored = glm::determinant(glm::mat3(placed)) < 0;
	for (Face face : other.faces)
	{
		for (Corner& corner : face.corners) corner = {glm::vec3(placed * glm::vec4(corner.place, 1)), glm::mat3(placed) * corner.pull};
		// The inverse transpose keeps the normal upright on its face under uneven scaling; it
		// needs a scale without zeros. Mirroring reverses the order of corners, so two are swapped
		// to keep the outside outside.
		face.normal = glm::normalize(glm::transpose(glm::inverse(glm::mat3(placed))) * face.normal);
		if (isMirrored) std::swap(face.corners[1], face.corners[2]);
		faces.push_back(face);
	}
}

void Body::TrailAlongWith(const Body& carrier)
{
	const auto pullAt = [&](glm::vec3 place)
	{
		float nearest = std::numeric_limits<float>::max();
		glm::vec3 pull(0);
		for (const auto& [corners, normal, color] : carrier.faces)
		{
			const auto& [a, b, c] = corners;
			const auto shareOf = [&](const Corner& from, const Corner& to) // of the corner opposite to this edge
			{
				// Cutting off negative shares moves a place beside the triangle onto its border.
				// It can only raise the sum, which so stays above zero for a triangle with an
				// area.
				return std::max(glm::dot(glm::cross(to.place - from.place, place - from.place), glm::cross(b.place - a.place, c.place - a.place)), 0.f);
			};
			const glm::vec3 shares(shareOf(b, c), shareOf(c, a), shareOf(a, b)), parts = shares / (shares.x + shares.y + shares.z);
			const float distance = glm::distance(place, a.place * parts.x + b.place * parts.y + c.place * parts.z);
			if (distance >= nearest) continue;
			nearest = distance;
			pull = a.pull * parts.x + b.pull * parts.y + c.pull * parts.z;
		}
		return pull;
	};
	for (Face& face : faces) for (Corner& corner : face.corners) corner.pull = pullAt(corner.place);
}

void Body::Paint(const std::function<Engine::Color(glm::vec3 normal)>& colorOf)
{
	for (Face& face : faces) face.color = colorOf(face.normal);
}

Engine::MeshFile Body::File(const std::vector<Body>& otherForms) const
{
	for (const Body& form : otherForms)
		if (form.faces.size() != faces.size())
			throw std::runtime_error(fmt::format("it can't go over into a form of {} faces, as it has {}", form.faces.size(), faces.size()));

	const auto rounded = [](glm::vec3 place) { return glm::round(place * 65536.f) / 65536.f + 0.f; }; // no negative zeros
	Engine::MeshFile file;
	file.blendShapes.resize(otherForms.size());
	std::map<std::vector<float>, uint32_t> known;
	for (size_t face = 0; face < faces.size(); ++face)
		for (int side = 0; side < 3; ++side)
		{
			const Corner& corner = faces[face].corners[side];
			const Engine::Color& color = faces[face].color;
			const glm::vec3 place = rounded(corner.place);
			// A sharp box with one colour for its walls and two others for top and bottom gets 16
			// points, not 8. The pull isn't compared: the first corner met decides it.
			std::vector<float> key{place.x, place.y, place.z, color.r, color.g, color.b, color.a};
			std::vector<glm::vec3> moves;
			for (const Body& form : otherForms)
			{
				moves.push_back(rounded(form.faces[face].corners[side].place) - place);
				key.insert(key.end(), {moves.back().x, moves.back().y, moves.back().z});
			}
			const auto [found, isNew] = known.try_emplace(std::move(key), uint32_t(file.points.size()));
			file.triangles.push_back(found->second);
			if (!isNew) continue;
			file.points.push_back({place, corner.pull, color});
			for (size_t form = 0; form < moves.size(); ++form) file.blendShapes[form].push_back(moves[form]);
		}
	return file;
}

Body Turned(const std::vector<glm::vec2>& outline, int sides, const std::vector<float>& pulls)
{
	Body body;
	const auto at = [&](size_t point, int side)
	{
		const float angle = glm::two_pi<float>() * float(side % sides) / float(sides);
		const glm::vec3 out(std::cos(angle), 0, std::sin(angle));
		const float pull = pulls.empty() ? 0 : pulls[std::min(point, pulls.size() - 1)];
		// The pull is full at angle 0, a quarter at 60 degrees, as the cosine 0.5 is squared, and
		// none on the half away from x.
		return Body::Corner{out * outline[point].x + glm::vec3(0, outline[point].y, 0), {pull * std::pow(std::max(out.x, 0.f), 2.f), 0, 0}};
	};
	for (size_t i = 0; i + 1 < outline.size(); ++i)
		for (int side = 0; side < sides; ++side) body.Add(at(i, side), at(i, side + 1), at(i + 1, side + 1), at(i + 1, side));
	return body;
}

Body Extruded(std::vector<glm::vec2> outline, float depth, float rounding, int steps)
{
	std::vector<std::pair<std::vector<glm::vec2>, float>> layers; // from the viewer away
	const int count = rounding > 0 ? steps : 0;
	for (int i = 0; i <= count; ++i)
	{
		const float angle = count ? glm::half_pi<float>() * float(i) / float(count) : 0;
		// A quarter circle: depth 1, rounding 0.2 and 2 steps move the outline in by 0.2, 0.059
		// and 0 at z -0.5, -0.441 and -0.3. The next loop mirrors these layers for the back.
		layers.emplace_back(rounding > 0 ? Inset(outline, rounding * (1 - std::sin(angle))) : outline, -depth / 2 + rounding * (1 - std::cos(angle)));
	}
	for (int i = count; i >= 0; --i) layers.emplace_back(layers[i].first, -layers[i].second);

	Body body;
	const auto at = [&](size_t layer, size_t point) { return Body::Corner{{layers[layer].first[point % outline.size()], layers[layer].second}}; };
	// These triangles fit the inset layers too, since Inset keeps the number and order of points.
	// The front lists them in reverse to face -z.
	for (const glm::ivec3& triangle : Engine::Triangulated(outline))
	{
		const size_t last = layers.size() - 1;
		body.Add(at(0, triangle.x), at(0, triangle.z), at(0, triangle.y));
		body.Add(at(last, triangle.x), at(last, triangle.y), at(last, triangle.z));
	}
	for (size_t layer = 0; layer + 1 < layers.size(); ++layer)
		for (size_t i = 0; i < outline.size(); ++i) body.Add(at(layer, i), at(layer, i + 1), at(layer + 1, i + 1), at(layer + 1, i));
	return body;
}

Body Disc(float radius, int sides, float depth)
{
	Body body;
	const auto at = [&](int side)
	{
		const float angle = glm::two_pi<float>() * float(side % sides) / float(sides);
		return Body::Corner{{std::cos(angle) * radius, std::sin(angle) * radius, 0}};
	};
	// A fan from corner 0: 24 sides give 22 triangles in front and 24 that run to the point
	// behind.
	for (int side = 1; side + 1 < sides; ++side) body.Add(at(0), at(side + 1), at(side));
	for (int side = 0; side < sides; ++side) body.Add(at(side), at(side + 1), {{0, 0, depth}});
	return body;
}
