#include "PinballGate.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballGate)

using GameEvents::BaseGameEvent;
using GameEvents::GameEventDispatcher;
using GameEvents::ScoreEvent;

namespace
{

constexpr float LampDistance = 0.62f;
constexpr float OpeningTime = 0.5f;
constexpr float RacingSpeed = 5, RacingTime = 1.2f; // of the bulbs

}

void PinballGate::OnEnable()
{
	GameEventDispatcher::AddEventHandler<ScoreEvent>({this, &PinballGate::OnTargetHit});
	GameEventDispatcher::AddEventHandler<BaseGameEvent>({this, &PinballGate::OnGameEvent});
}

void PinballGate::OnDisable()
{
	GameEventDispatcher::RemoveEventHandler<ScoreEvent>({this, &PinballGate::OnTargetHit});
	GameEventDispatcher::RemoveEventHandler<BaseGameEvent>({this, &PinballGate::OnGameEvent});
}

void PinballGate::OnGameEvent(const BaseGameEvent& gameEvent)
{
	if (gameEvent.Key != RATTLE_EVENT) return;
	m_Bulbs->speed = RacingSpeed;
	Tween::Delay(this, RacingTime, [this] { m_Bulbs->speed = 1; });
}

void PinballGate::Close(int targets)
{
	m_Targets = std::min(targets, int(m_Lamps.size()));
	m_Lit = 0;
	for (int i = 0; i < int(m_Lamps.size()); ++i)
	{
		SceneObject& lamp = m_Lamps[size_t(i)]->Owner();
		lamp.SetActive(i < m_Targets);
		lamp.SetLocalPosition({(float(i) - float(m_Targets - 1) / 2) * LampDistance, 0, 0});
		m_Lamps[size_t(i)]->SwitchSprite("gate-lamp");
	}
	m_Bar->SetActive(true);
	m_Light->SetActive(false);
	for (SceneObject* wing : {m_LeftWing.Get(), m_RightWing.Get()}) Tweens::Kill(wing);
	m_LeftWing->SetAngles({0, 0, 90});
	m_RightWing->SetAngles({0, 0, -90});
}

void PinballGate::OnTargetHit(const ScoreEvent&)
{
	if (IsOpen()) return;
	auto& lamp = *m_Lamps[size_t(m_Lit++)];
	lamp.SwitchSprite("gate-lamp-lit");
	Tweens::Kill(&lamp.Owner(), true);
	Tween::PunchScale(&lamp.Owner(), lamp.Owner().LocalScale() * 0.6f, 0.4f, 2);
	if (IsOpen()) Open();
}

void PinballGate::Open()
{
	Radaz::Audio::AudioManager::Instance().PlaySFX("pinball/pin_gate");
	m_Bar->SetActive(false);
	m_Light->SetActive(true);
	Tween::Turn(m_LeftWing, -14, OpeningTime).Ease(Ease::OutBounce);
	Tween::Turn(m_RightWing, 14, OpeningTime).Ease(Ease::OutBounce);
	for (const auto& lamp : m_Lamps) lamp->Owner().SetActive(false);
}

}
