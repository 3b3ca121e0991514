/*
 * Fits an orthographic camera to the window by width, with one of two framings picked by aspect
 * ratio, on enabling and whenever the screen size changes. Late in the frame a picture is scaled
 * to cover that width, but only when the zoom has changed.
 */
#include "DirizodOvoCameraResizer.h"
#include <engine/device/Device.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(DirizodOvoCameraResizer)
REGISTER(VignetteResizer)

namespace
{

constexpr float TabletAspect = 0.65f;
constexpr float SIZE_BUFFER_MULTIPLIER = 1.01f;

}

void DirizodOvoCameraResizer::OnEnable()
{
	Fit();
	Screen::SizeChanged().Add(this, &DirizodOvoCameraResizer::Fit); // after OwnCamera, which stands before it
}

void DirizodOvoCameraResizer::OnDisable() { Screen::SizeChanged().RemoveAllOf(this); }

void DirizodOvoCameraResizer::Fit()
{
	const sCameraSizingData& data = m_Camera->Aspect() >= TabletAspect ? m_TabletSizingData : m_PhoneSizingData;
	SceneObject& camera = m_Camera->Owner();
	camera.SetLocalPosition({data.Center, camera.LocalPosition().z});
	// Half the height: a Width of 13 at an aspect of 0.65 gives 13 / 0.65 / 2 = 10.
	m_Camera->orthographicSize = data.Width / m_Camera->Aspect() / 2;
}

void VignetteResizer::OnLateFrame()
{
	if (m_Camera->orthographicSize == m_PrevOrthoSize) return;
	m_PrevOrthoSize = m_Camera->orthographicSize;
	const float scale = 2 * m_PrevOrthoSize * m_Camera->Aspect() * SIZE_BUFFER_MULTIPLIER / m_Width;
	Owner().SetLocalScale({scale, scale, 1});
}

}
