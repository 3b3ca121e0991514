#pragma once
#include <Radaz.Patterns/Singleton/Singleton.h>
#include <engine/core/Claims.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Event.h>

namespace Radaz::Pausing
{

class IPausable
{
public:
	virtual ~IPausable() = default;
	virtual void OnPause() = 0;
	virtual void OnResume() = 0;
};

// Tells its owner of pauses. Whoever makes one keeps it; the owner is an Engine::Object, and isn't told after its end.
class PausableComponent : public Object
{
public:
	explicit PausableComponent(IPausable* owner, std::string identifier = {});

	bool IsPaused() const { return m_IsPaused; }
	void PauseBegin();
	void PauseEnd();
	void Unregister();
	const std::string& GetIdentifier() const { return Identifier; }

protected:
	Ref<IPausable> PausableObj;
	std::string Identifier;

private:
	bool m_IsPaused = false;
};

// The app-wide pause, thrown by screens such as the debug menu; the app's going to the background doesn't touch it. It
// freezes state machines, tweens, animations and whatever else follows the events; delayed calls and time go on.
class PauseManager : public Patterns::Singleton::Singleton<PauseManager>
{
public:
	// Heard by those who listen before anybody has made the manager, too. Both handlers read IsPaused as false.
	static Event<>& Paused();
	static Event<>& Resumed();

	static bool IsAnyPaused() { return !IsInstanceNull() && Instance().IsPaused(); } // without making one

	bool IsPaused() const { return m_IsPaused; }
	void Pause();
	void Resume();
	static Claim ClaimPause(); // for a while: several may

	void RegisterListener(PausableComponent* pausable) { m_Listeners.push_back(pausable); }
	void UnregisterListener(PausableComponent* pausable);
	void ClearAll() { m_Listeners.clear(); }
	void Clear() override; // a paused app goes on: nobody else could resume it

private:
	void TellListeners(void (PausableComponent::*what)());

	std::vector<Ref<PausableComponent>> m_Listeners;
	bool m_IsPaused = false;
};

// A component that answers to pausing while it is enabled.
class PausableBehaviour : public Component
{
protected:
	void OnEnable() override;
	void OnDisable() override;
	virtual void OnPaused() = 0;
	virtual void OnResumed() = 0;
};

// For routines: `co_await WaitIfPaused()` goes on at once, or in the first frame in which the app isn't paused any more.
Routine WaitIfPaused(bool waitForEndOfFrame = false);

}
