#pragma once
#include "BumpEffects.h"
#include "ZeziDadediConfig.h"
#include <engine/physics/Contact.h>
#include <engine/physics3d/Body3D.h>

namespace RadazTrovapark::ZeziDadedi
{

// An opponent. When it meets the player's marble both are thrown apart, the harder they met the farther. The kinds differ in
// how they move.
class ZeziDadediBaseAI : public Component
{
public:
	enum class AIType { MoveToCenter, Chase, Dash };
	using Values = ZeziDadediConfigData;

	virtual AIType Type() const = 0;
	void Initialize();                             // once, when it is made
	void OnStart(ZeziDadediMarbleVisual& look, Callback<ZeziDadediBaseAI&> onFell);
	virtual void Reset();                          // parks it
	void Freeze() { m_Body->SetKinematic(true); }
	void OnPlayerFell();                           // it stops, and has won
	void TakeBow();
	void StepBack();                               // after it, one step too far

protected:
	void OnPhysicsStep() override;
	void OnContactBegin(const Contact& contact) override;
	virtual void TakeValues(const Values& values) = 0; // those of its kind alone
	virtual void Drive() = 0;                      // each step
	virtual void ApplyForce();                     // its own half of a bump
	void ApplyForceToPlayer(Body3D& player);

	Ref<Body3D> m_Body;
	Ref<ZeziDadediMarbleVisual> m_Look;
	float m_MoveSpeed = 0;
	glm::vec3 m_StartPosition{0.25f, 0.25f, 0};    // where it is parked

private:
	void Park();
	void OnFell();

	Ref<BumpEffects> m_Effects;
	float m_CollisionMinimumImpulse = 0, m_CollisionImpulseMultiplier = 0, m_PlayerCollisionImpulseMultiplier = 0;
	bool m_PlayerFell = false;
	float m_Impulse = 0;         // of the last bump
	glm::vec3 m_CollisionDir{0}; // to where it was touched
	Callback<ZeziDadediBaseAI&> m_OnFell;

	FIELDS(m_Effects)
};

}
