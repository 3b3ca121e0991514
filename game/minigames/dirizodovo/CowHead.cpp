/*
 * Shows the next patty growing on the tongue while face, head and lamps play along.
 */
#include "CowHead.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(CowHead)

namespace
{

constexpr float FillingSize = 0.4f;
constexpr float LickTime = 0.6f;

}

void CowHead::TurnOn(ePattyType type, float seconds)
{
	m_Mouth->Show("moo");
	m_Fillings->Show(NameOf(type));
	SceneObject* filling = &m_Fillings->Owner();
	// A growth still under way would go on setting the scale against the new one.
	Tweens::Kill(filling);
	filling->SetLocalScale(0.05f);
	Tween::Scale(filling, FillingSize, seconds).Ease(Ease::OutQuad);
	Tween::PunchScale(m_Head, {0.06f, 0.1f, 0}, seconds, 2);
	m_Lamps->Play();
}

void CowHead::TurnOff()
{
	m_Mouth->Rest();
	m_Mouth->Show("lick", LickTime);
	m_Eyes->Show("glad", LickTime);
}

}
