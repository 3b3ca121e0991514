#pragma once
#include "ZeziDadediBaseAI.h"

namespace RadazTrovapark::ZeziDadedi
{

// Keeps to the middle of the disc.
class ZeziDadediMoveToCenterAI : public ZeziDadediBaseAI
{
public:
	AIType Type() const override { return AIType::MoveToCenter; }
	void SetTarget(SceneObject& target) { m_Target = &target; }

protected:
	void TakeValues(const Values& values) override;
	void Drive() override;

private:
	Ref<SceneObject> m_Target;
	float m_Threshold = 0;

	FIELDS()
};

// Runs after the player's marble, but turns slowly: now and then it looks where that is.
class ZeziDadediChaseAI : public ZeziDadediBaseAI
{
public:
	AIType Type() const override { return AIType::Chase; }
	void Reset() override;

protected:
	void TakeValues(const Values& values) override;
	void Drive() override;

private:
	Ref<SceneObject> m_PlayerTransform;
	float m_TurnSpeed = 0; // radians each time it looks
	float m_CurrentTime = 0, m_UpdateDirectionTime = 0;
	glm::vec3 m_LastDirection{0}, m_ForceDirection{0};

	FIELDS(m_PlayerTransform)
};

// Stands still, takes aim, and lunges, again and again until it has hit the player's marble.
class ZeziDadediDashAI : public ZeziDadediBaseAI
{
public:
	ZeziDadediDashAI() { m_StartPosition.y = 0; }
	AIType Type() const override { return AIType::Dash; }
	void Reset() override;

protected:
	void TakeValues(const Values& values) override;
	void Drive() override;
	void ApplyForce() override;

private:
	void Stand();

	Ref<SceneObject> m_PlayerTransform;
	bool m_IsDashing = false;
	float m_CurrentTime = 0, m_GracePeriod = 0, m_TimeBeforeDash = 0;
	glm::vec3 m_TargetPosition{0};

	FIELDS(m_PlayerTransform)
};

}
