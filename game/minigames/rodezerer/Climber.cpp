#include "Climber.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(Climber)

namespace
{

constexpr glm::vec3 BelowHands{0, -205, 0};
constexpr float LiftShare = 0.35f;                     // of the way up to a free hand that is above the other
constexpr float FollowTime = 0.05f;

constexpr float LeanPerSpeed = -0.057f, MostLean = 35; // degrees for a unit a second
constexpr float LeanStiffness = 90, LeanDamping = 9;   // he swings on a little after each grab
constexpr float LegTime = 0.12f, LegShare = 1.6f, RightLeg = 12;

constexpr float SquashAmount = 0.08f, SquashFade = 11, SquashTurns = 22;

constexpr float OpenClaw = 1.2f;                       // size: as wide as most pegs
constexpr float TurnsWithin = 90;                      // units between his hands from side to side: his shoulders change places meanwhile
constexpr float OverHead = 84;                         // so high they get on the way
constexpr float ReachTime = 0.16f;
constexpr glm::vec2 RestingHand{58, -112};             // from the shoulder
constexpr float RestingBend = 80;                      // degrees
constexpr float ClawLength = 54;                       // from the wrist to the middle of what it holds
constexpr float LeastBend = 36;                        // degrees: a straight arm looks like a stick

}

void Climber::OnWake()
{
	const auto arm = [this](std::string_view name, SceneObject* hand, float side)
	{
		SceneObject* object = Owner().Find(name);
		return Arm{object->Get<Radaz::Sprites::Hose>(), object->Find("claw")->Get<Mood>(), hand, side, glm::abs(glm::vec2(object->LocalPosition())) * glm::vec2(1, -1)};
	};
	m_Animator = &Need<Animator>();
	m_Arms = {arm("arm-left", m_LeftHand, -1), arm("arm-right", m_RightHand, 1)};
	m_LeftLeg = Owner().Find("leg-left");
	m_RightLeg = Owner().Find("leg-right");
	m_Sweat = Owner().Find("sweat");
	m_Lamp = Owner().Find("antenna/lamp")->Get<Mood>();
	m_Gaze = Owner().Find("eyes/open/pupils")->Get<Gaze>();
}

void Climber::Hold(const SceneObject& hand, float nodeScale)
{
	Arm& arm = ArmOf(hand);
	arm.claw->Show("shut");
	arm.clawScale = nodeScale;
	m_HoldsRight = &hand == m_RightHand;
}

void Climber::Open(const SceneObject& hand)
{
	Arm& arm = ArmOf(hand);
	arm.claw->Show("open");
	arm.clawScale = OpenClaw;
}

void Climber::MakeFists()
{
	for (Arm& arm : m_Arms)
	{
		arm.claw->Show("fist");
		arm.clawScale = 1;
	}
}

void Climber::LookAt(SceneObject* thing) { m_Gaze->LookAt(thing); }
void Climber::ShineLamp(float seconds) { m_Lamp->Show("lit", seconds); }

void Climber::ShowSweat(float seconds)
{
	m_Sweat->SetActive(true);
	Tweens::Kill(m_Sweat);
	Tween::Delay(m_Sweat, seconds, [sweat = m_Sweat] { sweat->SetActive(false); });
}

void Climber::Jump()
{
	m_Velocity = {0, 0, 0};
	m_Lean = m_LeanSpeed = m_Legs = m_LegSpeed = 0;
	m_Reach = m_DoesReach ? 1 : 0;
	Owner().SetPosition(PlaceBelow(m_LeftHand->Position(), m_RightHand->Position()));
}

// He hangs by one hand: the other lifts him less than half as high as it is itself, and when it is low he makes way for it.
glm::vec3 Climber::PlaceBelow(glm::vec3 left, glm::vec3 right) const
{
	const glm::vec3 held = m_HoldsRight ? right : left, free = m_HoldsRight ? left : right;
	const float up = free.y - held.y;
	return {(left.x + right.x) / 2, held.y + up * (up > 0 ? LiftShare : 0.5f) + BelowHands.y, left.z};
}

