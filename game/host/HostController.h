#pragma once
#include "TalkingFace.h"
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Tween.h>
#include <engine/core/SceneObject.h>

namespace RadazTrovapark::Host
{

enum class eHostEmotion { NEUTRAL, EXCITED, SURPRISED, MISCHIEVOUS, CRAZY, TIRED };
const char* MoodOf(eHostEmotion emotion); // the clip that shows it

// The host on his little stage, above whatever screen is shown. HostManager says where and when.
class HostController : public Component
{
public:
	void Show(glm::vec3 position, float scale, bool scaleIn);
	void Hide(Callback<> onHidden, bool immediate);
	void PlayHostAnimation(eHostEmotion emotion, AudioSource* voice, float mimedSeconds);
	float Scale() const { return m_Scale; }

protected:
	void OnFrame() override { m_GlitchAnimationTimer.Update(); }

private:
	void TriggerGlitchAnimation();
	void OnScaleOutDone();

	Ref<SceneObject> m_RotationAnchor; // him and his stage
	Ref<Animator> m_HostAnimation;
	Ref<TalkingFace> m_HostFaceController;
	float m_ScaleTime = 0.3f;
	float m_Scale = 1;
	Tween m_OnGoingSequence;
	Callback<> m_OnHidden;
	Radaz::Utilities::Timer m_GlitchAnimationTimer; // until he glitches, then until he may again

	FIELDS(m_RotationAnchor, m_HostAnimation, m_HostFaceController, m_ScaleTime)
};

}
