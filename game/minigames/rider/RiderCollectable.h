#pragma once
#include <engine/animation/Curve.h>
#include <engine/physics2d/Colliders2D.h>
#include <game/frame/texts/LocalizedTextShadow.h>

namespace RadazTrovapark::Rider
{

// A parcel on its parachute. Whoever catches it sees what it is worth.
class RiderCollectable : public Component
{
public:
	void Collect();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	static constexpr float FADE_IN_TEXT_TIME = 0.8f;

	void ShowPopup(float opacity);

	Ref<SceneObject> m_Visual;
	Ref<Collider2D> m_Collider;
	Ref<LocalizedTextShadow> m_ScorePopup;
	Color m_PointsColor;
	Curve m_ColorAnimationCurve, m_HeightAnimationCurve; // over its time

	float m_TimeLeft = 0;

	FIELDS(m_Visual, m_Collider, m_ScorePopup, m_PointsColor, m_ColorAnimationCurve, m_HeightAnimationCurve)
};

}