void Climber::OnFrame()
{
	const float seconds = Time::Frame();
	if (seconds <= 0 || !m_LeftHand || !m_RightHand) return; // he hangs on nothing while his template is tried alone
	Hang(seconds);
	Kick(seconds);
	m_Reach = MoveTowards(m_Reach, m_DoesReach ? 1 : 0, seconds / ReachTime);
	const float apart = m_RightHand->DrawnMatrix()[3].x - m_LeftHand->DrawnMatrix()[3].x;
	const float turn = glm::mix(1.f, glm::clamp(apart / TurnsWithin, -1.f, 1.f), m_Reach);
	for (Arm& arm : m_Arms) Bend(arm, arm.side * turn);
}

// The hands move in physics steps and are seen between two of them: he goes by what is seen, or his claws would tremble.
void Climber::Hang(float seconds)
{
	const glm::vec3 goal = PlaceBelow(glm::vec3(m_LeftHand->DrawnMatrix()[3]), glm::vec3(m_RightHand->DrawnMatrix()[3]));
	Owner().SetPosition(SmoothDamp(Owner().Position(), goal, m_Velocity, FollowTime, seconds));

	const float wanted = glm::clamp(m_Velocity.x * LeanPerSpeed, -MostLean, MostLean);
	m_LeanSpeed += ((wanted - m_Lean) * LeanStiffness - m_LeanSpeed * LeanDamping) * std::min(seconds, 0.03f);
	m_Lean = glm::clamp(m_Lean + m_LeanSpeed * seconds, -MostLean, MostLean);
	Owner().SetLocalAngles({0, 0, m_Lean});

	m_SinceSquash += seconds;
	const float squash = SquashAmount * std::exp(-m_SinceSquash * SquashFade) * std::cos(m_SinceSquash * SquashTurns);
	Owner().SetLocalScale({1 + squash, 1 - squash, 1});
}

void Climber::Kick(float seconds)
{
	m_Legs = SmoothDamp(m_Legs, m_Lean * LegShare, m_LegSpeed, LegTime, seconds);
	m_LeftLeg->SetLocalAngles({0, 0, m_Legs - m_Lean});
	m_RightLeg->SetLocalAngles({0, 0, m_Legs - m_Lean + RightLeg});
}

// An arc that ends where the hand is. Its claw goes on in the direction from the shoulder to there. Shoulders go to the side
// on which the hand is, as if he turned round, or his arms would cross before his face.
void Climber::Bend(Arm& arm, float side)
{
	Radaz::Sprites::Hose& hose = *arm.hose;
	hose.Owner().SetLocalPosition({arm.shoulder.x * side, arm.shoulder.y + OverHead * std::sqrt(1 - side * side), 0});
	const glm::vec2 resting = RestingHand * glm::vec2(arm.side, 1);
	const glm::vec2 hand = glm::mix(resting, glm::vec2(hose.Owner().ToLocal(glm::vec3(arm.hand->DrawnMatrix()[3]))), m_Reach);
	const float distance = std::max(glm::length(hand) - ClawLength * arm.clawScale, 20.f);
	const float direction = glm::degrees(std::atan2(hand.x, -hand.y));

	constexpr float LinkLength = 6;
	const float straight = float(hose.count) * LinkLength, share = std::clamp(distance / straight, 0.2f, 1.f);
	const float reaching = std::max(std::sqrt(10 * (1 - std::sqrt(1 - 1.2f * (1 - share)))), glm::radians(LeastBend / 2)); // nearly: its sine over it is the share
	const float half = glm::mix(glm::radians(RestingBend / 2), reaching, m_Reach);
	hose.bend = glm::degrees(2 * half) * side;
	const float step = glm::radians(hose.bend) / float(hose.count - 1);
	hose.length = std::abs(step) < 0.001f ? distance / float(hose.count) : distance * std::sin(step / 2) / std::sin(float(hose.count) * step / 2); // exactly
	hose.angle = direction - hose.bend / 2;
	hose.carriedTurn = -hose.bend / 2;
	hose.carried->SetLocalScale(arm.clawScale);
}

}
