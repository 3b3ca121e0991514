/*
 * Draws a FramePlan with OpenGL into textures and brings the result to the window or back into
 * memory. Draw uploads the plan's vertices and indices, then runs its passes in order: Begin binds
 * and clears a target, and Use sets the state for each call. Pictures that aren't meant for
 * another texture gather in a screen texture, which SetSize must have made before and which
 * ShowInWindow, CopyTarget and Read take from. All state lies in one PainterState, whose
 * framebuffers are found by the name of their texture.
 */
#include "Painter.h"
#include "Gl.h"
#include "Programs.h"
#include "TextureArrays.h"
#include <cstddef>
#include <map>
#include <set>

namespace Engine
{

namespace
{

// One second. If it runs out, the picture goes ahead all the same.
constexpr GLuint64 LongestFenceWait = 1'000'000'000; // nanoseconds

// One framebuffer object for each target, with a depth buffer once bodies are drawn into it.
struct Target
{
	uint32_t framebuffer = 0;
	uint32_t depth = 0;
	glm::ivec2 size{0};
};

struct PainterState
{
	glm::ivec2 size{0};
	uint32_t screen = 0; // texture
	GLsync lastBegin = nullptr; // passed when all pictures before the last one are finished
	std::map<uint32_t, Target> targets; // by texture
	uint32_t vertexArray = 0;
	uint32_t vertices = 0;
	uint32_t indices = 0;
	std::unique_ptr<TextureArray> anyTexture; // stands in for real ones while programs are prepared
	std::set<std::tuple<const Program*, Ink, bool>> prepared;
};

PainterState& The()
{
	static PainterState* s_State = new PainterState; // ends with the process, as the graphics library does
	return *s_State;
}

// The library ignores the name 0, so a target that has no depth buffer, or nothing at all yet, can
// be released too.
void Release(Target& target)
{
	glDeleteFramebuffers(1, &target.framebuffer);
	glDeleteRenderbuffers(1, &target.depth);
	target = {};
}

// A target of another size loses its framebuffer and its depth buffer and starts anew. Only a new
// one is left bound, so callers have to bind the result themselves.
Target& TargetFor(uint32_t texture, glm::ivec2 size)
{
	Target& target = The().targets[texture];
	if (target.framebuffer && target.size == size) return target;
	Release(target);
	target.size = size;
	glGenFramebuffers(1, &target.framebuffer);
	glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
	glFramebufferTextureLayer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, texture, 0, 0);
	return target;
}

// Answers whether it is new, and so must be cleared. The target must be bound.
bool NeedDepth(Target& target)
{
	if (target.depth) return false;
	glGenRenderbuffers(1, &target.depth);
	glBindRenderbuffer(GL_RENDERBUFFER, target.depth);
	// The stencil bits are for Ink::Once, which marks in them what it has painted.
	glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, target.size.x, target.size.y);
	glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, target.depth);
	return true;
}

void CreateBuffers()
{
	PainterState& the = The();
	// Runs at every Draw, but does its work only once: the vertex array remembers the layout and
	// the index buffer.
	if (the.vertexArray) return;
	glGenVertexArrays(1, &the.vertexArray);
	glGenBuffers(1, &the.vertices);
	glGenBuffers(1, &the.indices);
	glBindVertexArray(the.vertexArray);
	glBindBuffer(GL_ARRAY_BUFFER, the.vertices);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, the.indices);
	const auto attribute = [](uint32_t index, int count, GLenum type, bool isNormalised, size_t offset)
	{
		glEnableVertexAttribArray(index);
		glVertexAttribPointer(index, count, type, isNormalised, sizeof(Vertex), reinterpret_cast<const void*>(offset));
	};
	// Reads four floats although position has three: the last is the one that lies right behind it
	// in Vertex.
	attribute(0, 4, GL_FLOAT, false, offsetof(Vertex, position));
	attribute(1, 2, GL_FLOAT, false, offsetof(Vertex, place));
	attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, fill));
	// Not scaled to 0 to 1 like fill and tint: the shader gets layer, slope and edge as whole
	// numbers from 0 to 255.
	attribute(3, 4, GL_UNSIGNED_BYTE, false, offsetof(Vertex, look));
	attribute(4, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, tint));
	// Where a program reads these, each second vertex holds them.
	attribute(5, 4, GL_FLOAT, false, sizeof(Vertex) + offsetof(MeshNumbers, color));
	// Four floats take in place and place1 together, two each.
	attribute(6, 4, GL_FLOAT, false, sizeof(Vertex) + offsetof(MeshNumbers, place));
	attribute(7, 4, GL_INT_2_10_10_10_REV, true, sizeof(Vertex) + offsetof(MeshNumbers, normal));
}

