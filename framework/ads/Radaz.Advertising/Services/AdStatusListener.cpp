/*
 * Keeps the last status of one ad service and passes what comes in on to its listeners. Statuses
 * arrive through SendServiceStatus, from outside or from the listener's own timer when it runs
 * out, so a time-out takes the same path as a real answer. The static functions at the end repeat
 * one step over the services registered at the moment of the call.
 */
#include "AdStatusListener.h"
#include "../Helpers/AdvertisementHelper.h"
#include "../Utilities/AdUtils.h"

namespace Radaz::Advertising::Services
{

using Helpers::AdvertisementHelper;
using Utilities::AdUtils;

AdStatusListener::AdStatusListener(std::string serviceName) : m_ServiceName(std::move(serviceName))
{
	// Reads the status when the timer ends, so this one subscription serves whatever a later
	// StartAdvertisementTimer sets.
	m_Timer.Completed.Add(this, [this](Timing::ITimer&) { SendServiceStatus(m_StatusAtTimeOut); });
}

void AdStatusListener::SendServiceStatus(AdvertisementServiceStatus status)
{
	m_Status = status;
	if (status == AdvertisementServiceStatus::AdDisplayed)
	{
		const std::string location = AdvertisementHelper::LocationBeingShown();
		// Taken out first, so that a place stands in the list once: A, B, DEFAULT becomes B, A,
		// DEFAULT after an ad at B.
		std::erase(m_LocationsServed, location);
		m_LocationsServed.insert(m_LocationsServed.begin(), location);
		m_LastShownTime = AdUtils::GetUnixTimestamp();
		StopAdvertisementTimer();
	}
	// Comes last, so that listeners already find the new location and time.
	AdStatusReceived(*this);
}

void AdStatusListener::StartAdvertisementTimer(AdvertisementServiceStatus whenItEnds, float seconds)
{
	m_StatusAtTimeOut = whenItEnds;
	m_Timer.SetDuration(seconds);
	m_Timer.Start();
}

void AdvertisementStatusHandler::RegisterAdvertisementCallbacks(const Callback<AdStatusListener&>& callback)
{
	for (AdService* service : AdvertisementHelper::RegisteredServices()) service->Listener().AdStatusReceived.Add(callback);
}

void AdvertisementStatusHandler::UnRegisterAdvertisementCallbacks(const Callback<AdStatusListener&>& callback)
{
	for (AdService* service : AdvertisementHelper::RegisteredServices()) service->Listener().AdStatusReceived.Remove(callback);
}

void AdvertisementStatusHandler::StopAdvertisementTimerForAllServices()
{
	for (AdService* service : AdvertisementHelper::RegisteredServices()) service->Listener().StopAdvertisementTimer();
}

bool AdvertisementStatusHandler::DidShowAdAtLocation(const std::string& location, const std::vector<std::string>& servicesToCheck)
{
	const auto services = AdvertisementHelper::RegisteredServices();
	return std::any_of(services.begin(), services.end(), [&](AdService* service)
	{
		return (servicesToCheck.empty() || AdUtils::IsListed(servicesToCheck, service->ServiceName())) && AdUtils::IsListed(service->Listener().LocationsServed(), location);
	});
}

}
