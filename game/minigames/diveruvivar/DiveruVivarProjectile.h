#pragma once
#include "DiveruVivarConstants.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Curve.h>
#include <engine/physics3d/Body3D.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DiveruVivar
{

// A ball. It lies on the spoon or waits beside it, flies to where the finger was, and pops a block of its colour there. Off any
// other it bounces, and may still hit the right one as it falls.
class DiveruVivarProjectile : public Component
{
public:
	void Appear(TOWER_COLOR color, SceneObject& place, bool isPrimary);
	void SetAsPrimaryProjectile(SceneObject& place, bool isPrimary); // goes over there
	void Fire(glm::vec3 end, SceneObject* space);
	void PutAway();

	TOWER_COLOR Color() const { return m_ProjectileColor; }
	bool IsFree() const { return !Owner().IsActive(); }
	bool IsThrown() const { return m_IsThrown; }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnLateFrame() override;
	void OnTriggerEnter(Collider& other) override;

private:
	void Fly();
	void Fall();

	Ref<SceneObject> m_MeshAnchor, m_Spin, m_Tail;
	Ref<Radaz::Sprites::RadazSprite> m_Sprite;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Tinted;
	Ref<Mood> m_Face;
	Ref<SceneObject> m_Camera;
	Ref<Burst> m_Star;
	Curve m_Curve;                   // height that its flight gets on top, over its way
	float m_RestingScale = 1, m_WaitingScale = 1, m_TargetScaleAmount = 1;

	Ref<Body3D> m_Body;
	TOWER_COLOR m_ProjectileColor = TOWER_COLOR::COLOR_0;
	bool m_IsThrown = false, m_IsFiring = false, m_HasPopped = false;
	glm::vec3 m_StartPoint{0}, m_EndPont{0};
	float m_CurrentProjectileLerp = 0;
	float m_DestoryTimer = 0;        // seconds that it still falls

	FIELDS(m_MeshAnchor, m_Spin, m_Tail, m_Sprite, m_Tinted, m_Face, m_Camera, m_Star, m_Curve, m_RestingScale, m_WaitingScale, m_TargetScaleAmount)
};

}
