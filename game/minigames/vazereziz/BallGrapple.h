#pragma once
#include "Obstacle.h"
#include <Radaz.Utilities/Timer.h>
#include <engine/lines/Trail.h>

namespace RadazTrovapark::VazeReziz
{

// The rope: it flies to a ring, bites there, and comes back when it is let go.
class BallGrapple : public Component
{
public:
	void Hang(Obstacle& obstacle);  // is tied there already
	void Shoot(Obstacle* obstacle); // none: it only bangs
	void LetGo();

	bool IsOut() const { return !!m_Obstacle; }
	bool CanSwing() const { return m_HasBitten; }
	glm::vec3 Anchor() const { return m_Obstacle->Anchor().Position(); }
	float Radius() const { return m_Radius; } // when it was shot

protected:
	void OnWake() override { m_TrailTime = m_TrailRenderer->seconds; }
	void OnPhysicsStep() override;
	void OnLateFrame() override;

private:
	void Bite();
	void FadeTrail();

	Ref<Line> m_LineRenderer;
	Ref<SceneObject> m_LineRendererTarget; // its tip
	Ref<SceneObject> m_Hook;               // on it, while it flies
	Ref<SceneObject> m_Hand;
	Ref<Trail> m_TrailRenderer;
	float m_LineSpeed = 25; // units a second

	Ref<Obstacle> m_Obstacle;
	bool m_HasBitten = false;
	float m_Radius = 0;
	float m_Slack = 0; // what is still seen of a rope that was let go, 1 to 0
	bool m_ComesBack = false; // that rope, to his hand: it hadn't bitten yet
	glm::vec3 m_LooseEnd{0};
	float m_Hum = 0; // of a rope that has just bitten, 1 to 0
	float m_TrailTime = 0; // seconds, as long as he swings
	float m_TrailLeft = 0; // share of it, after he has let go
	float m_SwingTime = 0;
	double m_QuietUntil = 0;

	FIELDS(m_LineRenderer, m_LineRendererTarget, m_Hook, m_Hand, m_TrailRenderer, m_LineSpeed)
};

}
