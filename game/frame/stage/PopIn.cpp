/*
 * Grows its object from almost nothing when it is enabled, and shrinks it again before hiding it.
 * OnEnable alone starts the way in, so Return gets there by switching the object on.
 */
#include "PopIn.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark
{

REGISTER(PopIn)

namespace { constexpr float Gone = 0.001f; } // of its size; colliders can't be smaller than that

void PopIn::OnWake() { m_Scale = Owner().LocalScale(); }

void PopIn::OnEnable()
{
	m_Way.Kill();
	m_IsLeaving = false;
	Owner().SetLocalScale(m_Scale * glm::vec3(Gone, Gone, 1));
	m_Way = Tween::Scale(&Owner(), m_Scale, 0.35f).After(m_Delay).Ease(Ease::OutBack)
		.OnBegin(this, [this] { Radaz::Audio::AudioManager::Instance().PlaySFX(m_Sound); });
}

void PopIn::Return()
{
	// Off and on again runs OnEnable, which stops the shrinking and clears m_IsLeaving.
	if (m_IsLeaving) Owner().SetActive(false);
	Owner().SetActive(true);
}

void PopIn::ShowFor(float seconds)
{
	// A Leave still waiting from an earlier ShowFor would cut the new time short.
	Tweens::Kill(this);
	Return();
	Tween::Delay(this, seconds, {this, &PopIn::Leave});
}

void PopIn::Leave()
{
	if (!Owner().IsActive() || std::exchange(m_IsLeaving, true)) return; // a second call would hold it up
	m_Way.Kill();
	m_Way = Tween::Scale(&Owner(), m_Scale * glm::vec3(Gone, Gone, 1), 0.2f).Ease(Ease::InBack)
		.OnComplete(this, [this] { Owner().SetActive(false); });
}

}
