#pragma once
#include <Radaz.Flow/View.h>
#include <Radaz.UI.Components/UIButton.h>
#include <Radaz.UI/VUIButton.h>
#include <engine/audio/AudioClip.h>
#include <engine/drawing/MeshRenderer.h>

namespace Radaz::CrossPromo
{

// A page before the main menu on which the tray of sibling apps shows itself, until the player goes on. It comes out of white.
class CrossPromoView : public Flow::View
{
public:
	// Whether the way should lead past it, as the tray's document says. Without the tray the page is there all the same.
	static bool ShouldSkipLandingPage();
	static void ReportSkipped(); // by whoever leads past it

	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewOpened() override;
	void OnViewClosed() override;

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnAppPause(bool isPaused) override;
	virtual void TriggerLandingPageNextAction(); // goes on

private:
	static void ReportBeginning();
	void EnableDrawer();
	void DisableDrawer();
	void OnUIButtonFired();
	void OnVUIButtonFired(UI::Interfaces::IVUIButton&) { OnUIButtonFired(); }

	Ref<UI::Components::UIButton> UIPlayButton; // or, on a canvas:
	Ref<UI::VUIButton> VUIPlayButton;
	Ref<AudioClip> _music;
	Ref<MeshRenderer> m_WhiteScreenRenderer;
	float _fadeTimer = 0;
	bool m_IsGoingOn = false;

	FIELDS(UIPlayButton, VUIPlayButton, _music, m_WhiteScreenRenderer)
};

}
