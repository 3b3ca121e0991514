/*
 * Scales the host in and out, and passes emotions to his animator and lines to his talking face.
 * Show and Hide share one sequence and one callback, so the later call ends what the earlier one
 * began. Beside that, one timer first delays a glitch and then keeps the next one away.
 */
#include "HostController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::Host
{

REGISTER(HostController)

namespace
{

constexpr int GLITCH_ANIMATION_COUNT = 4, StartingAnew = 3;
constexpr float GLITCH_ANIMATION_COOLDOWN = 30, GLITCH_ANIMATION_RATIO = 0.3f;
constexpr float Overshoot = 1.1f, OvershootPart = 0.1f; // of the time

}

const char* MoodOf(eHostEmotion emotion)
{
	// In the order of eHostEmotion, whose value is the index here.
	constexpr const char* Moods[] = {"Neutral", "Excited", "Surprised", "Mischievous", "Crazy", "Tired"};
	return Moods[int(emotion)];
}

void HostController::Show(glm::vec3 position, float scale, bool scaleIn)
{
	Owner().SetPosition(position);
	Owner().SetLocalScale(scale);
	m_Scale = scale;
	m_OnGoingSequence.Kill();
	// Dropped together with the killed sequence, or a Hide that was cut short could still switch
	// him off.
	m_OnHidden = {};
	// From 0 he grows to 1.1 in the first 0.27 of 0.3 seconds and settles at 1 in the last 0.03.
	m_RotationAnchor->SetLocalScale(scaleIn ? 0.f : 1.f);
	if (scaleIn)
		m_OnGoingSequence = Sequence(m_RotationAnchor).Append(Tween::Scale(m_RotationAnchor, Overshoot, m_ScaleTime * (1 - OvershootPart)).Ease(Ease::InOutQuad))
			.Append(Tween::Scale(m_RotationAnchor, 1, m_ScaleTime * OvershootPart).Ease(Ease::InOutQuad));
}

void HostController::Hide(Callback<> onHidden, bool immediate)
{
	m_OnHidden = std::move(onHidden);
	m_OnGoingSequence.Kill();
	if (immediate) return OnScaleOutDone();
	m_OnGoingSequence = Sequence(m_RotationAnchor).Append(Tween::Scale(m_RotationAnchor, Overshoot, m_ScaleTime * OvershootPart).Ease(Ease::InOutQuad))
		.Append(Tween::Scale(m_RotationAnchor, 0, m_ScaleTime * (1 - OvershootPart)).Ease(Ease::InOutQuad)).Call(this, &HostController::OnScaleOutDone);
}

// Whoever hides him switches him off: who only goes elsewhere speaks on.
void HostController::OnScaleOutDone() { std::exchange(m_OnHidden, {})(); }

void HostController::PlayHostAnimation(eHostEmotion emotion, AudioSource* voice, float mimedSeconds)
{
	m_HostAnimation->SetTrigger(MoodOf(emotion));
	if (voice) m_HostFaceController->StartTalking(voice);
	else if (mimedSeconds > 0) m_HostFaceController->Mime(mimedSeconds);
	// A running timer means that a glitch is due or has just been, so no second one is planned.
	if (m_GlitchAnimationTimer.IsStarted() || Whims().Value() > GLITCH_ANIMATION_RATIO) return;
	m_GlitchAnimationTimer.OnDone.RemoveAllOf(this);
	m_GlitchAnimationTimer.OnDone.Add(this, &HostController::TriggerGlitchAnimation);
	m_GlitchAnimationTimer.Start(Whims().Range(0.5f, 1.5f));
}

void HostController::TriggerGlitchAnimation()
{
	const int glitch = Whims().Other(-1, GLITCH_ANIMATION_COUNT);
	m_HostAnimation->SetTrigger(fmt::format("Glitch{}", glitch));
	Radaz::Audio::AudioManager::Instance().PlaySFX(glitch == StartingAnew ? "show/ding" : "show/glitch");
	// The same timer now measures the pause; with the handler left on, its end would set off
	// another glitch.
	m_GlitchAnimationTimer.OnDone.RemoveAllOf(this);
	m_GlitchAnimationTimer.Start(GLITCH_ANIMATION_COOLDOWN);
}

}
