/*
 * Turns the impulse of a bump into vibration, squeezed marbles, faces and sounds; a light touch
 * leaves early and has no camera shake.
 */
#include "BumpEffects.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(BumpEffects)

namespace
{

constexpr int Clinks = 5;           // sounds, the harder the higher
constexpr float HardestImpulse = 2;
constexpr float Shake = 0.05f;
constexpr float FaceTime = 0.3f;

}

void BumpEffects::Play(glm::vec3 place, glm::vec3 way, float impulse, ZeziDadediMarbleVisual& rival)
{
	// The limits belong to the weaker side: exactly 1 is medium, exactly 0.5 light.
	const Impact impact = impulse > 1 ? Impact::HEAVY : impulse > 0.5f ? Impact::MEDIUM : Impact::LIGHT;
	Vibrate(impact);
	m_Hero->Squeeze(way);
	rival.Squeeze(way);
	auto& audio = Radaz::Audio::AudioManager::Instance();
	if (impact == Impact::LIGHT)
	{
		audio.PlaySFX("zezidadedi/marble_tik");
		m_Hero->Face().Show("win", FaceTime); // winks
		return m_Tik->At(place);
	}
	const float strength = std::min(impulse / HardestImpulse, 1.f);
	// An impulse of 1.2 has strength 0.6 and plays MarbleBump3; from 2 on it is MarbleBump5.
	audio.PlaySFX(fmt::format("MarbleBump{}", 1 + int(strength * (Clinks - 1))));
	m_Burst->At(place);
	m_Hero->Face().Show("push", FaceTime);
	rival.Face().Show("startled", FaceTime);
	Tween::PunchMove(m_Camera, glm::vec3(Shake, Shake, 0) * strength, 0.25f, 4);
	if (impact == Impact::HEAVY) audio.PlaySFX("zezidadedi/marble_crash");
}

}
