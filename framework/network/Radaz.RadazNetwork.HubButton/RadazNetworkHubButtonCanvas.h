#pragma once
#include "RadazNetworkHubButton.h"
#include <Radaz.UI/VUIButton.h>
#include <engine/canvas/CanvasGroup.h>
#include <engine/canvas/RawImage.h>

namespace Radaz::RadazNetwork::Hub::Button
{

// The same for a screen on a canvas, where it stands below the element that ShowHubButton is given:
//
//     <copy of="Prefabs/RadazNetworkHubButton/Canvas"/>      in assets/templates/RadazNetworkHubButton/SettingsIcon_Sparkle.xml
class RadazNetworkHubButtonCanvas : public RadazNetworkHubButton
{
public:
	bool IsSwitchedOn() const override { return m_CanvasButton->IsInteractableItself(); }
	float Width() const override;

protected:
	void OnWake() override;
	void SetTouchable(bool isTouchable) override { m_Fingers->SetTouchable(isTouchable); }
	void SetPicture(const char* property, Texture* picture) override;

private:
	void OnStateChanged(Engine::Selectable::State state);

	Ref<UI::VUIButton> m_CanvasButton;
	Ref<CanvasGroup> m_Fingers; // go through it while it is on its way
	Ref<SceneObject> m_Face;    // gives way to them
	Ref<RawImage> m_ButtonImage;

	FIELDS(m_CanvasButton, m_Fingers, m_Face, m_ButtonImage)
};

}
