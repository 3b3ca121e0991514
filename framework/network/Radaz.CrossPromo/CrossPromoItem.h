#pragma once
#include "CrossPromoConfiguration.h"
#include <Radaz.AgeGates/AgeGateTypes.h>
#include <Radaz.Downloads/Requests/Timestamp.h>
#include <Radaz.UI.Components/UIButton.h>

namespace Radaz::CrossPromo
{

// A guest's seat in the tray. A tap on his icon leads to his page in the store, past a grown-up if the document wants one.
class CrossPromoItem : public Component
{
public:
	Event<const std::string&> ButtonFired; // with the app's code, before anything else happens

	void SetApp(std::string app) { m_App = std::move(app); }
	const std::string& IconPath() const { return m_IconPath; } // of the icon that it shows; empty: none
	bool Shows(const std::string& iconPath) const { return iconPath == m_IconPath && ShownPixels() <= m_SharpUntil; }
	float ShownPixels() const; // the icon's width on the screen
	void SetTextures(const std::string& iconPath, Texture* icon, Texture* mask, Texture* highlight);

protected:
	void OnWake() override;

private:
	void OnButtonFired();
	void ShowAgeGate(const CrossPromoAppData& app);
	void AgeGateSucceeded();
	void OnAgeGateClosed(AgeGates::AgeGateChallengeResult result);
	void OpenProductPage() const;

	Ref<UI::Components::UIButton> m_Button;
	Ref<Renderer> m_Image, m_Highlight;

	std::string m_App, m_IconPath;
	float m_SharpUntil = 0; // in a larger window the icon needs more pixels than it was made with
	Downloads::Requests::DurationTracker _ageGateDurationTracker;

	FIELDS(m_Button, m_Image, m_Highlight)
};

}
