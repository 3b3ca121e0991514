/*
 * Registers with the FlowManager and pushes the saved values when a notification carries shared
 * parameters with FROM among them. Deliver puts FROM into what it tells observers; other
 * notifications are passed over.
 */
#include "CloudSyncListener.h"
#include "FlowManager.h"
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::Flow
{

void CloudSyncListener::OnStart()
{
	Observer::OnStart();
	if (!FlowManager::IsInstanceNull()) FlowManager::Instance().RegisterObserver(*this);
}

void CloudSyncListener::OnNotify(Patterns::Observer::ISubject& subject, const std::any& args)
{
	const auto* parameters = std::any_cast<SharedParameters>(&args);
	const bool isChangeOfView = dynamic_cast<FlowManager*>(&subject) && parameters && (*parameters)->Has(ActionNode::FromParam);
	if (isChangeOfView && AllowPushCloudValues) Saving::SaveManager::Instance().PushCloudValues();
}

}
