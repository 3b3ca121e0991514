#pragma once
#include "CrossPromoConfiguration.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.UI.Components/PlateRoundText.h>
#include <Radaz.UI.Components/RepositionToResizeCam.h>
#include <Radaz.UI.Components/UIButton.h>
#include <Radaz.UI.Components/UIPanel.h>

namespace Radaz::CrossPromo
{

// What is seen of the tray. It slides in from an edge of the window, and while it is closed a button waits there in its place. Its
// template shows it at the upper edge.
class CrossPromoUI : public Component
{
public:
	using eScreenPosition = CrossPromoLocation::eScreenPosition;

	Event<> TrayButtonFired, HideButtonFired;

	void SetToAnchor(eScreenPosition screenPosition); // hidden there
	void Init(CrossPromoConfiguration& configuration);
	void Show(bool canBeClosed);
	void Hide(bool hideImmediately, bool hideTrayButton);

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void OnConfigurationUpdated(Configurations::DynamicConfiguration&);
	void SetupBackground();
	void UpdateTrayScale();
	void UpdateAdvertisementText();
	void OnPanelAnimationComplete(bool isHidden);

	Ref<UI::Components::RepositionToResizeCam> m_ScreenAnchor; // on the edge
	Ref<SceneObject> m_Root;             // becomes smaller in low windows
	Ref<UI::Components::UIPanel> m_Panel;
	Ref<SceneObject> m_HideOffscreenAnchor; // all of the tray
	Ref<SceneObject> m_ScrollLimitParent;   // holds what keeps its size in all windows, beside the tray
	Ref<SceneObject> m_HideButtonAnchor;    // the ways to close it
	std::vector<Ref<UI::Components::UIButton>> m_HideButtons;
	Ref<SceneObject> m_TrayButtonParent;
	Ref<UI::Components::UIPanel> m_TrayButtonPanel;
	Ref<UI::Components::UIButton> m_TrayButton;
	Ref<SceneObject> m_AdvertisementLabel; // its outer edge
	Ref<UI::Components::PlateRoundText> m_AdvertisementTextBackground;
	std::vector<Ref<UI::Components::Text::LocalizedText>> m_AdvertisementTexts; // on the label, and on the button
	Ref<Sprites::RadazSprite> m_Background; // wears the colour of the app's canvas screens; the next ones a darker one
	std::vector<Ref<Sprites::RadazSprite>> m_DarkenedBackgrounds;
	std::vector<Ref<SceneObject>> m_Turned; // what is the other way up at the lower edge: arrows, and what holds the button
	float m_TrayHeight = 200;

	Ref<CrossPromoConfiguration> _config;
	eScreenPosition _currentPosition = eScreenPosition::TOP;
	bool m_IsTrayOpen = false;
	float _totalTimeSpent = 0; // seconds that it was open in this run
	glm::vec3 m_LabelPlace{0};

	FIELDS(m_ScreenAnchor, m_Root, m_Panel, m_HideOffscreenAnchor, m_ScrollLimitParent, m_HideButtonAnchor, m_HideButtons, m_TrayButtonParent, m_TrayButtonPanel, m_TrayButton,
		m_AdvertisementLabel, m_AdvertisementTextBackground, m_AdvertisementTexts, m_Background, m_DarkenedBackgrounds, m_Turned, m_TrayHeight)
};

}
