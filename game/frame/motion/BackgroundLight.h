#pragma once
#include <Radaz.Types/MinMax.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Tween.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/particles/ParticleSystem.h>

// One light of the stage: it changes its colour and swings. A BackgroundLightController leads all of them.
class BackgroundLight : public Component
{
public:
	void Initialize();
	void UpdateLight(); // each frame
	void ChangeColor(const Color& color1, const Color& color2, float changeTime, bool canLoop, float startDelay);
	void FadeAlpha(float finalAlpha, float time);
	void StartIdleRotation(glm::vec3 rotation); // swings between these angles and their opposite
	void RotateTo(glm::vec3 rotation, float time);
	void UpdateScale(float ratio); // of its length
	void PlayBurstParticles(float duration);

	bool IsPlaying() const { return m_Timer.IsStarted(); }
	int CompareTo(const BackgroundLight& other) const; // the leftmost comes first

protected:
	void OnWake() override;
	void OnEnable() override { m_RotateSequence.Play(); }
	void OnDisable() override { m_RotateSequence.Pause(); }

private:
	void SetColor(const Color& color) { m_Sprite->OwnMaterial()->SetColor(color); }
	void OnTimerDone();
	void OnBurstDone();
	void ShowColor();
	void Swing();

	Ref<MeshRenderer> m_Sprite;             // a picture or a shape, in its own colours as long as the light is white
	Radaz::Utilities::Timer m_Timer;        // of the change, and before it of its delay
	bool m_IsDelayed = false;
	Color m_StartColor, m_EndColor;
	float m_ChangeTime = 0;
	bool m_CanLoop = false;
	Radaz::Types::MinMaxFloat m_IdleRotationTime{2, 4}; // seconds for a swing
	glm::vec3 m_AngleToRotate{0};
	bool m_IsRotatingIdle = false;
	Tween m_RotateSequence;
	Ref<ParticleSystem> m_BurstParticles;
	float m_OriginalEmissionRate = 0;
	float m_NewEmissionRate = 0;            // during a burst
	Radaz::Utilities::Timer m_EmissionBurstTimer;
	float m_InitialScale = 1;

	FIELDS(m_Sprite, m_IdleRotationTime, m_BurstParticles, m_OriginalEmissionRate, m_NewEmissionRate)
};
