#pragma once
#include <engine/canvas/EventSystem.h>

namespace Radaz::UI
{

namespace Interfaces
{

// Something that brings input to canvases, and can be switched off for another one.
class IInputSystemController
{
public:
	virtual ~IInputSystemController() = default;
	virtual std::string Id() const = 0;
	virtual void DisableInputSystem() = 0;
	virtual void EnableInputSystem() = 0;
};

}

// Of all event systems one works: the last that was activated. When that goes, the one before it takes over again.
class InputSystemHandler
{
public:
	static std::string CurrentSystemId(); // empty: none
	static void RegisterDefaultSystem(Interfaces::IInputSystemController& system); // for when no other is left; the first one stays
	static void RegisterSystem(Interfaces::IInputSystemController& system, bool activeOnRegistered);
	static void DeregisterSystem(Interfaces::IInputSystemController& system);
	static void DeregisterSystem(const std::string& id);
	static void ActivateSystem(const std::string& id);
	static void DeactivateCurrentSystem();
	static void DisableCurrentSystemAndEnableDefault();
};

// Puts the event system on its object under the handler's rule, by the object's name.
class VUIEventSystemController : public Component, public Interfaces::IInputSystemController
{
public:
	std::string Id() const override { return m_Id; }
	void DisableInputSystem() override;
	void EnableInputSystem() override;

protected:
	void OnWake() override;
	void OnDestroy() override { InputSystemHandler::DeregisterSystem(*this); }

private:
	Ref<Engine::EventSystem> EventSystem; // none was named: the one on its object
	bool _registerOnAwake = true, _activeOnRegistered = true;

	std::string m_Id; // as it was registered, should the object get another name

	FIELDS(EventSystem, _registerOnAwake, _activeOnRegistered)
};

}
