/*
 * Carries the app-wide pause to the static events, the flag shared by the state machines and the
 * registered components. Pausing raises its event first, then sets the flags and tells the
 * components; resuming tells the components first, while the app still counts as paused, and
 * raises its event last. Claims go through the same two methods.
 */
#include "PauseManager.h"
#include <Radaz.Patterns/States/Context.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <stdexcept>

namespace Radaz::Pausing
{

using Patterns::States::Context;

PausableComponent::PausableComponent(IPausable* owner, std::string identifier) : PausableObj(owner), Identifier(std::move(identifier))
{
	if (!PausableObj) throw std::invalid_argument("The owner must be an object that implements IPausable to use a PausableComponent.");
	PauseManager::Instance().RegisterListener(this);
}

void PausableComponent::PauseBegin()
{
	if (PausableObj) PausableObj->OnPause();
	// Changed after the owner is told: within OnPause IsPaused still reads false, and within
	// OnResume still true.
	m_IsPaused = true;
}

void PausableComponent::PauseEnd()
{
	if (PausableObj) PausableObj->OnResume();
	m_IsPaused = false;
}

void PausableComponent::Unregister()
{
	// Asks first, since Instance() would make a manager just to take a listener out of it.
	if (!PauseManager::IsInstanceNull()) PauseManager::Instance().UnregisterListener(this);
	PausableObj = nullptr;
}

Event<>& PauseManager::Paused()
{
	static PerRun<Event<>> s_Paused;
	return *s_Paused;
}

Event<>& PauseManager::Resumed()
{
	static PerRun<Event<>> s_Resumed;
	return *s_Resumed;
}

Claim PauseManager::ClaimPause()
{
	// Reading the state makes no manager; setting it makes one if there is none.
	static PerRun<Claims<bool>> s_Claims{{&PauseManager::IsAnyPaused, +[](bool isPaused) { isPaused ? Instance().Pause() : Instance().Resume(); }}};
	return s_Claims->Add(true);
}

// A listener's error must not leave the app half paused, or paused for ever.
void PauseManager::Pause()
{
	if (m_IsPaused) return;
	Log::Guard(nullptr, [] { Paused()(); });
	m_IsPaused = true;
	Context::SetIsPaused(true);
	TellListeners(&PausableComponent::PauseBegin);
}

void PauseManager::Resume()
{
	if (!m_IsPaused) return;
	TellListeners(&PausableComponent::PauseEnd);
	m_IsPaused = false;
	Context::SetIsPaused(false);
	Log::Guard(nullptr, [] { Resumed()(); });
}

void PauseManager::TellListeners(void (PausableComponent::*what)())
{
	std::erase(m_Listeners, nullptr);
	// Goes through a copy, because a listener may register or unregister others while it is told.
	// One that unregisters meanwhile is still reached, but has no owner left to tell.
	for (const auto& listener : std::vector(m_Listeners)) if (listener) Log::Guard(listener, [&] { (listener.Get()->*what)(); });
}

void PauseManager::UnregisterListener(PausableComponent* pausable)
{
	const auto found = std::find(m_Listeners.begin(), m_Listeners.end(), pausable);
	if (found != m_Listeners.end()) m_Listeners.erase(found);
}

void PauseManager::Clear()
{
	// Comes before the list is emptied, so that the listeners still hear the pause end.
	Resume();
	m_Listeners.clear();
	Singleton::Clear();
}

void PausableBehaviour::OnEnable()
{
	PauseManager::Paused().Add(this, &PausableBehaviour::OnPaused);
	PauseManager::Resumed().Add(this, &PausableBehaviour::OnResumed);
}

void PausableBehaviour::OnDisable()
{
	PauseManager::Paused().Remove(this, &PausableBehaviour::OnPaused);
	PauseManager::Resumed().Remove(this, &PausableBehaviour::OnResumed);
}

Routine WaitIfPaused(bool waitForEndOfFrame)
{
	while (PauseManager::IsAnyPaused()) co_await (waitForEndOfFrame ? EndOfFrame() : NextFrame());
}

}
