#pragma once
#include <engine/core/Event.h>

namespace Radaz::Platforms
{

// A button of the device itself, such as the back key.
class IButton
{
public:
	Event<> Pressed, Released;

	virtual ~IButton() = default;
	virtual bool IsEnabled() const = 0;
	virtual void SetEnabled(bool isEnabled) = 0;
	virtual void Press() = 0;
	virtual void Release() = 0;
};

}
