/*
 * Turns a pivot a little each frame and pans a layered background by the size of that turn.
 * PanBackground moves the layers in order, then the foreground by the last layer's way, then the
 * texture.
 */
#include "StageCameraController.h"
#include "EndlessPanels.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(BackgroundCameraController)
REGISTER(StageCameraController)

void BackgroundCameraController::OnWake()
{
	if (!m_BackgroundRenderer) return;
	m_BackgroundMaterial = m_BackgroundRenderer->OwnMaterial();
	// The offset grows without a bound, so the picture has to repeat.
	if (Texture* picture = m_BackgroundMaterial->GetTexture()) picture->SetWrap(Texture::Wrap::Repeat);
}

void BackgroundCameraController::PanBackground(float movement)
{
	if (std::abs(movement) > 360) movement = std::fmod(movement, 360.f);
	float factor = m_BackgroundPanFactor, way = 0;
	for (const BackgroundLayer& layer : m_BGLayers)
	{
		way = movement * factor;
		// From -1 with a multiplier of -0.3 the layers go -1, -0.7 and -0.4 units for each degree.
		factor -= m_BackgroundPanLayerMultiplier;
		MovePanels(*layer.m_BackgroundParent, *layer.m_BackgroundOne, *layer.m_BackgroundTwo, way, m_BackgroundWidth);
	}
	if (m_ForegroundParent) MovePanels(*m_ForegroundParent, *m_ForegroundOne, *m_ForegroundTwo, -way * m_ForegroundPanFactor, m_ForegroundWidth);
	if (!m_BackgroundMaterial) return;
	// The texture goes by time; of the movement only the sign counts.
	const glm::vec2 step = m_MaterialScrollDirection * m_BGMaterialScrollFactor * Time::Frame() * 60.f;
	m_BackgroundMaterial->SetTextureOffset("_MainTex", m_BackgroundMaterial->TextureOffset() + (movement < 0 ? step : -step));
}

void StageCameraController::OnFrame()
{
	if (!m_IsRotating) return;
	const glm::vec3 turn = m_RotateAxis * m_RotateSpeed * Time::Frame();
	m_RotatingPivot->SetLocalRotation(m_RotatingPivot->LocalRotation() * RotationFromAngles(turn));
	if (BackgroundCameraController) BackgroundCameraController->PanBackground(glm::length(turn));
}

}
