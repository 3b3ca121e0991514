#pragma once
#include "BackgroundLight.h"

// Leads the lights of a stage: between two colours, one after the other, swinging; now and then they open like a fan.
class BackgroundLightController : public Component
{
public:
	const std::vector<Ref<BackgroundLight>>& BackgroundLights() const { return m_BackgroundLights; } // from left to right

	void PlayIdle();
	void ChangeColor(const Color& color1, const Color& color2, float changeTime, float offset, bool loop); // offset: from one light to the next
	void FadeLights(float finalAlpha, float changeTime);
	void RotateIdle();
	void ShowLightFans(float delayTime, Callback<> onFanDone); // which is called so long after they are open
	void PlayBurstParticles(float burstTime);

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void ShowGlow();
	void OnGlowDone();
	void OnEffectDone() { m_OnEffectTimerDone(); }

	std::vector<Ref<BackgroundLight>> m_BackgroundLights;
	Color m_Color1, m_Color2;
	float m_ColorChangeTime = 2;
	float m_LightDelayTime = 0;
	Ref<MeshRenderer> m_Glow;
	Curve m_GlowIdleCurve;
	float m_GlowIdleTime = 4;
	Radaz::Utilities::Timer m_GlowIdleTimer;
	std::vector<glm::vec3> m_IdleRotateAngles, m_FanRotateAngles; // one for each light, and round again
	float m_LightFanRotateTime = 0.5f;
	Radaz::Utilities::Timer m_LightEffectTimer;
	Callback<> m_OnEffectTimerDone;

	FIELDS(m_BackgroundLights, m_Color1, m_Color2, m_ColorChangeTime, m_LightDelayTime, m_Glow, m_GlowIdleCurve, m_GlowIdleTime,
		m_IdleRotateAngles, m_FanRotateAngles, m_LightFanRotateTime)
};
