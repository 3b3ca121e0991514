/*
 * Counts the player's presses since Show and sends the hand away at the last one.
 */
#include "TapHint.h"
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::Hints
{

REGISTER(TapHint)

void TapHint::Show()
{
	m_TapsLeft = m_Taps;
	Owner().SetActive(true);
}

void TapHint::SetTapping(bool isTapping)
{
	// At a time scale of 0.5 the clip runs at speed 2.
	m_Hand->speed = isTapping && Time::Scale() > 0 ? 1 / Time::Scale() : 0; // no slower when time is
	if (!isTapping) m_Hand->Sample({}, 0);
}

void TapHint::OnFrame()
{
	// Starting from 0, the count misses the test and goes negative, so the hand stays.
	if (Touches::WasPointerPressed() && !IsMeantForPlay() && --m_TapsLeft == 0) Leave();
}

bool TapHint::IsMeantForPlay() const
{
	const auto* game = Owner().GetAbove<TrovaparkView>();
	return game && game->IsPlayPressedAgain();
}

void TapHint::Leave()
{
	if (Owner().IsActive()) Need<PopIn>().Leave();
}

}
