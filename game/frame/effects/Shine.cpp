/*
 * Runs a gleam in a cycle: the timer calls Shine, the end of its movement calls Rest, and Rest
 * starts the timer again.
 */
#include "Shine.h"
#include <engine/animation/Tween.h>

REGISTER(ShineUIButtonEffect)
REGISTER(ButtonShineAnimation)

void ButtonShineAnimation::OnWake()
{
	m_Renderer = &Need<Renderer>();
	m_Renderer->OwnMaterial()->SetAlpha(0);
	m_StartingPosition = Owner().LocalPosition();
	m_Timer.OnDone.Add(this, &ButtonShineAnimation::Shine);
	m_Timer.Start(m_Cooldown);
}

void ButtonShineAnimation::Shine()
{
	Material* material = m_Renderer->OwnMaterial();
	Tween::Alpha(material, 1, m_FadeTime).Ease(Ease::InOutQuad);
	// With 0.6 and 0.2, fading out starts after 0.4 s and ends with the movement. It never starts
	// before fading in is over.
	Tween::Alpha(material, 0, m_FadeTime).Ease(Ease::InOutQuad).After(std::max(m_AnimationTime - m_FadeTime, m_FadeTime));
	Tween::MoveLocal(&Owner(), m_EndPosition, m_AnimationTime).Ease(Ease::InOutQuad).OnComplete(this, &ButtonShineAnimation::Rest);
}

void ButtonShineAnimation::Rest()
{
	Owner().SetLocalPosition(m_StartingPosition);
	m_Timer.Start();
}
