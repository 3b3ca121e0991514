#pragma once
#include "../Color.h"
#include "Workbench.h"
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <glm/glm.hpp>
#include <vector>

namespace Engine
{

class Program;
class TextureArray;

// A corner as the graphics library gets it: already in the world, so that whole scenes leave in one draw call.
struct Vertex
{
	glm::vec3 position;
	float order;         // depth by place in the order of drawing, -1 (near) to 1; 0 stands for the real depth
	glm::vec2 place;     // in the texture; row 0 is the upper one
	glm::u8vec4 fill;    // multiplies the texture; itself multiplied with its opacity. Use Fill()
	glm::u8vec4 look;    // layer of the array texture; for letters how steep their edge is, and where it lies; excess
	glm::u8vec4 tint;    // added in the texture's shape; the last number is the fog's share of the whole

	// Colours may exceed 1, up to 16.9: `fill` is then so many sixteenths too small as the last number of `look` says.
	glm::vec4 Fill() const { return glm::vec4(fill) / 255.f * (1 + float(look.w) / 16); }
	void SetFill(glm::vec4 color)
	{
		look.w = 0;
		if (const float brightest = std::max({color.r, color.g, color.b}); brightest > 1)
		{
			look.w = uint8_t(std::min(std::ceil((brightest - 1) * 16), 255.f));
			color /= 1 + float(look.w) / 16;
		}
		fill = glm::u8vec4(glm::clamp(color, 0.f, 1.f) * 255.f + 0.5f);
	}
};
static_assert(sizeof(Vertex) == 36);

// What some shaders want to know of the mesh besides, see Shader.h. It follows its corner as if it were the next one, and
// indices then count in twos: so all others needn't carry it.
struct MeshNumbers
{
	glm::vec4 color{1};
	glm::vec2 place{0};   // the third and fourth number
	glm::vec2 place1{0};
	uint32_t normal = 0;  // ten bits each
};
static_assert(sizeof(MeshNumbers) == sizeof(Vertex));

// How pixels reach the picture.
enum class Ink : uint32_t
{
	Blended,   // hidden by what is solid and nearer
	Solid,     // hides what is farther away
	DepthOnly, // hides it without being seen: half-transparent bodies must not show their own back
	Once,      // blended, but all of a group take each pixel only once, however they overlap
};

// Everything that makes two things need two draw calls. Has no gaps, so that bytes can be compared.
struct Brush
{
	const Program* program = nullptr;
	const TextureArray* textures[3] = {}; // the main one, then those of the program's own properties
	Ink ink = Ink::Blended;
	uint32_t sourceFactor = 1;     // BlendFactor
	uint32_t targetFactor = 7;
	uint32_t firstValue = 0;       // in FramePlan::values
	uint32_t valueCount = 0;
	uint32_t group = 0;            // 1 to 255, for Ink::Once
};
static_assert(sizeof(Brush) == 56);

struct DrawCall
{
	Brush brush;
	uint32_t pass;
	uint32_t firstIndex;
	uint32_t indexCount;
	uint32_t unused = 0;
};

// What one camera draws into which part of what.
struct Pass
{
	glm::mat4 camera{1};       // from the world to the target, whose first row is the upper one
	glm::ivec4 viewport{0};    // left, top, width, height in pixels
	glm::vec4 clearColor{0};
	glm::vec4 fogColor{0};
	uint32_t clearsColor = 0;
	uint32_t clearsDepth = 1;
	uint32_t hasSolids = 0;    // else there is no need for depth tests
	uint32_t targetArray = 0;  // 0 is the screen
	uint64_t targetSize = 0;
};

// All that a frame shows, before any of it is drawn. A plan equal to the last one needn't be drawn again.
struct FramePlan
{
	std::vector<Vertex> vertices;
	std::vector<uint32_t> indices;
	std::vector<glm::vec4> values;
	std::vector<DrawCall> calls;
	std::vector<Pass> passes;
	Workbench workbench; // for whoever writes it

	void Clear();
	bool ShowsTheSameAs(const FramePlan& other) const;

	void BeginCall(const Brush& brush); // goes on with the last one if that has an equal brush
	void AddIndices(const uint32_t* from, size_t count, uint32_t firstVertex, uint32_t step = 1);
	void AddCorner(const Vertex& corner, const MeshNumbers* numbers);
};

}
