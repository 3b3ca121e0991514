#pragma once
#include <Radaz.Patterns/Observer/Observer.h>

namespace Radaz::Flow
{

// Sends what was saved to the cloud whenever another view has come up.
class CloudSyncListener : public Patterns::Observer::Observer
{
public:
	bool AllowPushCloudValues = true;

	void OnNotify(Patterns::Observer::ISubject& subject, const std::any& args) override;

protected:
	void OnStart() override;
};

}
