/*
 * Moves, scales and labels the visible tray and the button that stands in for it, and tells the
 * drawer and the reports when it opens and closes. Init has to come before Show, since the label's
 * text and place are taken from the configuration; each update of the configuration applies them
 * again. Button taps are only passed on as events, so whoever listens decides whether to call Show
 * or Hide. The tray's objects are active only while it is open or sliding, and the open flag pairs
 * each closing event with an opening.
 */
#include "CrossPromoUI.h"
#include "CrossPromoDrawer.h"
#include "DrawerUserActivity.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Colors/HSLColor.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.UI/Styles/VUIStyleResource.h>
#include <engine/core/Time.h>

namespace Radaz::CrossPromo
{

REGISTER(CrossPromoUI)

using Cameras::CameraManager;

namespace { constexpr float BesideCross = 92; } // units: so far is the label from the edge there

void CrossPromoUI::OnWake()
{
	m_TrayButton->ButtonFiredResponse.Add(this, [this] { TrayButtonFired(); });
	for (auto& button : m_HideButtons) button->ButtonFiredResponse.Add(this, [this] { HideButtonFired(); });
	m_Panel->PanelAnimationComplete = {this, &CrossPromoUI::OnPanelAnimationComplete};
	m_ScreenAnchor->PositionUpdated.Add(this, &CrossPromoUI::UpdateTrayScale); // the window has another shape
	// Kept before anything moves the label, so that UpdateAdvertisementText can start from the
	// same place each time and the label doesn't drift.
	m_LabelPlace = m_AdvertisementLabel->LocalPosition();
	m_Panel->HideImmediate();
	m_TrayButtonPanel->HideImmediate();
	SetupBackground();
}

// A tray that is drawn in colours of its own names neither.
void CrossPromoUI::SetupBackground()
{
	if (!m_Background && m_DarkenedBackgrounds.empty()) return;
	const auto* style = UI::Styles::VUIStyle::Instance();
	if (!style || !style->Style())
		return Debugging::Devorla::LogWarning("CrossPromo", "There currently is no Style set to choose material colours with for your tray. Is your VUIStyle scriptable asset missing a reference?");
	const Color color = style->Style()->PrimaryColor;
	if (m_Background) m_Background->SetColor(color);
	for (auto& sprite : m_DarkenedBackgrounds) sprite->SetColor(Colors::ColorExtensions::Darken(color, 0.5f));
}

void CrossPromoUI::Init(CrossPromoConfiguration& configuration)
{
	_config = &configuration;
	configuration.Updated.Add(this, &CrossPromoUI::OnConfigurationUpdated);
	// Applies the values that are there already; the subscription only covers later changes.
	OnConfigurationUpdated(configuration);
}

void CrossPromoUI::OnConfigurationUpdated(Configurations::DynamicConfiguration&)
{
	m_Panel->AnimationDuration = m_TrayButtonPanel->AnimationDuration = _config->TrayPopUpTime;
	UpdateTrayScale();
	UpdateAdvertisementText();
}

// ---- where it stands ----

void CrossPromoUI::SetToAnchor(eScreenPosition screenPosition)
{
	// Everything below mirrors what is there now, so it may run only when the edge really changes.
	// A second run would turn the tray back.
	if (std::exchange(_currentPosition, screenPosition) == screenPosition) return;
	m_ScreenAnchor->SetStartPosition(-m_ScreenAnchor->StartPosition());
	m_ScreenAnchor->ForceRefresh();
	for (UI::Components::UIPanel* panel : {m_Panel.Get(), m_TrayButtonPanel.Get()})
	{
		panel->HiddenPositionDiff = -panel->HiddenPositionDiff;
		// Hidden at once on the new side, so that it doesn't slide across the window.
		panel->HideImmediate();
	}
	m_TrayButtonParent->SetLocalPosition(-m_TrayButtonParent->LocalPosition());
	// The tray's height is taken off because it lies on the other side now. With a height of 200,
	// a y of 30 becomes -230, and the next change brings back 230 - 200 = 30.
	m_ScrollLimitParent->SetLocalPosition({0, -m_ScrollLimitParent->LocalPosition().y - m_TrayHeight, 0});
	for (SceneObject* object : m_Turned) object->Turn({0, 0, 180});
	UpdateTrayScale();
}

// In a low window the tray is smaller, so that it leaves as much room as in a high one. What hangs beside it keeps its size.
void CrossPromoUI::UpdateTrayScale()
{
	// Without a configuration, or with a setting of zero or less, the tray keeps the scale and
	// place it has. The anchor may call this before Init.
	if (!_config || _config->TrayScaler <= 0 || _config->TrayTargetAspectRatio <= 0) return;
	const glm::vec2 seen = CameraManager::Instance().GUICamera()->PixelRectangle().Size();
	// Long side by short side, measured against the target. With a scaler of 1 and a target of
	// 1.78, a 2048 x 1536 window gives 1.33 / 1.78, about 0.75; at the bottom the root then stands
	// at 0.75 * 200 = 150.
	const float scale = _config->TrayScaler * std::max(seen.x, seen.y) / std::min(seen.x, seen.y) / _config->TrayTargetAspectRatio;
	m_Root->SetLocalScale(scale);
	m_Root->SetLocalPosition({0, _currentPosition == eScreenPosition::TOP ? 0 : scale * m_TrayHeight, 0});
	m_ScrollLimitParent->SetLocalScale(1 / scale);
}

void CrossPromoUI::UpdateAdvertisementText()
{
	const bool isLeft = _config->AdTextPosition == CrossPromoConfiguration::eAdTextPosition::LEFT;
	const float besideCross = m_HideButtonAnchor->IsActive() ? BesideCross : 0;
	// A place of -500 becomes 500 on the right, or 408 while the cross is shown. So Show must set
	// the cross's state before it calls this.
	m_AdvertisementLabel->SetLocalPosition({isLeft ? m_LabelPlace.x : -m_LabelPlace.x - besideCross, m_LabelPlace.y, m_LabelPlace.z});
	m_AdvertisementTextBackground->grows = isLeft ? 1 : -1;
	for (auto& text : m_AdvertisementTexts)
	{
		text->DefaultText = _config->AdText;
		text->SetKey(_config->AdTextLocalizationKey);
	}
}

// ---- open and closed ----

void CrossPromoUI::Show(bool canBeClosed)
{
	if (!m_Panel->IsHidden()) return;
	m_IsTrayOpen = true;
	CrossPromoDrawer::Instance().TrayOpened();
	// Reports the icons that the bag holds at this moment, so the list has to be there before the
	// tray is shown.
	DrawerUserActivity::OpenQXDrawer();
	DrawerUserActivity::AddTelemetry(DrawerUserActivity::DrawerDisplayed, "true");
	m_HideButtonAnchor->SetActive(canBeClosed);
	UpdateAdvertisementText();
	m_TrayButtonParent->SetActive(false);
	m_HideOffscreenAnchor->SetActive(true);
	m_Panel->Show();
}

void CrossPromoUI::Hide(bool hideImmediately, bool hideTrayButton)
{
	// However often Hide is called, TrayClosed fires once for each opening.
	if (std::exchange(m_IsTrayOpen, false)) CrossPromoDrawer::Instance().TrayClosed();
	if (hideImmediately)
	{
		m_Panel->HideImmediate();
		m_HideOffscreenAnchor->SetActive(false);
	}
	else if (!m_Panel->IsHidden()) m_Panel->Hide();
	if (hideImmediately && hideTrayButton)
	{
		m_TrayButtonPanel->HideImmediate();
		return m_TrayButtonParent->SetActive(false);
	}
	// A sliding tray is switched off later, by OnPanelAnimationComplete. The button either slides
	// away too or, if it is to stay, comes in even when the tray vanished at once.
	if (hideTrayButton) return m_TrayButtonPanel->Hide(false);
	m_TrayButtonParent->SetActive(true);
	m_TrayButtonPanel->Show(false);
}

void CrossPromoUI::OnPanelAnimationComplete(bool isHidden) { if (isHidden) m_HideOffscreenAnchor->SetActive(false); }

void CrossPromoUI::OnFrame()
{
	if (!m_IsTrayOpen) return;
	const int before = int(_totalTimeSpent);
	_totalTimeSpent += Time::Frame();
	// Written only when a whole second is completed, as from 4.99 to 5.01, and not on each frame.
	// The time adds up over several openings.
	if (int(_totalTimeSpent) != before) DrawerUserActivity::AddTelemetry(DrawerUserActivity::Duration, std::to_string(int(_totalTimeSpent)));
}

}
