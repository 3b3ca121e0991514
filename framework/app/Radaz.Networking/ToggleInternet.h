#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

// Shows its object only while there is internet.
class ToggleInternet : public Component
{
public:
	void OnNetworkReachabilityChanged(bool isReachable) { Owner().SetActive(isReachable); }

protected:
	void OnWake() override;

	FIELDS()
};
