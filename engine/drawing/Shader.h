#pragma once
#include "Color.h"
#include <engine/core/Resources.h>
#include <glm/glm.hpp>
#include <string>
#include <vector>

namespace Engine
{

// How a material's picture comes about. Each is a small file in assets/shaders/ with its name; docs/shaders.md shows them
// all. The file lists properties and rules, one a line, and below "---", if needed, a function that paints a pixel:
//
//     property float _ClipTop 100000         kinds: float, integer, color, vector, texture, time
//     keep y between _ClipBottom _ClipTop    cuts at two heights in the world; also x
//     fade to _FadeColor over _MaxZDepth power 2    with the distance behind z = 0
//     flash by _FlashRatio to _FlashColor    0 the picture, 1 the colour in the picture's shape
//     halo by _Glow to _HaloColor width 0.3         round solid bodies, in their own units; where several meet it counts once
//     opacity _Alpha
//     brighten by _Multiplier
//     stretch by _Speed                      moves each point by its texture coordinate 1 times the square of this: what
//                                            hardly moves keeps its shape
//     keyword USE_GLITCH
//     glitch with USE_GLITCH                 shifted stripes and coloured ghosts; see UIGlitch.glsl for the properties
//     plain unless USE_GLITCH                the function below counts only with the keyword
//     blend alpha                            or: multiplied (colours are already), solid (nothing shines through)
//
// The function may also read what the mesh says of each point, as it stands there: meshColor, with values of any size that
// nothing hides or multiplies; meshPlace and meshPlace1, four numbers of texture coordinates 0 and two of 1; and meshNormal,
// which way the surface looks in the world. Rules that cut, glitch or add a halo don't go with that.
//
// Rules are worked out in the vertices. So whatever has no function of its own leaves in one draw call with the plain
// sprites round it, however its rules and properties differ.
class Shader : public Asset
{
public:
	using Kind = Shader;
	enum class PropertyKind { Float, Integer, Color, Vector, Texture, Time };
	enum class Blending { Alpha, Multiplied, Solid };

	struct Property
	{
		std::string name;
		PropertyKind kind;
		glm::vec4 value; // as long as a material says nothing else
	};

	// A property by its place in Properties(), or -1.
	struct Rules
	{
		struct Keep
		{
			int axis, low, high;
		};
		struct Halo
		{
			int strength, color;
			float width;
		};
		std::vector<Keep> keeps;
		std::vector<Halo> halos; // the first lies behind the others
		int fadeColor = -1, fadeDistance = -1;
		float fadePower = 1;
		int flashRatio = -1, flashColor = -1;
		int opacity = -1;
		int brightness = -1;
		int stretch = -1;
		std::string glitchKeyword;
	};

	static Shader* Find(std::string_view name); // "RadazTrovapark/UIGlitch"; none when there is none
	static Shader* Sprite();                    // the plain one
	static Shader* Missing();                   // stands in for one that could not be found

	Shader(std::string_view text, const std::string& where);

	const std::vector<Property>& Properties() const { return m_Properties; }
	int IndexOf(std::string_view property) const; // -1 when it has none of that name
	const std::vector<std::string>& Keywords() const { return m_Keywords; }
	const Rules& GetRules() const { return m_Rules; }
	Blending GetBlending() const { return m_Blending; }

	// The function that paints a pixel; empty when these keywords leave it plain.
	const std::string& PaintFor(const std::vector<std::string>& keywords) const;
	bool ReadsMesh() const { return m_ReadsMesh; } // that function does

private:
	void ReadLine(std::string_view line);
	int Known(std::string_view property) const;

	std::vector<Property> m_Properties;
	std::vector<std::string> m_Keywords;
	std::string m_PlainUnless;
	Rules m_Rules;
	Blending m_Blending = Blending::Alpha;
	std::string m_Paint;
	bool m_ReadsMesh = false;
};

}
