#pragma once
#include <engine/core/Class.h>
#include <engine/core/Event.h>
#include <engine/core/Resources.h>

namespace Radaz::Initialization
{

// A step of the app's start-up, as a data asset. It tells whether it succeeded, at once or later.
class ScriptableInitializer : public DataAsset
{
public:
	Event<ScriptableInitializer&> Failed, Succeeded;

	virtual bool IsInitialized() const { return _isInitialized; }
	bool HaltOnFailure() const { return _haltOnFailure; } // whether start-up ends when this one fails

	virtual void Initialize() = 0;

protected:
	void OnWake() override { Forget(); }
	void OnEnable() override { Forget(); }
	void OnDisable() override { Forget(); }
	virtual void OnFailure();
	virtual void OnSuccess();

private:
	void Forget(); // the state and all listeners

	bool _haltOnFailure = false;
	bool _isInitialized = false;

	FIELDS(_haltOnFailure)
};

class IInvocable
{
public:
	virtual ~IInvocable() = default;
	virtual void Invoke() = 0;
};

// What runs once start-up has succeeded.
class ScriptableAction : public DataAsset, public IInvocable
{
};

// The game's own step, after all modules: the asset "Initialization/GameInitializer".
class GameInitializer : public ScriptableInitializer
{
public:
	void Initialize() override;

protected:
	virtual void InitializeGame() = 0; // throws when something fails
};

}
