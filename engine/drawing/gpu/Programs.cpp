/*
 * Puts together the text of a program, has the graphics library compile it and keeps the result
 * for the rest of the process. The text is a version line, a #define for each trait that is set,
 * the common core, and then either the shader's declarations with its paint function or a plain
 * main. That last part and the traits are the key in the store, so shaders that agree in both
 * share a program. When compiling throws, the error is logged and the entry is filled with a copy
 * of the program for Shader::Missing().
 */
#include "Programs.h"
#include "Gl.h"
#include <engine/core/Log.h>
#include <fmt/format.h>
#include <map>
#include <memory>

namespace Engine
{

namespace
{

// A w other than 0 replaces the depth: multiplied with gl_Position.w it survives the division, so
// w = 0.5 gives a z of 0.5 at whatever distance. in_look.w brightens the fill: 0 leaves it as it
// is, 8 makes it 1.5 times as bright. look is flat, so it isn't blended between corners.
constexpr const char* VertexCore = R"(
precision highp float;
layout(location = 0) in vec4 in_position;
layout(location = 1) in vec2 in_place;
layout(location = 2) in vec4 in_fill;
layout(location = 3) in vec4 in_look;
layout(location = 4) in vec4 in_tint;
#ifdef MESH
layout(location = 5) in vec4 in_meshColor;
layout(location = 6) in vec4 in_meshPlaces;
layout(location = 7) in vec4 in_meshNormal;
out vec4 meshColor;
out vec4 meshPlace;
out vec2 meshPlace1;
out vec3 meshNormal;
#endif
uniform mat4 camera;
out vec3 world;
out vec2 place;
out vec4 fill;
out vec4 tint;
flat out vec3 look;
void main()
{
	gl_Position = camera * vec4(in_position.xyz, 1.);
	if (in_position.w != 0.) gl_Position.z = in_position.w * gl_Position.w;
	world = in_position.xyz;
	place = in_place;
	fill = in_fill * (1. + in_look.w / 16.); // see Vertex::Fill
	tint = in_tint;
	look = vec3(in_look.xy, in_look.z / 255.);
#ifdef MESH
	meshColor = in_meshColor;
	meshPlace = vec4(in_place.x, 1. - in_place.y, in_meshPlaces.xy);
	meshPlace1 = in_meshPlaces.zw;
	meshNormal = in_meshNormal.xyz;
#endif
}
)";

// What each paint function finds: world, the pixel's place in the world; place, that in the texture; Plain(), the colour
// that it would have without the function; Picture(), the texture alone. Colours are multiplied with their opacity.
constexpr const char* PaintCore = R"(
precision highp float;
precision highp sampler2DArray;
uniform sampler2DArray texture0, texture1, texture2;
in vec3 world;
in vec2 place;
in vec4 fill;
in vec4 tint;
flat in vec3 look;
#ifdef MESH
in vec4 meshColor;
in vec4 meshPlace;
in vec2 meshPlace1;
in vec3 meshNormal;
#endif
out vec4 painted;
#ifdef TEXTURED
vec4 Picture() { return texture(texture0, vec3(place, look.x)); }
vec4 PlainAt(vec2 at)
{
#ifdef LETTERS
	bool isSecondPage = at.x > 1.5; // of the two that share a layer
	if (isSecondPage) at.x -= 2.;
#endif
	vec4 pixel = texture(texture0, vec3(at, look.x));
#ifdef LETTERS
	if (look.y != 0.)
	{
		// Near the letter's own edge the first number knows the distance four times finer.
		vec2 distance = isSecondPage ? pixel.gb : pixel.ra;
		float field = abs(look.z - .5) < .05 ? (distance.x - 128. / 255.) * .25 + 128. / 255. : distance.y;
		pixel = vec4(clamp((field - look.z) * look.y + .5, 0., 1.));
	}
#endif
#ifdef TINTED
	return pixel * fill + pixel.a * vec4(tint.rgb, 0.);
#else
	return pixel * fill;
#endif
}
#else
vec4 Picture() { return vec4(1.); }
#ifdef TINTED
vec4 PlainAt(vec2 at) { return fill + vec4(tint.rgb, 0.); }
#else
vec4 PlainAt(vec2 at) { return fill; }
#endif
#endif
vec4 Plain() { return PlainAt(place); }
#ifdef FOG
uniform vec4 fog;
void Finish(vec4 color) { painted = vec4(mix(color.rgb, fog.rgb * color.a, tint.a), color.a); }
#else
void Finish(vec4 color) { painted = color; }
#endif
)";

struct Compiled
{
	// A map leaves its entries where they are as it grows. So the references that For hands out
	// stay valid, and so does the one it holds while it calls itself.
	std::map<std::pair<std::string, Traits>, std::unique_ptr<Program>> byPaint; // with its keywords
};

Compiled& All()
{
	static Compiled* s_All = new Compiled; // ends with the process, as the graphics library does
	return *s_All;
}