GLenum SourceFactor(uint32_t factor)
{
	// Where the other table has the source's opacity, this one has GL_ONE, because colours arrive
	// already multiplied by it. A colour of 0.8 at opacity 0.5 comes as 0.4, and over 0.2 it gives
	// 0.4 + 0.2 * 0.5 = 0.5.
	static constexpr GLenum Factors[] = {GL_ZERO, GL_ONE, GL_ONE, GL_ONE, GL_DST_COLOR, GL_ONE_MINUS_DST_COLOR, GL_ONE,
		GL_ONE_MINUS_SRC_ALPHA, GL_DST_ALPHA, GL_ONE_MINUS_DST_ALPHA};
	return factor < std::size(Factors) ? Factors[factor] : GL_ONE;
}

GLenum TargetFactor(uint32_t factor)
{
	static constexpr GLenum Factors[] = {GL_ZERO, GL_ONE, GL_SRC_COLOR, GL_ONE_MINUS_SRC_COLOR, GL_DST_COLOR, GL_ONE_MINUS_DST_COLOR,
		GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_DST_ALPHA, GL_ONE_MINUS_DST_ALPHA};
	return factor < std::size(Factors) ? Factors[factor] : GL_ONE_MINUS_SRC_ALPHA;
}

void Begin(const Pass& pass)
{
	// The width lies in the upper 32 bits and the height in the lower ones. Without a target array
	// the pass goes to the screen texture.
	const glm::ivec2 size = pass.targetArray ? glm::ivec2(pass.targetSize >> 32, pass.targetSize & 0xFFFFFFFF) : The().size;
	Target& target = TargetFor(pass.targetArray ? pass.targetArray : The().screen, size);
	glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
	// NeedDepth stands first so that it runs even if the pass clears anyway; the other way round,
	// the depth buffer might never be made. A new one holds no defined depths and is cleared in
	// any case.
	const bool clearsDepth = pass.hasSolids && (NeedDepth(target) || pass.clearsDepth);
	glViewport(pass.viewport.x, pass.viewport.y, pass.viewport.z, pass.viewport.w);
	// The viewport alone doesn't limit glClear; the scissor does, so the rest of the target keeps
	// its picture.
	glScissor(pass.viewport.x, pass.viewport.y, pass.viewport.z, pass.viewport.w);
	glEnable(GL_SCISSOR_TEST);
	if (pass.clearsColor) glClearColor(pass.clearColor.r, pass.clearColor.g, pass.clearColor.b, pass.clearColor.a);
	// glClear heeds this mask, and a blended call in the pass before may have left it off.
	glDepthMask(GL_TRUE);
	if (pass.clearsColor || clearsDepth) glClear((pass.clearsColor ? GL_COLOR_BUFFER_BIT : 0u) | (clearsDepth ? GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT : 0u));
	if (pass.hasSolids) glEnable(GL_DEPTH_TEST);
	else glDisable(GL_DEPTH_TEST);
}

