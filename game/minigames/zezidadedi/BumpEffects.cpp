#include "BumpEffects.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(BumpEffects)

using Impact = HapticFeedbackGenerator::eImpactHapticFeedbackType;

namespace
{

constexpr int Clinks = 5;           // sounds, the harder the higher
constexpr float HardestImpulse = 2;
constexpr float Shake = 0.05f;

}

void BumpEffects::Play(glm::vec3 place, float impulse)
{
	const float strength = std::min(impulse / HardestImpulse, 1.f);
	Radaz::Audio::AudioManager::Instance().PlaySFX(fmt::format("MarbleBump{}", 1 + int(strength * (Clinks - 1))));
	m_Burst->At(place);
	Tween::PunchMove(m_Camera, glm::vec3(Shake, Shake, 0) * strength, 0.25f, 4);
	HapticFeedbackGenerator::Instance().GenerateImpactHapticFeedback(impulse > 1 ? Impact::HEAVY : impulse > 0.5f ? Impact::MEDIUM : Impact::LIGHT);
}

}
