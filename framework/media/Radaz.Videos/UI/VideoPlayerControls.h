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
	void Hide();
	void SetSliderRatio(float ratio);
	float SliderRatio() const { return m_Slider->Value(); }

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	using IVUIButton = Radaz::UI::Interfaces::IVUIButton;

	void OnTap(IVUIButton&);
	void OnSkipped(IVUIButton&) { OnSkip(); }
	void OnSkip();
	void OnPause(IVUIButton&);
	void ShowPauseButton();
	bool Offers(Assets::VideoResource::Controls control) const { return m_Offered & control; }

	Ref<Radaz::UI::VUIButton> m_FullscreenButton, m_SkipButton, m_PauseButton;
	Ref<Radaz::UI::VUISlider> m_Slider;

	std::string m_PauseSprite, m_PlaySprite;
	int m_Offered = 0; // VideoResource::Controls
	float m_HideDelay = 3, m_HideIn = 0, m_ShowIn = 0;
	bool m_AreVisible = false, m_IsPaused = false, m_IsDragging = false;

	FIELDS(m_FullscreenButton, m_SkipButton, m_PauseButton, m_Slider)
};

}
