#pragma once
#include <engine/drawing/Color.h>
#include <engine/drawing/MeshFile.h>
#include <functional>
#include <string_view>

// A body in the making: flat faces, seen from outside only, each with a colour of its own.
struct Body
{
	struct Corner
	{
		glm::vec3 place;
		glm::vec3 pull{0}; // how far the point trails behind at full speed
	};

	struct Face
	{
		Corner corners[3];
		glm::vec3 normal;    // of the whole quad, so that both its halves get one tone
		Engine::Color color;
	};

	std::vector<Face> faces;

	void Add(const Corner& a, const Corner& b, const Corner& c, const Corner& d); // a quad, or a triangle when two are the same
	void Add(const Corner& a, const Corner& b, const Corner& c) { Add(a, b, c, c); }
	void Append(const Body& other, const glm::mat4& placed);
	void TrailAlongWith(const Body& carrier); // each point as the place does on which it sits
	void Paint(const std::function<Engine::Color(glm::vec3 normal)>& colorOf);

	// Corners that stay together in all forms and have one colour become one point. The other forms, which the body can go
	// over into, must have the same faces.
	Engine::MeshFile File(const std::vector<Body>& otherForms = {}) const;
};

// An outline turned round the y axis, from top to bottom. Pulls: how far the points of the outline, in their order, trail
// behind on the side of x; the last one counts for the rest.
Body Turned(const std::vector<glm::vec2>& outline, int sides, const std::vector<float>& pulls = {});

// A closed outline, counter-clockwise as seen, made as thick as `depth` round z = 0; its edges are rounded off in so many steps.
Body Extruded(std::vector<glm::vec2> outline, float depth, float rounding, int steps);

// Flat, and looks at the viewer. Behind it runs to a point, to be sunk into other bodies.
Body Disc(float radius, int sides, float depth);
