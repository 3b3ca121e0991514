/*
 * Blends the land between day, 1, and night, 0, by writing one index into all its materials.
 * StartColorChange picks the other end and lets a tween call Show on the way; ResetColorController
 * returns to full day at once.
 */
#include "RiderColorController.h"
#include "RiderGameController.h"

namespace RadazTrovapark::Rider
{

REGISTER(RiderColorController)

void RiderColorController::ResetColorController()
{
	// A tween still running would overwrite the day set below.
	StopChangingColors();
	m_ColorIndex = 1;
	m_FloatColorIndex = m_PreviousFloatColorIndex = 1;
	m_IsNight = false;
	Show(1);
}

void RiderColorController::StartColorChange()
{
	m_ColorIndex = (m_ColorIndex + 1) % 2;
	m_PreviousFloatColorIndex = m_FloatColorIndex;
	m_FloatColorIndex = float(m_ColorIndex);
	StopChangingColors();
	m_Change = Tween::Run(this, 0.f, 1.f, COLOR_CHANGE_DURATION, [this](float progress) { OnProgress(progress); }).Ease(Ease::Linear);
}

void RiderColorController::OnProgress(float progress)
{
	Show(glm::mix(m_PreviousFloatColorIndex, m_FloatColorIndex, progress));
	const bool isNight = m_ColorIndex == 0;
	// The game turns to night or day once, past the middle of the change, though WillBeNight
	// answers from its start.
	if (progress <= 0.5f || isNight == m_IsNight) return;
	m_IsNight = isNight;
	m_GameController->ChangePlayerColor(isNight);
}

void RiderColorController::Show(float index)
{
	m_Shown = index;
	for (const auto& material : {m_BGBackMaterial, m_BGMidMaterial, m_BGFrontMaterial, m_BGSkyMaterial, m_BGWaterBackMaterial, m_BGWaterMidMaterial, m_BGWaterFrontMaterial, m_BGWaterSkyMaterial,
		m_WaterSplashMaterial}) material->SetFloat(GRADIENT_MAP_INDEX_KEY, index);
	m_EarthMaterial->SetColor(Blend(m_EarthByNight, Color::White, index));
	// During a change both sets are active; at either end only one is.
	for (const auto& layer : m_ByNight) if (layer) layer->SetActive(index < 1);
	for (const auto& layer : m_ByDay) if (layer) layer->SetActive(index > 0);
}

}
