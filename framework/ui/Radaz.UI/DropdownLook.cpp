/*
 * Turns the arrow and unrolls the list whenever the dropdown opens or closes.
 */
#include "DropdownLook.h"
#include <engine/animation/Tween.h>

namespace Radaz::UI
{

REGISTER(DropdownLook)

void DropdownLook::OnOpened(bool isOpen)
{
	constexpr float Time = 0.2f;
	// Quick taps would otherwise leave two tweens pulling at one object.
	Tweens::Kill(m_Arrow);
	Tweens::Kill(m_List);
	Tween::Turn(m_Arrow, isOpen ? 180 : 0, Time).Ease(Ease::OutQuad).RealTime();
	m_List->SetLocalScale({1, 0.4f, 1});
	if (isOpen) Tween::Scale(m_List, 1, Time).Ease(Ease::OutQuad).RealTime();
}

}
