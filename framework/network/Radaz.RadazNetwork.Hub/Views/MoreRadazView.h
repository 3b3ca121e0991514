#pragma once
#include "../Services/CachedAd.h"
#include "../UIIcon.h"
#include <Radaz.Downloads/Requests/ContentProvider.h>

namespace Radaz::RadazNetwork::Hub
{

// A part of the popup. It is made while that is hidden and fetches what it needs; when the popup is about to be seen it shows it.
class MoreRadazView : public Component
{
public:
	Event<const UIIcon::SharedMetadata&> ButtonTapped; // leads to the store
	Event<> OnCachedAdSuccess, OnCachedAdFailed;

	virtual void CacheAd(const Services::SharedAd& cachedAd) = 0;
	virtual void CreateLayout() = 0;
	virtual int CloseButtonTimer() const { return 0; } // seconds before the popup can be closed
	virtual void OnCovered(bool /*isCovered*/) {} // by a gate or a dialog that lies over the popup
	virtual bool ShouldTurnOffRadazBranding() const { return false; }

protected:
	// Pictures that are on the device are unpacked on another thread. Whoever makes textures of them when this calls needn't wait,
	// and has them in the screen's memory before the popup is seen.
	void CallWhenUnpacked(Callback<> call);
	UIIcon::IconMetadata MetadataOf(const Configurations::RadazNetworkCreativesConfiguration::AppMetadata& app, int position) const; // with its icon, if that has come

	Services::SharedAd m_CachedAd;

	FIELDS()
};

}
