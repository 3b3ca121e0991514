/*
 * Runs what the opponents share: parking, starting, falling and bumping. Initialize comes first,
 * as it finds the body the others use; OnStart then takes the values and the callback and sets the
 * body free, and Reset parks it again. A kinematic body marks an opponent that is parked or
 * frozen, and its physics step does nothing. Once the player has fallen, Drive and bumps stop, but
 * a fall is still noticed.
 */
#include "ZeziDadediBaseAI.h"
#include <engine/core/Numbers.h>

namespace RadazTrovapark::ZeziDadedi
{

namespace
{

constexpr float FallHeight = -1;
constexpr float BowTime = 0.35f;
constexpr glm::vec3 StepBackwards{0, 0, 1.8f};

// What every kind has: its speed, the least of a bump, what it gets of one and what the player gets.
std::tuple<float, float, float, float> CommonValues(ZeziDadediBaseAI::AIType type, const ZeziDadediBaseAI::Values& of)
{
	using enum ZeziDadediBaseAI::AIType;
	switch (type)
	{
		case MoveToCenter: return {of.MoveToCenterAIMoveSpeed, of.MoveToCenterAICollisionMinimumImpulse, of.MoveToCenterAICollisionImpulseMultiplier, of.MoveToCenterAIPlayerCollisionImpulseMultiplier};
		case Chase: return {of.ChaseAIMoveSpeed, of.ChaseAICollisionMinimumImpulse, of.ChaseAICollisionImpulseMultiplier, of.ChaseAIPlayerCollisionImpulseMultiplier};
		case Dash: return {of.DashAIMoveSpeed, of.DashAICollisionMinimumImpulse, of.DashAICollisionImpulseMultiplier, of.DashAIPlayerCollisionImpulseMultiplier};
	}
	// For a value outside the enum: all four are zero.
	return {};
}

}

void ZeziDadediBaseAI::Initialize()
{
	m_Body = &Need<Body3D>();
	Park();
}

void ZeziDadediBaseAI::Park()
{
	m_Body->SetVelocity({0, 0, 0});
	m_Body->SetSpin({0, 0, 0});
	m_Body->SetKinematic(true);
	Owner().SetPosition(m_StartPosition);
}

void ZeziDadediBaseAI::OnStart(ZeziDadediMarbleVisual& look, Callback<ZeziDadediBaseAI&> onFell)
{
	look.Follow(Owner());
	m_Look = &look;
	const Values& values = ZeziDadediConfig::Values();
	// The order must be that of CommonValues; all four are floats, so a swap would compile.
	std::tie(m_MoveSpeed, m_CollisionMinimumImpulse, m_CollisionImpulseMultiplier, m_PlayerCollisionImpulseMultiplier) = CommonValues(Type(), values);
	TakeValues(values);
	m_OnFell = std::move(onFell);
	m_Body->SetKinematic(false);
}

void ZeziDadediBaseAI::Reset()
{
	m_OnFell = {};
	m_PlayerFell = false;
	Owner().SetActive(false);
	Park();
}

void ZeziDadediBaseAI::OnPhysicsStep()
{
	if (m_Body->IsKinematic()) return;
	// The fall is looked for first, so a winner who steps over the edge is reported too.
	if (Owner().Position().y < FallHeight) OnFell();
	else if (!m_PlayerFell) Drive();
}

void ZeziDadediBaseAI::OnPlayerFell()
{
	m_PlayerFell = true;
	m_Body->SetVelocity({0, 0, 0});
}

void ZeziDadediBaseAI::TakeBow() { m_Look->Crouch(BowTime); }
// The body isn't kinematic after OnPlayerFell, and Drive no longer runs, so this speed carries it
// on.
void ZeziDadediBaseAI::StepBack() { m_Body->SetVelocity(StepBackwards); }

void ZeziDadediBaseAI::OnFell()
{
	// The callback is emptied before it is called: later steps below the height report nothing,
	// and a Reset from inside it doesn't destroy what is running.
	if (const auto onFell = std::exchange(m_OnFell, {})) onFell(*this);
}

void ZeziDadediBaseAI::OnContactBegin(const Contact& contact)
{
	if (m_PlayerFell || contact.OtherObject().Tag() != "Player") return;
	auto* player = dynamic_cast<Body3D*>(contact.OtherBody());
	if (!player || contact.points.empty()) return;
	const glm::vec3 place = contact.points.front().position;
	m_CollisionDir = Normalized(place - Owner().Position());
	// Both halves of the bump read these two fields, so they are set first. With an impulse of
	// 0.5, a minimum of 1 and multipliers of 2 and 3, this one gets 2 backwards and the player 3
	// forwards.
	m_Impulse = std::max(contact.impulse, m_CollisionMinimumImpulse);
	ApplyForce();
	ApplyForceToPlayer(*player);
	m_Effects->Play(place, m_CollisionDir, m_Impulse, *m_Look);
}

void ZeziDadediBaseAI::ApplyForce() { m_Body->AddForce(-m_CollisionDir * m_Impulse * m_CollisionImpulseMultiplier); }
void ZeziDadediBaseAI::ApplyForceToPlayer(Body3D& player) { player.AddForce(m_CollisionDir * m_Impulse * m_PlayerCollisionImpulseMultiplier); }

}
