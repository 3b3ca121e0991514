/*
 * Runs a sneeze in three timed steps: Tickle surprises everyone, Blow follows after 0.55 seconds,
 * and CalmDown 0.7 seconds later. The friend's surprise lasts through all of them and keeps a
 * second Tickle out.
 */
#include "Sneeze.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::Tangram
{

REGISTER(Sneeze)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float BeginsInSound = 0.45f; // seconds: first it takes a breath
constexpr float CalmsDownAfter = 0.7f;
constexpr glm::vec3 Mouth{0, -45, 0};  // in the face

}

void Sneeze::Tickle(glm::vec2 at)
{
	Friend& who = m_Puzzle->WhoWakesUp();
	if (who.IsSurprised()) return; // it sneezes soon
	m_Everybody->Show("huh");
	who.LookSurprised();
	AudioManager::Instance().PlaySFX(m_HuhSfx);
	// The sound starts after 0.1 seconds, so that its breath is over just when Blow comes.
	AudioManager::Instance().PlaySFX(m_SneezeSfx, ComesAfter - BeginsInSound);
	Tween::Delay(this, ComesAfter, [this, at] { Blow(at); });
}

void Sneeze::Blow(glm::vec2 at)
{
	Friend& who = m_Puzzle->WhoWakesUp();
	who.Sneeze();
	m_Everybody->Show("covered");
	AudioManager::Instance().PlaySFX(m_UmbrellaSfx);
	const glm::vec2 mouth(who.Owner().ToWorld(Mouth)), way = at - mouth;
	// Turns the burst so that its x axis points from the mouth to the piece.
	Owner().SetAngles({0, 0, glm::degrees(std::atan2(way.y, way.x))});
	Need<Burst>().At({mouth, Owner().Position().z});
	OnBlow(mouth);
	Tween::Delay(this, CalmsDownAfter, {this, &Sneeze::CalmDown});
}

void Sneeze::CalmDown()
{
	// The timers of Tickle and Blow hang on this component, so a call in the middle also cancels
	// what was to follow.
	Tweens::Kill(this);
	m_Everybody->Show("awake");
	m_Puzzle->WhoWakesUp().CalmDown();
}

}
