/*
 * Slides an object between a seen and a hidden place, both reckoned from DisplayedPosition. Show
 * and Hide set m_IsHidden as soon as they are called, then hand the place to Animate, which stops
 * the running animation before it starts another. Initialize has to come before any move, because
 * it reads the seen place from where the object stands.
 */
#include "UIPanel.h"
#include <Radaz.Audio/AudioManager.h>

namespace Radaz::UI::Components
{

REGISTER(UIPanel)

void UIPanel::OnStart()
{
	Observer::OnStart();
	Initialize();
}

void UIPanel::Initialize()
{
	// Show and Hide call this too, possibly before OnStart. The flag is set before the work, so
	// the Hide below comes straight back from here, and a panel that was shown early isn't hidden
	// again by OnStart.
	if (std::exchange(m_IsInitialized, true)) return;
	DisplayedPosition = Position();
	if (IsHiddenAtStart)
	{
		m_IsHidden = true;
		// Standing at x 400 with a difference of 400, it is seen at 0.
		DisplayedPosition -= HiddenPositionDiff;
	}
	else if (ShouldHideOnStart) Hide(0, false, true, false);
}

void UIPanel::Show(bool playSFX, bool canPause, bool useUnscaledTime)
{
	Initialize();
	if (playSFX) Audio::AudioManager::Instance().PlaySFX(SfxShow);
	m_IsHidden = false;
	Animate(DisplayedPosition, AnimationDuration, canPause, useUnscaledTime);
}

void UIPanel::Hide(bool playSFX, bool canPause, bool useUnscaledTime) { Hide(AnimationDuration, playSFX, canPause, useUnscaledTime); }

void UIPanel::Hide(float duration, bool playSFX, bool canPause, bool useUnscaledTime)
{
	Initialize();
	if (playSFX) Audio::AudioManager::Instance().PlaySFX(SfxHide);
	m_IsHidden = true;
	Animate(DisplayedPosition + HiddenPositionDiff, duration, canPause, useUnscaledTime);
}

void UIPanel::HideImmediate(bool stopAnimation)
{
	Initialize();
	if (stopAnimation) StopAnimation();
	SetPosition(DisplayedPosition + HiddenPositionDiff);
	m_IsHidden = true;
}

void UIPanel::Animate(glm::vec3 to, float duration, bool canPause, bool useUnscaledTime)
{
	StopAnimation();
	// No animation runs here, so PanelAnimationComplete isn't raised.
	if (duration <= 0) return SetPosition(to);
	auto& animation = Animations::Interpolation::InterpolationAnimation::InterpolateObject(Owner(), to, EulerAngles(), Owner().LocalScale(), duration, _easeType, {this, &UIPanel::InterpolationCompleteDelegate}, canPause, useUnscaledTime);
	animation.IsLocal = IsLocal;
	animation.IsAnchored = _isAnchored;
	CurrentAnimation = &animation;
	animation.StartAnimation();
}

void UIPanel::StopAnimation() { if (CurrentAnimation) CurrentAnimation->StopAnimation(true); }

void UIPanel::InterpolationCompleteDelegate(SceneObject&)
{
	CurrentAnimation = nullptr;
	PanelAnimationComplete(m_IsHidden);
}

}
