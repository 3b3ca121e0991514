#include "PauseManager.h"
#include <Radaz.Patterns/States/Context.h>
#include <engine/core/PerRun.h>
#include <stdexcept>

namespace Radaz::Pausing
{

using Patterns::States::Context;

PausableComponent::PausableComponent(IPausable* owner, std::string identifier) : PausableObj(owner), Identifier(std::move(identifier))
{
	if (!owner) throw std::invalid_argument("The owner must implement IPausable to use a PausableComponent.");
	PauseManager::Instance().RegisterListener(this);
}

void PausableComponent::PauseBegin()
{
	if (PausableObj) PausableObj->OnPause();
	m_IsPaused = true;
}

void PausableComponent::PauseEnd()
{
	if (PausableObj) PausableObj->OnResume();
	m_IsPaused = false;
}

void PausableComponent::Unregister()
{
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

void PauseManager::Pause()
{
	if (m_IsPaused) return;
	Paused()();
	m_IsPaused = true;
	Context::SetIsPaused(true);
	for (PausableComponent* listener : std::vector(m_Listeners)) listener->PauseBegin();
}

void PauseManager::Resume()
{
	if (!m_IsPaused) return;
	for (PausableComponent* listener : std::vector(m_Listeners)) listener->PauseEnd();
	m_IsPaused = false;
	Context::SetIsPaused(false);
	Resumed()();
}

void PauseManager::UnregisterListener(PausableComponent* pausable)
{
	const auto found = std::find(m_Listeners.begin(), m_Listeners.end(), pausable);
	if (found != m_Listeners.end()) m_Listeners.erase(found);
}

void PauseManager::Clear()
{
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

Wait WaitIfPaused() { return Until([] { return !PauseManager::IsAnyPaused(); }); }

}
