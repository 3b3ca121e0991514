#include "DidadAvuroGate.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroLandmark)
REGISTER(DidadAvuroGate)

namespace
{

constexpr glm::vec2 Leeway{0.16f, 0.03f}; // what the mouth gives way
constexpr float WakesAt = 42, StartlesAt = 8; // units
constexpr glm::vec3 Gulp{0.08f, -0.1f, 0.08f};
constexpr float GulpTime = 0.5f;
constexpr float KissTime = 0.35f;

}

void DidadAvuroGate::OnWake()
{
	m_Faces = &Need<Onlookers>();
	m_Light = m_Look->Find("Behind/light");
	const float units = m_Flash->Owner().LocalScale().x;
	if (m_Mouth.y < 100) m_Flash->SetSize(m_Mouth / units);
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
	Owner().SetActive(true);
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
}

void DidadAvuroGate::OnGatePassed()
{
	Become(State::Done, "glad");
	if (m_Light) m_Light->SetActive(false); // he is seen through the mouth now
	m_Flash->Owner().SetActive(true);
	Answer();
	Tween::PunchScale(m_Look, Gulp, GulpTime, 2, 0.5f);
}

// It closes its lips on him and pulls a face. Then it blows him through, or he sticks to it.
void DidadAvuroGate::OnGateHit(bool isFatal)
{
	Become(State::Done, "cross-eyed");
	m_Faces->Show("kiss");
	Tween::PunchScale(m_Look, Gulp * 1.5f, GulpTime, 3, 0.6f);
	if (!isFatal) Tween::Delay(this, KissTime, [this] { m_Faces->Show("dizzy"); m_Faces->Show("tongue"); });
}

}
