/*
 * Makes a style's grayscale material when the asset is enabled and lets go of it when the asset is
 * disabled. Colours are copied in at that moment, so later changes to GrayscaleColors don't reach
 * the material by themselves.
 */
#include "VUIStyleResource.h"

namespace Radaz::UI::Styles
{

REGISTER(VUIStyleResource)
REGISTER(VUIStyle)

void VUIStyleResource::OnEnable()
{
	if (!GrayscaleShader) return;
	m_GrayscaleMaterial = Material::New(GrayscaleShader);
	m_GrayscaleMaterial->SetName("Grayscale");
	for (const char* keyword : {"USE_GRAYSCALE_COLORING", "USE_VERTEX_COLORS"}) m_GrayscaleMaterial->EnableKeyword(keyword);
	const std::pair<const char*, Color> colors[] = {{"_GrayscaleBaseColor", GrayscaleColors.BaseColor}, {"_GrayscaleHighlightColor", GrayscaleColors.HighlightColor},
		{"_GrayscaleOutlineColor", GrayscaleColors.OutlineColor}};
	// A shader may lack some of these properties; those are passed over.
	for (const auto& [name, color] : colors) if (m_GrayscaleMaterial->HasProperty(name)) m_GrayscaleMaterial->SetColor(name, color);
}

void VUIStyleResource::OnDisable() { m_GrayscaleMaterial = nullptr; }

}
