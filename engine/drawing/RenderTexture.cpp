/*
 * Makes textures that can be drawn into, hands them to Resources, and clears the layer of a
 * texture array in which one lies.
 */
#include "RenderTexture.h"
#include "Drawing.h"
#include "gpu/Gl.h"
#include "gpu/TextureArrays.h"

namespace Engine
{

RenderTexture::RenderTexture(int width, int height, bool hasDepth)
	: Texture(width, height, Filter::Linear), m_HasDepth(hasDepth)
{
}

RenderTexture* RenderTexture::New(int width, int height, bool hasDepth, std::string name)
{
	auto made = std::make_unique<RenderTexture>(width, height, hasDepth);
	made->SetName(std::move(name));
	return static_cast<RenderTexture*>(Resources::Add<Texture>(std::move(made)));
}

void RenderTexture::SetSize(int width, int height) { SetTargetSize(width, height); }

void RenderTexture::Clear(Color color)
{
	const TextureSlot& slot = TextureArrays::SlotOf(*this);
	const LayerTarget target(slot.array->Name(), slot.spot.layer);
	// glClear keeps to the scissor rectangle, so one left on would spare part of the layer.
	glDisable(GL_SCISSOR_TEST);
	// Colours are multiplied with their opacity here: white at 0.5 clears all four channels to
	// 0.5.
	glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
	glClear(GL_COLOR_BUFFER_BIT);
	Drawing::DrawAgain();
}

}
