/*
 * Turns taps, buttons and the slider over a film into events, and shows or hides the controls by
 * two countdowns. Offer has to come first for each film: it fills the m_Offered mask, the pictures
 * and the delays. Show and Hide then switch the controls, while OnFrame runs the countdowns and
 * notices when a drag begins or ends. The film itself is not touched here; whoever listens to the
 * events does that.
 */
#include "VideoPlayerControls.h"
#include <Radaz.UI/PillLook.h>
#include <engine/animation/Tween.h>
#include <engine/core/SceneObject.h>
#include <engine/core/Time.h>

namespace Radaz::Videos::UI
{

REGISTER(VideoPlayerControls)

using Assets::VideoResource;
using Radaz::UI::PillLook;

namespace
{

void SetShown(SceneObject& control, bool isShown)
{
	// Without this, another Show would make controls that are already there pop up again.
	if (control.IsActive() == isShown) return;
	control.SetActive(isShown);
	if (!isShown) return;
	control.SetLocalScale(0.6f);
	// Grows from 0.6 to full size in 0.2 seconds; OutBack overshoots a little before it settles.
	Tween::Scale(&control, 1, 0.2f).Ease(Ease::OutBack);
}

}

void VideoPlayerControls::OnStart()
{
	m_FullscreenButton->Released.Add(this, &VideoPlayerControls::OnTap);
	m_SkipButton->Released.Add(this, &VideoPlayerControls::OnSkip);
	m_PauseButton->Released.Add(this, &VideoPlayerControls::OnPause);
}

void VideoPlayerControls::Offer(const VideoResource& resource)
{
	m_Offered = 0;
	for (const auto control : {VideoResource::FullscreenButton, VideoResource::SkipButton, VideoResource::PauseButton, VideoResource::Slider})
		if (resource.Offers(control)) m_Offered |= control;
	m_HideDelay = resource.UIControlsHideDelay();
	m_SkipButton->Need<PillLook>().SetIcon(resource.SkipButtonSprite());
	m_SkipButton->Need<PillLook>().SetPressedIcon(resource.SkipButtonSpriteOnPress());
	m_Slider->SetHandleImage(resource.SliderHandleSprite());
	m_Slider->SetBackgroundImage(resource.SliderBackgroundSprite());
	m_Slider->SetFillImage(resource.SliderFillSprite());
	m_PauseLook = {resource.PauseButtonSprite(), resource.PauseButtonSpriteOnPress()};
	m_PlayLook = {resource.PlayButtonSprite(), resource.PlayButtonSpriteOnPress()};
	ShowPauseButton();
	Hide();
	// Drops a delayed Show left over from the film before; the next line may set a new one.
	m_ShowIn = 0;
	if (resource.IsUIVisibleOnPlaybackStart()) Show(resource.UIControlsShowDelay());
}

void VideoPlayerControls::Show(float delay)
{
	if (delay > 0) m_ShowIn = delay;
	else Show();
}

void VideoPlayerControls::Show()
{
	m_AreVisible = true;
	// Each Show starts the countdown afresh. A delay of 0 leaves the controls up until somebody
	// calls Hide, since OnFrame only counts down values above 0.
	m_HideIn = m_HideDelay;
	m_ShowIn = 0;
	SetShown(m_SkipButton->Owner(), Offers(VideoResource::SkipButton));
	SetShown(m_PauseButton->Owner(), Offers(VideoResource::PauseButton));
	SetShown(m_Slider->Owner(), Offers(VideoResource::Slider));
}

void VideoPlayerControls::Hide()
{
	m_AreVisible = false;
	for (SceneObject* control : {&m_SkipButton->Owner(), &m_PauseButton->Owner(), &m_Slider->Owner()}) SetShown(*control, false);
}

void VideoPlayerControls::SetSkipButtonVisible(bool isVisible) { SetShown(m_SkipButton->Owner(), isVisible); }
void VideoPlayerControls::SetPauseButtonVisible(bool isVisible) { SetShown(m_PauseButton->Owner(), isVisible); }
void VideoPlayerControls::SetVideoSliderVisible(bool isVisible) { SetShown(m_Slider->Owner(), isVisible); }
void VideoPlayerControls::SetFullscreenButtonActive(bool isActive) { m_FullscreenButton->Owner().SetActive(isActive); }

void VideoPlayerControls::OnFrame()
{
	const bool isDragging = m_AreVisible && m_Slider->IsHeld();
	// The exchange compares with the last frame, so each event is raised once per change. Controls
	// that are hidden while the slider is held end the drag too.
	if (std::exchange(m_IsDragging, isDragging) != isDragging) (isDragging ? DragStarted : DragEnded)();
	// With 0.5 set and frames of 0.2 seconds, what is left goes 0.3, 0.1, -0.1, and the third
	// frame shows the controls.
	if (m_ShowIn > 0 && (m_ShowIn -= Time::Frame()) <= 0) Show();
	// The countdown stands still during a drag and goes on with what was left, so the slider
	// doesn't vanish under the finger.
	if (m_AreVisible && !m_IsDragging && m_HideIn > 0 && (m_HideIn -= Time::Frame()) <= 0) Hide();
}

// Ignored during a drag, or the running film would pull the handle away from the finger.
void VideoPlayerControls::SetSliderRatio(float ratio) { if (m_AreVisible && !m_IsDragging) m_Slider->SetValue(ratio, false); }

void VideoPlayerControls::OnTap(IVUIButton&)
{
	// The mask leaves out the fullscreen button, which has nothing to show. If it is all that the
	// film offers, the first tap already skips.
	if (!m_AreVisible && (m_Offered & ~VideoResource::FullscreenButton)) Show();
	else if (Offers(VideoResource::FullscreenButton)) SkipAction();
}

void VideoPlayerControls::OnSkip(IVUIButton&) { if (Offers(VideoResource::SkipButton)) SkipAction(); }

void VideoPlayerControls::ShowPauseButton()
{
	const Look& look = m_IsPaused ? m_PlayLook : m_PauseLook;
	m_PauseButton->Need<PillLook>().SetIcon(look.idle);
	m_PauseButton->Need<PillLook>().SetPressedIcon(look.pressed);
}

void VideoPlayerControls::OnPause(IVUIButton&)
{
	m_IsPaused = !m_IsPaused;
	// The look is changed before the event, so listeners find the button in its new state.
	ShowPauseButton();
	(m_IsPaused ? PauseAction : ResumeAction)();
}

}