void Use(const Brush& brush, const Pass& pass, const FramePlan& plan)
{
	const Program& program = *brush.program;
	glUseProgram(program.name);
	// The library keeps uniforms with each program, so the camera is sent only when it differs
	// from the one this program had last. Whoever sets it elsewhere must keep lastCamera in step.
	if (program.lastCamera != pass.camera) glUniformMatrix4fv(program.camera, 1, false, &pass.camera[0][0]);
	program.lastCamera = pass.camera;
	if (program.fog >= 0 && program.lastFog != pass.fogColor) glUniform4fv(program.fog, 1, &pass.fogColor.x);
	program.lastFog = pass.fogColor;
	if (brush.valueCount && program.values >= 0) glUniform4fv(program.values, GLsizei(brush.valueCount), &plan.values[brush.firstValue].x);

	for (uint32_t i = 0; i < std::size(brush.textures); ++i)
	{
		if (!brush.textures[i]) continue;
		glActiveTexture(GL_TEXTURE0 + i);
		glBindTexture(GL_TEXTURE_2D_ARRAY, brush.textures[i]->Name());
	}
	glActiveTexture(GL_TEXTURE0);

	const bool isSeen = brush.ink != Ink::DepthOnly;
	glColorMask(isSeen, isSeen, isSeen, isSeen);
	const bool isBlended = brush.ink == Ink::Blended || brush.ink == Ink::Once;
	glDepthMask(!isBlended);
	// With GL_LEQUAL, the other inks can still paint on a surface whose depth was laid down before
	// at exactly the same place.
	glDepthFunc(brush.ink == Ink::Solid ? GL_LESS : GL_LEQUAL); // solid things are drawn from front to back
	if (isBlended) glEnable(GL_BLEND);
	else glDisable(GL_BLEND);
	if (brush.ink == Ink::Once)
	{
		glEnable(GL_STENCIL_TEST);
		// Paints a pixel only if it doesn't carry this group's number yet, then writes the number
		// there, so overlapping parts of one group don't darken each other. Group 0 would equal a
		// freshly cleared stencil and show nothing.
		glStencilFunc(GL_NOTEQUAL, GLint(brush.group), 0xFF);
		glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
	}
	else glDisable(GL_STENCIL_TEST);
	glBlendFunc(SourceFactor(brush.sourceFactor), TargetFactor(brush.targetFactor));
}

}

// Needed before a texture is deleted: the library gives out names again, and a new texture of the
// same name and size would otherwise get the old framebuffer.
void Painter::Forget(uint32_t texture)
{
	const auto found = The().targets.find(texture);
	if (found == The().targets.end()) return;
	Release(found->second);
	The().targets.erase(found);
}

void Painter::SetSize(int width, int height)
{
	PainterState& the = The();
	if (the.size == glm::ivec2(width, height)) return;
	the.size = {width, height};
	// Storage made with glTexStorage3D can't change its size, so the texture is replaced, and what
	// was drawn in it is gone.
	if (the.screen)
	{
		Forget(the.screen);
		glDeleteTextures(1, &the.screen);
	}
	glGenTextures(1, &the.screen);
	glBindTexture(GL_TEXTURE_2D_ARRAY, the.screen);
	glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, width, height, 1);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

glm::ivec2 Painter::Size() { return The().size; }

// Draws once with a program in a given state, since drivers may finish building it only at its
// first use, which would then stall a real picture. The three corners coincide, so no pixel is
// touched. Programs are remembered by address and must stay where they are.
void Painter::Prepare(const Program& program, Ink ink, bool hasSolids)
{
	if (!The().prepared.emplace(&program, ink, hasSolids).second) return;
	if (!The().anyTexture) The().anyTexture = std::make_unique<TextureArray>(TextureKind{4, 4}, 1);
	FramePlan plan;
	Pass pass;
	pass.viewport = {0, 0, The().size.x, The().size.y};
	pass.clearsDepth = 0;
	pass.hasSolids = hasSolids;
	plan.passes.push_back(pass);
	plan.vertices.resize(3); // all in one place
	Brush brush;
	brush.program = &program;
	brush.ink = ink;
	std::fill(std::begin(brush.textures), std::end(brush.textures), The().anyTexture.get());
	static constexpr uint32_t Corners[] = {0, 1, 2};
	plan.BeginCall(brush);
	plan.AddIndices(Corners, 3, 0);
	Draw(plan);
}

