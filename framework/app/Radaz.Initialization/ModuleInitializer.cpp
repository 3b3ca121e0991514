/*
 * Turns the outcome of a start-up step into its Succeeded or Failed event. A module's exceptions
 * end in Initialize as a log entry and OnFailure, while the game's step passes them on to its
 * caller after OnFailure.
 */
#include "ModuleInitializer.h"
#include <engine/core/Log.h>

namespace Radaz::Initialization
{

void ScriptableInitializer::OnSuccess()
{
	_isInitialized = true;
	StayLoaded(); // or it would be loaded anew, and start again
	Succeeded(*this);
}

void ScriptableInitializer::OnFailure()
{
	_isInitialized = false;
	Failed(*this);
}

void ScriptableInitializer::Forget()
{
	_isInitialized = false;
	Failed.Clear();
	Succeeded.Clear();
}

void GameInitializer::Initialize()
{
	try
	{
		InitializeGame();
		OnSuccess();
	}
	catch (...)
	{
		OnFailure();
		throw;
	}
}

void ModuleInitializer<>::Initialize()
{
	try
	{
		Attempt();
	}
	catch (const std::exception& error)
	{
		if (HaltOnFailure()) Log::Exception(error);
		else Log::Warning(error.what());
		OnFailure();
	}
}

void ModuleInitializer<>::Attempt()
{
	std::string missing;
	for (const ModuleInitializer* dependency : Dependencies)
		if (dependency && !dependency->IsInitialized()) missing += (missing.empty() ? "" : ", ") + SimpleName(typeid(*dependency));
	if (!missing.empty()) Fail("Uninitialized dependencies (" + missing + ").");
	if (IsInitialized())
	{
		// A module that is ready already must still answer, for its caller waits for the event.
		OnSuccess();
		return;
	}
	if (!IsEnabled()) Fail("Module is disabled.");
	try
	{
		InitializeModule();
	}
	catch (const std::exception& error)
	{
		// Thrown anew to put the class name before the reason, as in "SavingInitializer: disk
		// full".
		Fail(error.what());
	}
}

void ModuleInitializer<>::Fail(const std::string& reason) const
{
	throw std::runtime_error(SimpleName(typeid(*this)) + (reason.empty() ? "" : ": " + reason));
}

}
