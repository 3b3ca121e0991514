/*
 * Drives a row of lights and a glow behind one set of calls. OnWake sorts the lights and starts
 * the idle show; from then on OnFrame moves the lights' timers as well as its own two. Delays and
 * angles are dealt out by a light's place in the row.
 */
#include "BackgroundLightController.h"

REGISTER(BackgroundLightController)

void BackgroundLightController::OnWake()
{
	// Has to come before PlayIdle, which hands out delays and angles in this order.
	std::sort(m_BackgroundLights.begin(), m_BackgroundLights.end(), [](auto& a, auto& b) { return a->CompareTo(*b) < 0; });
	m_GlowIdleTimer.OnUpdate.Add(this, &BackgroundLightController::ShowGlow);
	m_GlowIdleTimer.OnDone.Add(this, &BackgroundLightController::OnGlowDone);
	m_LightEffectTimer.OnDone.Add(this, &BackgroundLightController::OnEffectDone);
	PlayIdle();
	for (const auto& light : m_BackgroundLights) light->Initialize();
}

void BackgroundLightController::OnFrame()
{
	for (const auto& light : m_BackgroundLights) light->UpdateLight();
	m_GlowIdleTimer.Update();
	m_LightEffectTimer.Update();
}

void BackgroundLightController::PlayIdle()
{
	ChangeColor(m_Color1, m_Color2, m_ColorChangeTime, m_LightDelayTime, true);
	RotateIdle();
	m_GlowIdleTimer.Start(m_GlowIdleTime);
}

void BackgroundLightController::ChangeColor(const Color& color1, const Color& color2, float changeTime, float offset, bool loop)
{
	float delay = 0;
	// The first light starts at once: an offset of 0.2 gives delays of 0, 0.2, 0.4 and so on.
	for (const auto& light : m_BackgroundLights)
	{
		light->ChangeColor(color1, color2, changeTime, loop, delay);
		delay += offset;
	}
}

void BackgroundLightController::FadeLights(float finalAlpha, float changeTime)
{
	for (const auto& light : m_BackgroundLights) light->FadeAlpha(finalAlpha, changeTime);
}

void BackgroundLightController::RotateIdle()
{
	// With three angles the fourth light takes the first one again. Where there are lights, the
	// list needs at least one angle.
	for (size_t i = 0; i < m_BackgroundLights.size(); ++i) m_BackgroundLights[i]->StartIdleRotation(m_IdleRotateAngles.at(i % m_IdleRotateAngles.size()));
}

void BackgroundLightController::ShowLightFans(float delayTime, Callback<> onFanDone)
{
	// This ends the idle swinging; the lights stay open, even after the callback, until RotateIdle
	// or PlayIdle is called.
	for (size_t i = 0; i < m_BackgroundLights.size(); ++i)
		m_BackgroundLights[i]->RotateTo(m_FanRotateAngles.at(i % m_FanRotateAngles.size()), m_LightFanRotateTime);
	// There is room for one callback, so a new fan replaces one that is still waiting. A delay of
	// 2 calls it after 0.5 + 2 = 2.5 seconds.
	m_OnEffectTimerDone = std::move(onFanDone);
	m_LightEffectTimer.Start(m_LightFanRotateTime + delayTime);
}

void BackgroundLightController::PlayBurstParticles(float burstTime)
{
	for (const auto& light : m_BackgroundLights) light->PlayBurstParticles(burstTime);
}

void BackgroundLightController::ShowGlow() { if (m_Glow) m_Glow->OwnMaterial()->SetAlpha(std::clamp(m_GlowIdleCurve(m_GlowIdleTimer.Ratio()), 0.f, 1.f)); }

void BackgroundLightController::OnGlowDone()
{
	ShowGlow();
	// Started anew each time, so the glow runs through its curve again and again.
	m_GlowIdleTimer.Start();
}
