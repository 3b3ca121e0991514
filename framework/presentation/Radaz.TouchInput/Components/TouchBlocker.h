#pragma once
#include "BlockingComponent.h"

namespace Radaz::TouchInput::Components
{

// Put on an object with a collider, keeps fingers from all that they would touch through it.
class TouchBlocker : public Component
{
public:
	TouchPriority Priority = TouchPriority::Interface6;

protected:
	void OnStart() override
	{
		m_BlockingComponent = std::make_unique<BlockingComponent>(*this);
		m_BlockingComponent->RegisterTouchComponent(Priority);
	}
	void OnDestroy() override { m_BlockingComponent = nullptr; }

private:
	std::unique_ptr<Components::BlockingComponent> m_BlockingComponent;

	FIELDS(Priority)
};

}
