#pragma once
#include <Radaz.Animations/Interpolation/InterpolationAnimation.h>
#include <Radaz.Patterns/Observer/Observer.h>
#include <engine/audio/AudioClip.h>

namespace Radaz::UI::Components
{

// Slides between the place where it is seen and one beside it: drawers, bars, dialogs. The panel to take; a sign that only pops
// up and goes again has PopIn.
//
//     <object name="Drawer"><UIPanel HiddenPositionDiff="400 0" ShouldHideOnStart="true" SfxShow="Audio/SFX/show/slide_in"/> ... </object>
class UIPanel : public Patterns::Observer::Observer
{
public:
	glm::vec3 HiddenPositionDiff{0};    // from where it is seen to where it hides
	float AnimationDuration = 0.3f;     // seconds
	bool IsLocal = true;
	bool ShouldHideOnStart = false;
	bool IsHiddenAtStart = false;       // it stands where it hides already
	Ref<AudioClip> SfxShow, SfxHide;
	Callback<bool> PanelAnimationComplete; // told whether it is hidden now

	bool IsHidden() const { return m_IsHidden; } // or on its way there
	glm::vec3 Position() const { return Animations::Interpolation::InterpolationAnimation::GetPosition(Owner(), IsLocal, _isAnchored); }
	glm::vec3 EulerAngles() const { return IsLocal ? Owner().LocalAngles() : Owner().Angles(); }
	void SetPosition(glm::vec3 position) { Animations::Interpolation::InterpolationAnimation::SetPosition(Owner(), position, IsLocal, _isAnchored); }

	virtual void Show(bool playSFX = true, bool canPause = true, bool useUnscaledTime = false);
	virtual void Hide(bool playSFX = true, bool canPause = true, bool useUnscaledTime = false);
	virtual void Hide(float duration, bool playSFX, bool canPause, bool useUnscaledTime);
	virtual void HideImmediate(bool stopAnimation = true);
	void Toggle(bool display) { display ? Show() : Hide(); }

protected:
	using Ease = Animations::Interpolation::InterpolationEaseInOutType;

	void OnStart() override;
	virtual void Initialize();
	virtual void InterpolationCompleteDelegate(SceneObject& animated);

	glm::vec3 DisplayedPosition{0};

private:
	void Animate(glm::vec3 to, float duration, bool canPause, bool useUnscaledTime);
	void StopAnimation();

	bool _isAnchored = false; // an element of a canvas: it keeps its distance from its anchors when the window changes
	Ease _easeType = Ease::Quad;
	Ref<Animations::Interpolation::InterpolationAnimation> CurrentAnimation;
	bool m_IsHidden = false;
	bool m_IsInitialized = false;

	FIELDS(HiddenPositionDiff, AnimationDuration, IsLocal, ShouldHideOnStart, IsHiddenAtStart, SfxShow, SfxHide, _isAnchored, _easeType)
};

}
