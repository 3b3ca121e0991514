#pragma once
#include <Radaz.Patterns/Singleton/SingletonComponent.h>

namespace Radaz::RadazNetwork::Utilities
{

// Tells those who are no components that the app has gone to the background, or is back.
class PauseEventHelper : public Patterns::Singleton::SingletonComponent<PauseEventHelper>
{
public:
	static Event<bool>& OnApplicationPaused();

protected:
	void OnAppPause(bool isPaused) override { OnApplicationPaused()(isPaused); }

	FIELDS()
};

}
