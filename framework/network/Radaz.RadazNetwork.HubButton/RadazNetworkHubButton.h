#pragma once
#include "RadazNetworkHubButtonConfiguration.h"
#include <Radaz.UI.Components/UIButton.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/animation/Tween.h>

namespace Radaz::RadazNetwork::Hub::Button
{

// What becomes of the button. IN_ACTIVE: it would come, but somebody has switched it off.
enum class RadazNetworkHubButtonStatus { UNKNOWN, DISPLAYED, HIDDEN, WILL_DISPLAY, SLIDING_OUT, SLIDING_IN, IN_ACTIVE, NO_APP_ICONS_FOUND, SWITCH_ICON };

// The button itself, on top of its template: it comes from the edge of the screen, and shows one sibling app after another.
// Its picture has a material with the app's icon as "_MainTex", "_MaskTex" and "_OutlineTex" for what lies on every icon, and
// "_PictureArea" for the icon's place between them. A clip lights it up when one makes room for the next, and calls ChangeIcon
// at the brightest moment.
class RadazNetworkHubButton : public Component
{
public:
	static constexpr const char* AppPositionSaveKey = "RadazNetworkHubButtonAppPosition";

	Event<> Tapped;

	virtual bool IsSwitchedOn() const { return m_Button->IsEnabled; }
	virtual float Width() const; // of what can be tapped, in the world
	static bool HasGuests(); // there is the icon of one at least
	void Show(const LocationEntry& entry);
	void HideImmediately();
	void Leave(); // at once, and is no more
	static std::string GetCurrentImage(); // the code of the app that is shown; empty when there is none

protected:
	void OnWake() override;
	virtual void SetTouchable(bool isTouchable) { m_Button->SetActive(isTouchable); }
	virtual void SetPicture(const char* property, Texture* picture); // of its material

private:
	Routine ShowGuests(LocationEntry entry);
	void ChangeIcon();
	static void LoadCycleSettings();
	static void SaveCycleSettings();
	static bool SetNextImageIndex(int from);

	Ref<SceneObject> m_Body; // that comes and goes
	Ref<UI::Components::UIButton> m_Button;
	Ref<Renderer> m_ButtonRenderer;
	Ref<ClipPlayer> m_Sparkle;
	glm::vec2 m_HiddenPositionDiff{0, 170}; // from its place to where it hides
	std::map<std::string, Ref<Texture>> m_Pictures; // by the material's property
	float m_Pixels = 0;               // of the picture on the screen, for which mask and outline were made

	FIELDS(m_Body, m_Button, m_ButtonRenderer, m_Sparkle, m_HiddenPositionDiff)
	METHODS(ChangeIcon)
};

}
