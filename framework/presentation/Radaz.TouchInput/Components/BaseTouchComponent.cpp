/*
 * Joins an object to the TouchManager through a handler whose delegate is this component. The
 * priority is set before the handler is added.
 */
#include "BaseTouchComponent.h"
#include "../TouchManager.h"

namespace Radaz::TouchInput::Components
{

BaseTouchComponent::BaseTouchComponent(Component& owner, bool swallowsTouches) : _owner(&owner.Owner())
{
	m_TouchHandler.Delegate = this;
	m_TouchHandler.SwallowsTouches = swallowsTouches;
}

void BaseTouchComponent::RegisterTouchComponent(TouchPriority priority)
{
	m_TouchHandler.SetPriority(priority);
	TouchManager::Instance().AddTouchHandler(m_TouchHandler);
}

void BaseTouchComponent::UnregisterTouchComponent()
{
	// The destructor comes here too, when the manager may already be gone.
	if (!TouchManager::IsInstanceNull()) TouchManager::Instance().RemoveTouchHandler(m_TouchHandler);
}

}
