#include "DidadAvuroGate.h"
#include <engine/animation/Tween.h>
#include <game/frame/motion/OwnTime.h>

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroLandmark)
REGISTER(DidadAvuroGate)

namespace
{

constexpr glm::vec2 Leeway{0.24f, 0.08f}; // what the mouth gives way
constexpr float WakesAt = 42, StartlesAt = 8; // units
constexpr float FloorLightWidth = 1.4f; // as drawn, at the mouth
constexpr glm::vec3 Gulp{0.1f, -0.14f, 0.08f};
constexpr float GulpTime = 0.5f;
constexpr glm::vec3 Ducked{1.08f, 0.45f, 1};
constexpr float DuckTime = 0.22f;
constexpr float HalfJelly = 0.5f; // from its middle to its back
constexpr float KissTime = 0.35f;

}

void DidadAvuroGate::OnWake()
{
	m_Faces = &Need<Onlookers>();
	if (SceneObject* behind = m_Look->Find("Behind"))
	{
		m_Light = behind->Find("light");
		m_Depth = behind->LocalPosition().z;
	}
	FitLights();
	LiveInOwnTime(Owner(), Owner().SiblingIndex());
}

void DidadAvuroGate::FitLights()
{
	const glm::vec2 lit = m_Light ? m_Mouth : glm::vec2(m_Mouth.x, 0);
	m_FloorLight->SetActive(lit.y > 0);
	m_FloorLight->SetLocalScale(m_FloorLight->LocalScale() * glm::vec3(lit.x / FloorLightWidth, 1, 1));
	SceneObject& flash = m_Flash->Owner();
	m_Flash->SetSize(lit / flash.LocalScale().x);
	flash.SetLocalPosition({0, lit.y / 2, flash.LocalPosition().z});
}

bool DidadAvuroGate::LetsPass(glm::vec2 size) const { return size.x <= m_Mouth.x + Leeway.x && size.y <= m_Mouth.y + Leeway.y; }

void DidadAvuroGate::Spawn(SceneObject& player)
{
	if (m_Player != &player) m_Faces->Watch(player);
	m_Player = &player;
	Tweens::Kill(this);
	Tweens::Kill(m_Look);
	m_Look->SetLocalScale(1);
	m_Flash->Owner().SetActive(false);
	if (m_Light) m_Light->SetActive(true);
	m_Faces->Rest();
	Become(State::Asleep, "asleep");
}

void DidadAvuroGate::Become(State state, std::string_view mood)
{
	m_State = state;
	m_Faces->Show(mood);
}

void DidadAvuroGate::OnFrame()
{
	if (m_State == State::Done || !m_Player) return;
	const float distance = Owner().Position().z - m_Player->Position().z;
	if (m_State == State::Asleep && distance < WakesAt) Become(State::Awake, "awake");
	else if (m_State == State::Awake && distance < StartlesAt) Become(State::Startled, "startled");
	else if (m_State == State::LeftBehind && distance < -m_Depth - HalfJelly) Duck();
}

// He has been swallowed, and the next gate can be seen.
void DidadAvuroGate::Duck()
{
	m_State = State::Done;
	Tweens::Kill(m_Look);
	Tween::Scale(m_Look, Ducked, DuckTime).Ease(Ease::OutBack);
}

void DidadAvuroGate::OnGatePassed()
{
	Become(State::LeftBehind, "glad");
	if (m_Light) m_Light->SetActive(false); // he is seen through the mouth now
	m_Flash->Owner().SetActive(true);
	Answer();
}

// It closes its lips on him and pulls a face. Then it blows him through, or he sticks to it.
void DidadAvuroGate::OnGateHit(bool isFatal)
{
	Become(isFatal ? State::Done : State::LeftBehind, "cross-eyed");
	m_Faces->Show("kiss");
	Tween::PunchScale(m_Look, Gulp, GulpTime, 3, 0.6f);
	if (!isFatal) Tween::Delay(this, KissTime, [this] { m_Faces->Show("dizzy"); m_Faces->Show("tongue"); });
}

}
