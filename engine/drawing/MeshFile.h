#pragma once
#include "Mesh.h"
#include <filesystem>

namespace Engine
{

// A finished body on disk: points, colours, triangles, how far each point can be pulled (texture coordinates 1), and
// blend shapes.
// Resources::Load<Mesh>("Shapes/dovadivoz/RingCyan") finds them; assets/shapes/ says what they look like.
struct MeshFile
{
	struct Point
	{
		glm::vec3 place;
		glm::vec3 pull;
		Color color;
	};

	std::vector<Point> points;
	std::vector<uint32_t> triangles;
	std::vector<Mesh::BlendShape> blendShapes; // each with a move for every point
	bool isSeenFromFront = false; // see Mesh

	struct Leaner;
	std::vector<Leaner> leaner; // the same for when it is seen small

	static MeshFile Read(const std::filesystem::path& file); // throws when it is damaged
	void Write(const std::filesystem::path& file) const;     // appears complete or not at all
};

struct MeshFile::Leaner
{
	MeshFile file;
	float difference; // see Mesh
};

}
