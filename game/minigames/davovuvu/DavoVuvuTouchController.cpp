#include "DavoVuvuTouchController.h"
#include <game/frame/cameras/TouchPlace.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuTouchController)

void DavoVuvuTouchController::Initialize(Callback<glm::ivec2> startMove)
{
	m_StartMove = std::move(startMove);
	BeginTouching();
}

bool DavoVuvuTouchController::OnTouchBegan(const TouchEvent& touch)
{
	m_LastTouchPosition = m_TouchPosition = PlaceOf(touch);
	return true;
}

void DavoVuvuTouchController::OnTouchMoved(const TouchEvent& touch)
{
	m_TouchPosition = PlaceOf(touch);
	const glm::vec2 way = m_TouchPosition - m_LastTouchPosition;
	const bool isUpright = std::abs(way.y) >= std::abs(way.x); // a quick finger is hardly ever straight
	if (std::abs(isUpright ? way.y : way.x) <= SWIPE_DISTANCE) return;
	m_StartMove(isUpright ? glm::ivec2(0, way.y > 0 ? 1 : -1) : glm::ivec2(way.x > 0 ? 1 : -1, 0));
}

}
