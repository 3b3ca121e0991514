#pragma once
#include <Radaz.Initialization.Settings/FrameworkSettings.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>

class RadazNetworkDistributionConfiguration;

namespace Radaz::RadazNetwork::CrossPromotion
{

class RadazNetworkCrossPromotionSettings : public Initialization::ModuleSettings
{
public:
	bool DisabledOnLowEnd = false;
	int UnSupportedMemory = 512; // megabytes; a device with no more is a low-end one

	FIELDS(DisabledOnLowEnd, UnSupportedMemory)
};

// Brings up the sibling apps and the ads, each as soon as what it stands on is there: the apps' pictures and names, where they can
// be had, the tray, the mediator of ads, and when that is ready the modules that show something. Without the internet all of it waits
// until there is some. A document that is missing ends the way there, and the app is one without ads.
class RadazNetworkCrossPromotionInitializer : public Initialization::ModuleInitializer<RadazNetworkCrossPromotionSettings>
{
public:
	bool IsEnabled() const override;

protected:
	void InitializeModule() override;
	bool IsModuleInitialized() const override { return m_IsStarted; }

private:
	using Creatives = Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;
	using Module = Initialization::ModuleInitializer<>;

	void LoadCreativesConfig(bool isReachable);
	void LoadDistributionConfig(Radaz::Configurations::DynamicConfiguration&);
	void OnDistributionConfigurationUpdated(RadazNetworkDistributionConfiguration&);
	void InitializeCrossPromoModules();

	Ref<Module> m_AdvertisementHelperInitializer, _crossPromoInitializer;
	std::vector<Ref<Module>> m_CrossPromoInitializers;
	Ref<Creatives> _creativesConfiguration;
	bool m_IsStarted = false;

	FIELDS(m_AdvertisementHelperInitializer, _crossPromoInitializer, m_CrossPromoInitializers)
};

}