// Properties are read by name: numbers as _Name, textures as _NameAt(place) and _NameSize, in pixels.
std::string Declarations(const Shader& shader)
{
	// Each property has one vec4 at its own index, whatever its kind; plain numbers use just x.
	// Whoever fills values has to keep to this order.
	std::string text;
	int texture = 1;
	const auto& properties = shader.Properties();
	text += fmt::format("uniform vec4 values[{}];\n", properties.size());
	for (size_t i = 0; i < properties.size(); ++i)
	{
		const auto& property = properties[i];
		switch (property.kind)
		{
		case Shader::PropertyKind::Texture:
			// It is read through texture0 by Picture() and PlainAt(). Its place in values stays
			// taken, so the indices of the others don't shift.
			if (i == 0) break; // the main one
			// Here x is the layer, y where the picture starts in it and z its share of the height.
			// With y = 0.25 and z = 0.5, at.y = 1 reads at 0.25 and at.y = 0 at 0.75. The core
			// declares texture1 and texture2, so there is room for two of these.
			text += fmt::format("vec4 {0}At(vec2 at) {{ return texture(texture{1}, vec3(at.x, values[{2}].y + (1. - at.y) * values[{2}].z, values[{2}].x)); }}\n", property.name, texture, i);
			// Only the picture's share counts: of 1024 rows, z = 0.5 leaves 512. The number moves
			// on here, once both lines have used it.
			text += fmt::format("#define {0}Size (vec2(textureSize(texture{1}, 0).xy) * vec2(1., values[{2}].z))\n", property.name, texture++, i);
			break;
		case Shader::PropertyKind::Color:
		case Shader::PropertyKind::Vector:
			text += fmt::format("#define {} values[{}]\n", property.name, i);
			break;
		default:
			text += fmt::format("#define {} values[{}].x\n", property.name, i);
		}
	}
	return text;
}

// Throws with the graphics library's message, cut to the size of the buffer; For catches it.
uint32_t CompilePart(GLenum kind, const std::string& source, const std::string& shaderName)
{
	const uint32_t part = glCreateShader(kind);
	const char* text = source.c_str();
	glShaderSource(part, 1, &text, nullptr);
	glCompileShader(part);
	GLint isGood = 0;
	glGetShaderiv(part, GL_COMPILE_STATUS, &isGood);
	if (isGood) return part;
	char message[1000] = "";
	glGetShaderInfoLog(part, sizeof message, nullptr, message);
	glDeleteShader(part);
	throw std::runtime_error(fmt::format("the shader {} can't be used: {}", shaderName, message));
}

std::unique_ptr<Program> Compile(const std::string& traits, const std::string& paintSource, const std::string& shaderName)
{
	auto program = std::make_unique<Program>();
	// The traits go first: #version has to open the text, and the defines must stand before the
	// core that asks for them.
	const uint32_t parts[] = {CompilePart(GL_VERTEX_SHADER, traits + VertexCore, shaderName), CompilePart(GL_FRAGMENT_SHADER, traits + paintSource, shaderName)};
	program->name = glCreateProgram();
	for (const uint32_t part : parts) glAttachShader(program->name, part);
	glLinkProgram(program->name);
	for (const uint32_t part : parts) // as long as it hangs on the program, the graphics library keeps all that it once knew of it
	{
		glDetachShader(program->name, part);
		glDeleteShader(part);
	}
	// A uniform that the program doesn't use gets the place -1, and the graphics library ignores
	// what is set there. That is so for fog when FOG isn't defined.
	program->camera = glGetUniformLocation(program->name, "camera");
	program->fog = glGetUniformLocation(program->name, "fog");
	program->values = glGetUniformLocation(program->name, "values");
	// glUniform1i writes to the program in use. The samplers keep their units from then on, so
	// this is needed once: texture0 reads unit 0, texture1 unit 1 and so on.
	glUseProgram(program->name);
	for (int i = 0; i < 3; ++i) glUniform1i(glGetUniformLocation(program->name, fmt::format("texture{}", i).c_str()), i);
	return program;
}

}

const Program& Programs::For(const Shader& shader, const std::vector<std::string>& keywords, Traits traits)
{
	const std::string& paint = shader.PaintFor(keywords);
	// Stays empty without a paint function, and then neither keywords nor properties make a
	// difference to the key.
	std::string own;
	if (!paint.empty())
	{
		for (const std::string& keyword : keywords) own += "#define " + keyword + "\n";
		own += Declarations(shader) + "#line 1\n" + paint + "\nvoid main() { Finish(Paint()); }\n";
	}
	auto& program = All().byPaint[{own, traits}];
	if (program) return *program;

	std::string source = "#version 300 es\n";
	if (traits.hasTexture) source += "#define TEXTURED\n";
	if (traits.hasLetters) source += "#define LETTERS\n";
	if (traits.hasTint) source += "#define TINTED\n";
	if (traits.isInFog) source += "#define FOG\n";
	const bool readsMesh = !own.empty() && shader.ReadsMesh();
	if (readsMesh) source += "#define MESH\n";
	const std::string painting = PaintCore + (own.empty() ? "void main() { Finish(Plain()); }\n" : own);
	try
	{
		program = Compile(source, painting, shader.Name());
		program->usesValues = !paint.empty();
		program->readsMesh = readsMesh;
		return *program;
	}
	catch (const std::exception& error)
	{
		Log::Error(error.what(), "Shader", &shader);
	}
	// The copy has the same name in the graphics library and takes over usesValues and readsMesh,
	// so callers send what the replacement reads and not what the failed shader asked for. As the
	// entry is filled now, the same text isn't compiled or logged again.
	program = std::make_unique<Program>(For(*Shader::Missing(), {}, traits));
	return *program;
}

}
