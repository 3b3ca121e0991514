/*
 * Keeps input systems by id, and a stack of ids whose last entry is the one switched on.
 * Activating disables the old top and pushes the new id; when the top goes, ReturnToLast looks for
 * the next one still registered and finally for the default. Controllers on scene objects sign in
 * when they wake and sign out when destroyed. The handler keeps plain pointers, so a controller
 * has to deregister before it dies.
 */
#include "InputSystemHandler.h"
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <fmt/format.h>
#include <map>

namespace Radaz::UI
{

REGISTER(VUIEventSystemController)

using Interfaces::IInputSystemController;

namespace
{

struct InputSystems
{
	std::map<std::string, IInputSystemController*> registered;
	std::string defaultId;          // empty: there is none
	std::vector<std::string> stack; // the last one works; those below wait

	IInputSystemController* Find(const std::string& id) const
	{
		const auto found = registered.find(id);
		return found == registered.end() ? nullptr : found->second;
	}

	// Compares addresses, so one controller can't be registered again under a second id.
	bool Knows(const IInputSystemController& system) const
	{
		return std::ranges::any_of(registered, [&](const auto& each) { return each.second == &system; });
	}

	// Null also when the last id has been deregistered, which ReturnToLast relies on.
	IInputSystemController* Top() const { return stack.empty() ? nullptr : Find(stack.back()); }

	void DisableTop() const
	{
		if (IInputSystemController* top = Top()) top->DisableInputSystem();
	}

	// The id has to be registered already, since Top() is used unchecked; disabling the former top
	// is up to the caller.
	void Push(const std::string& id)
	{
		stack.push_back(id);
		Top()->EnableInputSystem();
	}

	// Deregistering leaves ids behind in the stack, and they are dropped here. With a, b, c
	// stacked and b deregistered, the end of c drops c and b and enables a.
	void ReturnToLast() // that is still there, else to the default
	{
		while (!stack.empty() && !Top()) stack.pop_back();
		if (!stack.empty()) Top()->EnableInputSystem();
		else if (Find(defaultId)) Push(defaultId);
	}
};

PerRun<InputSystems> s_Systems;

}

std::string InputSystemHandler::CurrentSystemId() { return s_Systems->stack.empty() ? std::string() : s_Systems->stack.back(); }

void InputSystemHandler::RegisterDefaultSystem(IInputSystemController& system)
{
	// Does nothing if there is a default, or if the id or the controller is known. Otherwise the
	// default goes on top and works at once.
	if (!s_Systems->defaultId.empty() || s_Systems->Find(system.Id()) || s_Systems->Knows(system)) return;
	s_Systems->DisableTop();
	s_Systems->defaultId = system.Id();
	s_Systems->registered[system.Id()] = &system;
	s_Systems->Push(system.Id());
}

void InputSystemHandler::RegisterSystem(IInputSystemController& system, bool activeOnRegistered)
{
	const std::string id = system.Id();
	if (id.empty() || s_Systems->Find(id) || s_Systems->Knows(system))
	{
		Log::Error(fmt::format("Attempting to register the existing ID, {}, or the existing systemcontroller is already registered.", id), "InputSystemHandler");
		return;
	}
	s_Systems->registered[id] = &system;
	if (activeOnRegistered) ActivateSystem(id);
	else system.DisableInputSystem();
}

void InputSystemHandler::ActivateSystem(const std::string& id)
{
	// Activating the current system changes nothing, but one further down is pushed again: a, b
	// becomes a, b, a, and when the last a is deactivated b takes over.
	if (!s_Systems->Find(id) || CurrentSystemId() == id) return;
	s_Systems->DisableTop();
	s_Systems->Push(id);
}

void InputSystemHandler::DeregisterSystem(IInputSystemController& system)
{
	const std::string id = system.Id();
	// Also stops a controller that was never registered, as OnDestroy calls this in any case.
	if (s_Systems->Find(id) != &system) return; // another one of that name
	// Has to be asked before the id is erased and the stack changes.
	const bool isCurrent = CurrentSystemId() == id;
	if (isCurrent) system.DisableInputSystem();
	s_Systems->registered.erase(id);
	if (s_Systems->defaultId == id) s_Systems->defaultId.clear();
	if (isCurrent) s_Systems->ReturnToLast();
}

void InputSystemHandler::DeregisterSystem(const std::string& id)
{
	if (IInputSystemController* system = s_Systems->Find(id)) DeregisterSystem(*system);
}

void InputSystemHandler::DeactivateCurrentSystem()
{
	if (s_Systems->stack.empty()) return;
	s_Systems->DisableTop();
	s_Systems->stack.pop_back();
	// If the default was the only entry, it is pushed and enabled again at once.
	s_Systems->ReturnToLast();
}

void InputSystemHandler::DisableCurrentSystemAndEnableDefault()
{
	s_Systems->DisableTop();
	// Forgets all that were waiting; with no default, none works afterwards.
	s_Systems->stack.clear();
	s_Systems->ReturnToLast();
}

void VUIEventSystemController::OnWake()
{
	m_Id = Name();
	if (!EventSystem) EventSystem = Get<Engine::EventSystem>();
	if (_registerOnAwake) InputSystemHandler::RegisterSystem(*this, _activeOnRegistered);
}

void VUIEventSystemController::DisableInputSystem()
{
	if (EventSystem) EventSystem->SetEnabled(false);
}

void VUIEventSystemController::EnableInputSystem()
{
	if (EventSystem) EventSystem->SetEnabled(true);
}

}
