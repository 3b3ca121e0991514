#pragma once
#include "../Shader.h"
#include <cstdint>
#include <glm/glm.hpp>
#include <string>
#include <vector>

namespace Engine
{

// A shader as the graphics library has it. All share one core and differ only in the function that paints a pixel, so
// shaders that leave that out are one and the same program.
class Program
{
public:
	uint32_t name = 0;
	int camera = -1;               // places of the uniforms
	int fog = -1;
	int values = -1;
	bool usesValues = false;       // has a paint function: its properties are sent along
	bool readsMesh = false;        // that function wants MeshNumbers
	mutable glm::mat4 lastCamera{0};
	mutable glm::vec4 lastFog{0};
};

// What a thing needs beyond its colours. Each costs a few hundredths of the time, so programs come without what they
// needn't have.
struct Traits
{
	bool hasTexture = false;
	bool hasLetters = false; // distance fields, see Mesh::LetterEdges
	bool hasTint = false;
	bool isInFog = false;
	auto operator<=>(const Traits&) const = default;
};

class Programs
{
public:
	// Compiled when it is first asked for.
	static const Program& For(const Shader& shader, const std::vector<std::string>& keywords, Traits traits);
};

}
