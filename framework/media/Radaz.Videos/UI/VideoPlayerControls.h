#pragma once
#include "../Assets/VideoResource.h"
#include <Radaz.UI/VUIButton.h>
#include <Radaz.UI/VUISlider.h>

namespace Radaz::Videos::UI
{

// The buttons over a film. A tap anywhere shows them for a while; when there are none to show, or they are seen already, it
// skips the film. What a film doesn't offer stays away.
class VideoPlayerControls : public Component
{
public:
	Event<> SkipAction, PauseAction, ResumeAction, DragStarted, DragEnded;

	void Offer(const Assets::VideoResource& resource);
	void Show();
	void Show(float delay); // seconds; 0: now
	void Hide();
	void SkipVideo() { SkipAction(); } // also one that players can't skip yet

	// Single controls, beyond what the film offers. An enabled one comes with the next Show; the last four act at once.
	bool IsFullscreenButtonEnabled() const { return Offers(Assets::VideoResource::FullscreenButton); }
	bool IsSkipButtonEnabled() const { return Offers(Assets::VideoResource::SkipButton); }
	bool IsPauseButtonEnabled() const { return Offers(Assets::VideoResource::PauseButton); }
	bool IsVideoSliderEnabled() const { return Offers(Assets::VideoResource::Slider); }
	void SetIsFullscreenButtonEnabled(bool isEnabled) { Enable(Assets::VideoResource::FullscreenButton, isEnabled); }
	void SetIsSkipButtonEnabled(bool isEnabled) { Enable(Assets::VideoResource::SkipButton, isEnabled); }
	void SetIsPauseButtonEnabled(bool isEnabled) { Enable(Assets::VideoResource::PauseButton, isEnabled); }
	void SetIsVideoSliderEnabled(bool isEnabled) { Enable(Assets::VideoResource::Slider, isEnabled); }
	void SetSkipButtonVisible(bool isVisible);
	void SetPauseButtonVisible(bool isVisible);
	void SetVideoSliderVisible(bool isVisible);
	void SetFullscreenButtonActive(bool isActive); // the taps anywhere

	void SetSliderRatio(float ratio);
	float SliderRatio() const { return m_Slider->Value(); }

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	using IVUIButton = Radaz::UI::Interfaces::IVUIButton;

	void OnTap(IVUIButton&);
	void OnSkip(IVUIButton&);
	void OnPause(IVUIButton&);
	void ShowPauseButton();
	bool Offers(Assets::VideoResource::Controls control) const { return m_Offered & control; }
	void Enable(Assets::VideoResource::Controls control, bool isEnabled) { m_Offered = isEnabled ? m_Offered | control : m_Offered & ~control; }

	Ref<Radaz::UI::VUIButton> m_FullscreenButton, m_SkipButton, m_PauseButton;
	Ref<Radaz::UI::VUISlider> m_Slider;

	struct Look { std::string idle, pressed; };
	Look m_PauseLook, m_PlayLook; // of the pause button, the second one while the film stands still
	int m_Offered = 0; // VideoResource::Controls
	float m_HideDelay = 3, m_HideIn = 0, m_ShowIn = 0;
	bool m_AreVisible = false, m_IsPaused = false, m_IsDragging = false;

	FIELDS(m_FullscreenButton, m_SkipButton, m_PauseButton, m_Slider)
};

}
