/*
 * Turns a finger on a pad into presses of a left and a right button. The GUI camera turns the
 * touch into a place in the world, the collider turns that into a direction, and a change of
 * direction presses one button, cancels the other and tells the observers.
 */
#include "UIDirectionalButton.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/physics3d/Colliders3D.h>

namespace Radaz::UI::Components
{

REGISTER(UIDirectionalButton)

void UIDirectionalButton::OnStart()
{
	m_Touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, SwallowsTouches);
	m_Touch->GetTouchHandler().HandleMultipleTouch = UseMultiTouches;
	m_Touch->RegisterTouchComponent(TouchPriority);
}

void UIDirectionalButton::OnDestroy()
{
	BaseTouchable::OnDestroy();
	if (m_Touch) m_Touch->UnregisterTouchComponent();
}

bool UIDirectionalButton::OnTouchBegan(const TouchInput::TouchEvent& touch)
{
	OnTouchMoved(touch);
	return true;
}

void UIDirectionalButton::OnTouchMoved(const TouchInput::TouchEvent& touch)
{
	UpdateDirection(Cameras::CameraManager::Instance().GUICamera()->ScreenToWorld({touch.Position, 0}));
}

void UIDirectionalButton::UpdateDirection(glm::vec3 place)
{
	const Bounds bounds = Need<Collider3D>().Bounds();
	// The finger's depth is replaced by the collider's, so that just x and y count.
	const bool isOnPad = bounds.Contains({place.x, place.y, bounds.Centre().z});
	SetCurrentDirection(!isOnPad ? UIButtonDirection::None : place.x < bounds.Centre().x ? UIButtonDirection::Left : UIButtonDirection::Right);
}

void UIDirectionalButton::SetCurrentDirection(UIButtonDirection direction)
{
	// A moving finger asks for the same direction again and again; without this its button would
	// be pressed anew each time.
	if (direction == m_Direction) return;
	m_Direction = direction;
	for (const auto& [button, side] : {std::pair(ButtonLeft, UIButtonDirection::Left), {ButtonRight, UIButtonDirection::Right}})
	{
		if (!button) continue;
		if (direction == side) button->OnButtonDown();
		else button->OnButtonCancel();
	}
	NotifyObservers(direction);
}

}
