#include "Gulp.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Pinball
{

REGISTER(Gulp)

namespace { constexpr float ChewTime = 1.6f; }

void Gulp::Swallow()
{
	Radaz::Audio::AudioManager::Instance().PlaySFX("pinball/pin_gulp");
	m_Shut->SetActive(true);
	Tweens::Kill(&Owner(), true);
	Tween::PunchScale(&Owner(), Owner().LocalScale() * glm::vec3(0.14f, -0.16f, 0), ChewTime, 5);
	Tween::Delay(this, ChewTime, {this, [this] { m_Shut->SetActive(false); }});
}

}
