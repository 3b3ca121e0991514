/*
 * Sets fans, audience and host to a mood for a while, then returns them to rest. Cheer and Duck
 * both go through React, whose delayed Rest ends the mood.
 */
#include "Studio.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(Studio)

namespace
{

constexpr float JoyTime = 1.3f, FrightTime = 1.1f; // seconds
constexpr float DuckTime = 0.12f, PeepTime = 0.4f;
constexpr glm::vec3 Ducked{1.08f, 0.5f, 1};

}

void Studio::Cheer(float strength)
{
	m_Rows->Cheer(strength);
	React("glad", "Excited", JoyTime);
}

void Studio::Duck()
{
	React("startled", "Surprised", FrightTime);
	Tweens::Kill(m_HostPlace);
	// Down in 0.12 seconds, 0.7 below, then 0.4 to come up.
	Sequence(m_HostPlace).Append(Tween::Scale(m_HostPlace, Ducked, DuckTime)).Interval(FrightTime - PeepTime).Append(Tween::Scale(m_HostPlace, 1, PeepTime).Ease(Ease::OutBack));
}

void Studio::React(const char* mood, const char* hostClip, float seconds)
{
	m_Fans->Rest();
	m_Fans->Show(mood);
	m_Host->SetTrigger(hostClip);
	// An earlier reaction's pending Rest would cut this one short.
	Tweens::Kill(this);
	Tween::Delay(this, seconds, [this] { Rest(); });
}

void Studio::Rest()
{
	m_Fans->Rest();
	m_Host->SetTrigger("Neutral");
}

}
