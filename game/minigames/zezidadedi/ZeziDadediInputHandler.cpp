/*
 * Turns the way a touch goes between two events into a push for the player's marble, so where it
 * began doesn't matter.
 */
#include "ZeziDadediInputHandler.h"
#include <game/frame/cameras/TouchPlace.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediInputHandler)

bool ZeziDadediInputHandler::OnTouchBegan(const TouchEvent& touch)
{
	m_LastTouchPosition = PlaceOf(touch);
	return true;
}

void ZeziDadediInputHandler::OnTouchMoved(const TouchEvent& touch)
{
	const glm::vec2 place = PlaceOf(touch);
	m_Player->OnFingerMove(place - std::exchange(m_LastTouchPosition, place));
}

}
