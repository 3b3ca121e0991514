#include "MenuHost.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/animation/Tween.h>
#include <game/host/HostManager.h>
#include <game/meta/dialogue/DialogueManager.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(MenuHost)

using Dialogue::DialogueManager;
using Radaz::Audio::AudioManager;
using Radaz::TouchInput::TouchManager;

namespace
{

constexpr float JoyTime = 1.5f, RiseTime = 0.2f; // seconds
constexpr float DuckTime = 0.1f;                 // until the one in front begins to be seen
constexpr float TimeToLeave = 0.3f;              // for the one in front
constexpr float PopupLeaves = 0.15f;             // with the one that looks over its edge
constexpr float DuckWay = 460;                    // units, until he is below the picture

}

void MenuHost::OnDestroy()
{
	m_Talk = {}; // nothing of the menu comes after it any more
	if (!DialogueManager::IsInstanceNull()) DialogueManager::Instance().HideImmediate();
}

void MenuHost::Talk(const Dialogue::DialogueSequence& sequence, const Callback<>& onHidden)
{
	DialogueManager& dialogue = DialogueManager::Instance();
	if (dialogue.IsShown()) dialogue.HideImmediate(); // what he says now is more important
	m_Talk = {&sequence, onHidden};
	m_HasTalked = true;
	if (m_IsInterrupted) return; // what somebody waits for is said as soon as nothing lies over the menu
	const bool comesForward = sequence.TextBoxType() == Dialogue::eTextBoxType::BIG;
	if (comesForward) ShowInFront(true);
	const auto onEnd = [this, comesForward]
	{
		if (comesForward) ShowInFront(false);
		if (!m_IsInterrupted) std::exchange(m_Talk, {}).onHidden();
	};
	dialogue.Show(sequence, {.OnShown = {this, [this] { SetIsTouchable(true); }}, .OnHidden = {this, onEnd}}, comesForward);
}

// He has a little stage of his own there, and comes up at his desk only once he has left it.
void MenuHost::ShowInFront(bool isInFront)
{
	m_Stage->ShowDais(!isInFront);
	if (!isInFront) Host::HostManager::Hide();
	SetThere(!isInFront, isInFront ? 0 : TimeToLeave);
}

void MenuHost::SetThere(bool isThere, float after)
{
	m_IsThere = isThere;
	RiseOrDuck(after);
}

bool MenuHost::IsOnHisWay() const { return Tweens::Any(&m_Host->Owner()); }

void MenuHost::SetIsTouchable(bool isTouchable)
{
	m_IsTouchable = isTouchable;
	UpdateTouches();
}

void MenuHost::UpdateTouches() { m_TouchesOff = m_IsTouchable || m_IsInterrupted ? Claim() : TouchManager::ClaimTouchesOff(); }

void MenuHost::Interrupt()
{
	m_IsInterrupted = true;
	UpdateTouches();
	DialogueManager::Instance().HideImmediate();
	Radaz::Audio::Voiceovers::VoiceoverManager::Instance().Stop(); // what he says without a bubble, too
	RiseOrDuck();
}

// There is only one of him: he may well look over the edge of what lies over the menu.
void MenuHost::RiseOrDuck(float after)
{
	SceneObject& host = m_Host->Owner();
	const bool isUp = m_IsThere && !m_IsInterrupted;
	Tweens::Kill(&host);
	Tween::MoveLocal(&host, Axis::Y, isUp ? m_Height : m_Height - DuckWay, isUp ? RiseTime : DuckTime).After(after).Ease(isUp ? Ease::OutBack : Ease::InQuad);
}

void MenuHost::Resume()
{
	m_IsInterrupted = false;
	UpdateTouches();
	RiseOrDuck(PopupLeaves);
	if (const HostTalk talk = std::exchange(m_Talk, {}); talk.onHidden) Talk(*talk.sequence, talk.onHidden);
}

void MenuHost::PlayCrowdCheer()
{
	AudioManager::Instance().PlaySFX("show/cheer");
	m_Crowd->Cheer(1);
}

void MenuHost::GetExcited()
{
	Tweens::Kill(m_Host);
	m_Host->SetTrigger("Excited");
	m_LightSticks->SetActive(true);
}

void MenuHost::OnSpin()
{
	AudioManager::Instance().PlaySFX("show/crowd_ooh");
	GetExcited();
}

void MenuHost::OnSpinEnded()
{
	PlayCrowdCheer();
	Tween::Delay(m_Host, JoyTime, {this, &MenuHost::CalmDown});
}

void MenuHost::CalmDown()
{
	m_Host->SetTrigger("AtTheDesk");
	m_LightSticks->SetActive(false);
}

void MenuHost::Celebrate(float gridTime)
{
	GetExcited();
	OnSpinEnded();
	m_Stage->BlastGrid(gridTime);
	m_Stage->OpenLights();
}

}
