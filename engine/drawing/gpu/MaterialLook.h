#pragma once
#include "../Material.h"
#include "FramePlan.h"
#include "Programs.h"

namespace Engine
{

// What a material comes down to for drawing: numbers that go into the vertices, and a brush. Worked out again only after
// the material has changed.
struct MaterialLook
{
	struct Keep
	{
		int axis;
		float low, high;
	};

	// A broken screen: the picture falls into stripes that are shifted sideways, over coloured ghosts of itself.
	struct Glitch
	{
		float shift;       // in widths of the thing
		float stripes;
		float speed;       // changes a second
		float ghostOffset; // in widths
		glm::vec4 ghosts[2];
	};

	struct Halo
	{
		glm::vec4 color;
		float width;
	};

	glm::vec4 color{1};     // multiplies the vertices' own
	glm::vec4 flash{0};     // w: how much of it
	glm::vec4 fadeColor{0}; // w: the distance where nothing else is left, or 0
	float fadePower = 1;
	float stretch = 0;
	float fogShare = 1;     // of the fog that reaches it
	bool isMadeForFog = false;
	bool readsMesh = false; // corners are written with MeshNumbers
	std::vector<Keep> keeps;
	std::vector<Halo> halos;
	std::optional<Glitch> glitch;
	Shader::Blending blending = Shader::Blending::Alpha;
	glm::vec4 scaleAndOffset{1, 1, 0, 0};
	Ref<Texture> texture; // none: the vertices' colours alone
	bool hasTexture = false;
	Brush brush;          // without the textures, which may move in memory
	std::array<std::array<const Program*, 2>, 2> programs{}; // for meshes without and with letters: clear, and in fog if there is any
	std::vector<Ref<Texture>> moreTextures;
	std::vector<int> moreTexturesAt; // in values
	std::vector<glm::vec4> values;   // of the paint function's properties
	int timeAt = -1;                 // the one of them that is the time

	static const MaterialLook& Of(const Material& material);

	// Makes ready what materials need that were made or loaded since the last call, seen already or not, so that no frame
	// in play waits for a program. Depth tests, once some camera sees solid things, are a matter of their own.
	static void Wait(const Material& material);
	static void PrepareWaiting(bool hasSolids);

	bool IsSolid() const { return blending == Shader::Blending::Solid; }
	bool IsFaded() const { return color.a < 0.999f; } // also a solid body, while it appears or vanishes

private:
	MaterialLook(const Material& material, MaterialLook before); // whose lists it goes on with
	MaterialLook() = default;

	// What the programs were found for: that takes the whole text of the shader, and some materials change in every frame.
	Ref<Shader> m_Shader;
	std::vector<std::string> m_Keywords;
	Traits m_Traits;
};

}
