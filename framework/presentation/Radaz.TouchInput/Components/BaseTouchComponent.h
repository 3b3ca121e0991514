#pragma once
#include "../TouchHandler.h"
#include "../TouchInterfaces.h"
#include <engine/core/Component.h>

namespace Radaz::TouchInput::Components
{

// What an object keeps to be touched. It makes one of the derived ones when it wakes, registers it, and is called in the
// words of TouchInterfaces.h. When it drops the component, touching ends.
//
//     m_Touch = std::make_unique<TouchableComponent>(*this, true);
//     m_Touch->RegisterTouchComponent(TouchPriority::Medium);
class BaseTouchComponent : public Object, public ITouchHandler
{
public:
	~BaseTouchComponent() override { UnregisterTouchComponent(); }

	SceneObject& Owner() const override { return *_owner; }
	TouchHandler& GetTouchHandler() { return m_TouchHandler; }
	const TouchHandler& GetTouchHandler() const { return m_TouchHandler; }

	void RegisterTouchComponent(TouchPriority priority = TouchPriority::Lowest);
	void UnregisterTouchComponent();

protected:
	explicit BaseTouchComponent(Component& owner, bool swallowsTouches = true);

private:
	Ref<SceneObject> _owner;
	TouchHandler m_TouchHandler;
};

}
