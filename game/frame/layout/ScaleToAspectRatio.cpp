/*
 * Picks the entry whose width-to-height ratio is nearest to the camera's, applies its scale and
 * offset, and does so again when the camera's aspect changes.
 */
#include "ScaleToAspectRatio.h"
#include <Radaz.Cameras/CameraManager.h>

REGISTER(ScaleToAspectRatio)

using Radaz::Cameras::CameraManager;

void ScaleToAspectRatio::OnWake() { if (m_RefreshTiming == eScaleTiming::AWAKE) Refresh(); }
void ScaleToAspectRatio::OnStart() { if (m_RefreshTiming == eScaleTiming::START) Refresh(); }

void ScaleToAspectRatio::Refresh()
{
	if (CameraManager::IsInstanceNull()) return;
	if (!m_Camera) m_Camera = CameraManager::Instance().MainCamera();
	const auto distance = [aspect = m_Camera->Aspect()](const ScaleInfo& info) { return std::abs(info.Ratio() - aspect); };
	// At an aspect of 0.7, 600 by 800 (0.75) wins over 540 by 960 (0.5625).
	const auto nearest = std::min_element(m_ScaleInfo.begin(), m_ScaleInfo.end(), [&](auto& a, auto& b) { return distance(a) < distance(b); });
	if (nearest != m_ScaleInfo.end()) Apply(*nearest);
	PositionUpdated();
}

void ScaleToAspectRatio::Apply(const ScaleInfo& info)
{
	SceneObject& target = m_TargetTransform ? *m_TargetTransform : Owner();
	const glm::vec2 scale = info.UseSeparateScaleAxis ? info.ScaleVector : glm::vec2(info.Scale);
	target.SetLocalScale({scale, info.ScaleOnZ ? info.Scale : 1});
	// Takes back the offset of the entry before: from -30 to 0 the target moves by 30, so
	// refreshes don't add up.
	target.Move(info.PositionOffset - std::exchange(m_Offset, info.PositionOffset));
	m_SelectedScreenSize = info.ScreenSize;
}

// A window can get another shape at any time.
void ScaleToAspectRatio::OnFrame()
{
	// Before the first entry is applied m_Camera may be unset; this leaves before it is used.
	if (m_SelectedScreenSize == glm::vec2(0) || m_ScaleInfo.size() < 2) return;
	const float aspect = m_Camera->Aspect();
	if (aspect != std::exchange(m_SeenAspect, aspect)) Refresh();
}
