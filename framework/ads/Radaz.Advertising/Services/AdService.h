#pragma once
#include "AdStatusListener.h"
#include <Radaz.RadazNetwork/Telemetry/RewardAdsTelemetry.h>
#include <memory>

namespace Radaz::Advertising { class AdWrapper; }

namespace Radaz::Advertising::Services
{

// What a rewarded ad gives.
struct AdRewardInfo
{
	using RewardResult = RadazNetwork::Telemetry::RewardAdsTelemetry::RewardResult;

	float Amount = 0;
	std::string CurrencyType; // the name of an AdConfig::eCurrencyType
	std::string AdvertisementID;
};

// An ad service as the mediator knows it: its name, who does the work, and what is heard of it.
class AdService : public Object
{
public:
	AdService(std::string serviceName, std::shared_ptr<AdWrapper> advertisement) : m_Advertisement(std::move(advertisement)), m_Listener(std::move(serviceName)) {}

	const std::string& ServiceName() const { return m_Listener.ServiceName(); }
	AdWrapper& Advertisement() const { return *m_Advertisement; }
	AdStatusListener& Listener() { return m_Listener; }

private:
	std::shared_ptr<AdWrapper> m_Advertisement;
	AdStatusListener m_Listener;
};

}
