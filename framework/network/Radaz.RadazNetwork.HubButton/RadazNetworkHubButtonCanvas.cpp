/*
 * Fits the button to a canvas: a release of the canvas button counts as the tap, and the width is
 * measured between its world corners. The icon goes to the RawImage as well as to the material,
 * and the face sinks by 8 while pressed.
 */
#include "RadazNetworkHubButtonCanvas.h"

namespace Radaz::RadazNetwork::Hub::Button
{

REGISTER(RadazNetworkHubButtonCanvas)

namespace { constexpr float Sinks = 8; }

void RadazNetworkHubButtonCanvas::OnWake()
{
	// This replaces the base class's OnWake, which would connect m_Button instead.
	m_CanvasButton->Released.Add(this, [this](UI::Interfaces::IVUIButton&) { Tapped(); });
	m_CanvasButton->StateChanged.Add(this, &RadazNetworkHubButtonCanvas::OnStateChanged);
}

float RadazNetworkHubButtonCanvas::Width() const
{
	const auto corners = m_CanvasButton->Need<RectTransform>().WorldCorners();
	return glm::distance(corners[0], corners[3]);
}

// A canvas gives its pictures' own texture to their material whenever it writes them anew.
void RadazNetworkHubButtonCanvas::SetPicture(const char* property, Texture* picture)
{
	if (std::string_view(property) == "_MainTex") m_ButtonImage->SetTexture(picture);
	RadazNetworkHubButton::SetPicture(property, picture);
}

void RadazNetworkHubButtonCanvas::OnStateChanged(Selectable::State state)
{
	m_Face->SetLocalPosition({0, state == Selectable::State::Pressed ? -Sinks : 0, 0});
}

}
