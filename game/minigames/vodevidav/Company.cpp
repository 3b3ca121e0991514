/*
 * Lets the onlookers respond to the table: chalk puffs at a shot, a merge or burst makes them
 * glad, and an exploding bomb makes them duck. The mood's end is a delay owned by this component,
 * while the movement belongs to m_Row, so the two can be cancelled apart. Once the lamp is out,
 * merge events are ignored until Reset.
 */
#include "Company.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(Company)

using GameEvents::GameEventDispatcher;
using Radaz::Audio::AudioManager;

namespace
{

constexpr float GladTime = 0.8f, FrightTime = 1.2f;
constexpr float DuckDepth = 44, DuckTime = 0.12f, PeepTime = 0.5f;
constexpr float NightDepth = 34, DozeTime = 1.2f;

}

void Company::OnWake()
{
	m_Game->Cue().BallFired.Add(this, &Company::OnBallFired);
	GameEventDispatcher::AddEventHandler<MergeBallEvent>({this, &Company::HandleEvent});
	m_Guests->Watch(*m_Watched);
}

void Company::Reset()
{
	m_IsNight = false;
	Tweens::Kill(this);
	m_Guests->Rest();
	Tweens::Kill(m_Row);
	m_Row->SetLocalPosition(glm::vec3(0));
	m_Night->Sample("LightsOut", 0);
	m_Night->Stop();
}

void Company::OnBallFired(VodevIdavBall& ball)
{
	m_ChalkPuff->SetColor(ToneOf(ball.BallColor()).color);
	m_Chalk->Play();
	AudioManager::Instance().PlaySFX("vodevidav/sneeze");
}

void Company::HandleEvent(const MergeBallEvent& event)
{
	if (m_IsNight) return;
	if (event.Key == ON_BALL_MERGE_EVENT_KEY || event.IsExploding) React("glad", GladTime);
	else if (event.IsBomb) Duck();
}

void Company::Duck()
{
	React("startled", FrightTime);
	Tweens::Kill(m_Row);
	// Down in 0.12 s, held for 1.2 s, up in 0.5 s. The fright ends at 1.2 s, so they are at rest
	// again just before they rise at 1.32 s.
	Sequence(m_Row).Append(Tween::MoveLocal(m_Row, Axis::Y, -DuckDepth, DuckTime)).Interval(FrightTime).Append(Tween::MoveLocal(m_Row, Axis::Y, 0, PeepTime).Ease(Ease::InOutQuad));
}

void Company::React(std::string_view mood, float seconds)
{
	// A delay left from an earlier mood would call Rest in the middle of this one.
	Tweens::Kill(this);
	m_Guests->Rest();
	m_Guests->Show(mood);
	Tween::Delay(this, seconds, {this, [this] { m_Guests->Rest(); }});
}

void Company::OnFrame()
{
	const VodevIdavBall* fastest = nullptr;
	// With no ball in play, m_Watched stays where it last was.
	for (const auto& ball : m_Game->Balls()) if (ball->IsInteractable() && (!fastest || ball->VelocityMagnitude() > fastest->VelocityMagnitude())) fastest = ball;
	if (fastest) m_Watched->SetPosition(fastest->Owner().Position());
}

void Company::PutOutLamp()
{
	m_IsNight = true;
	Tweens::Kill(this);
	m_Guests->Rest();
	Tweens::Kill(m_Row);
	Tween::MoveLocal(m_Row, Axis::Y, -NightDepth, DozeTime);
	m_Night->Play();
	AudioManager::Instance().PlaySFX("vodevidav/time");
}

}