void Painter::BeginPicture()
{
	// Leaves a fence at the start of this picture and waits for the one from the picture before,
	// so the processor can't run far ahead of the graphics card. The first time there is none to
	// wait for.
	if (const GLsync before = std::exchange(The().lastBegin, glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0)))
	{
		// The flush makes sure the fence has really been sent; otherwise the wait could last until
		// its limit.
		glClientWaitSync(before, GL_SYNC_FLUSH_COMMANDS_BIT, LongestFenceWait);
		glDeleteSync(before);
	}
	glBindFramebuffer(GL_FRAMEBUFFER, TargetFor(The().screen, The().size).framebuffer);
	glDisable(GL_SCISSOR_TEST);
	glColorMask(true, true, true, true);
	glClearColor(0, 0, 0, 1);
	glClear(GL_COLOR_BUFFER_BIT);
}

void Painter::Draw(const FramePlan& plan)
{
	CreateBuffers();
	glBindVertexArray(The().vertexArray);
	// Unlike the index buffer, this binding isn't part of the vertex array, so glBufferData needs
	// it set again.
	glBindBuffer(GL_ARRAY_BUFFER, The().vertices);
	glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(plan.vertices.size() * sizeof(Vertex)), plan.vertices.data(), GL_STREAM_DRAW);
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(plan.indices.size() * sizeof(uint32_t)), plan.indices.data(), GL_STREAM_DRAW);
	// Runs on across the passes, so calls must be sorted by pass: one out of order would hold back
	// itself and all behind it. A pass without calls is still begun, and so cleared.
	size_t call = 0;
	for (size_t pass = 0; pass < plan.passes.size(); ++pass)
	{
		// glClear heeds this mask too, and a DepthOnly call may have shut it.
		glColorMask(true, true, true, true);
		Begin(plan.passes[pass]);
		for (; call < plan.calls.size() && plan.calls[call].pass == pass; ++call)
		{
			const DrawCall& next = plan.calls[call];
			Use(next.brush, plan.passes[pass], plan);
			glDrawElements(GL_TRIANGLES, GLsizei(next.indexCount), GL_UNSIGNED_INT, reinterpret_cast<const void*>(size_t(next.firstIndex) * sizeof(uint32_t)));
		}
	}
	glColorMask(true, true, true, true);
	glDepthMask(GL_TRUE);
	glBindVertexArray(0);
}

void Painter::ShowInWindow(int width, int height)
{
	const glm::ivec2 size = The().size;
	glBindFramebuffer(GL_READ_FRAMEBUFFER, TargetFor(The().screen, size).framebuffer);
	glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
	// The scissor of the last pass would cut off the copy as well.
	glDisable(GL_SCISSOR_TEST);
	// The window's first row is the lower one.
	glBlitFramebuffer(0, 0, size.x, size.y, 0, height, width, 0, GL_COLOR_BUFFER_BIT, size == glm::ivec2(width, height) ? GL_NEAREST : GL_LINEAR);
}

void Painter::CopyTarget(uint32_t from, glm::ivec2 size, uint32_t to)
{
	// The size must be the one the target already has; with another, TargetFor would throw away
	// its framebuffer and depth buffer.
	glBindFramebuffer(GL_READ_FRAMEBUFFER, TargetFor(from ? from : The().screen, size).framebuffer);
	glBindTexture(GL_TEXTURE_2D_ARRAY, to);
	glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, 0, 0, 0, size.x, size.y);
}

Picture Painter::Read()
{
	Picture picture(The().size.x, The().size.y);
	glBindFramebuffer(GL_FRAMEBUFFER, TargetFor(The().screen, The().size).framebuffer);
	// Waits until the graphics card has finished drawing. Four bytes a pixel leave no gaps between
	// rows, so the pixels fit the picture as they come.
	glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
	picture.Unmultiply();
	return picture;
}

}
