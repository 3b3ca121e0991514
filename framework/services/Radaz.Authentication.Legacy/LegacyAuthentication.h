#pragma once
#include <Radaz.Initialization.Settings/FrameworkSettings.h>
#include <engine/core/Event.h>

namespace Radaz::Authentication::Legacy
{

// Where the maker's internal network has its status file, and the key of that server: "sha256//...". Without both nobody asks.
class LegacyAuthenticationSettings : public Radaz::Initialization::ModuleSettings
{
public:
	const std::string& StatusAddress() const { return _statusAddress; }
	const std::string& PinnedKey() const { return _pinnedKey; }
	static const LegacyAuthenticationSettings* Find();

private:
	std::string _statusAddress, _pinnedKey;

	FIELDS(_statusAddress, _pinnedKey)
};

namespace Services
{

class IAuthenticationService
{
public:
	Event<IAuthenticationService&> Updated; // the status has changed

	virtual ~IAuthenticationService() = default;
	virtual bool IsAuthenticated() const = 0;
	virtual void Refresh() = 0;
};

class AuthenticationService : public Object, public IAuthenticationService
{
public:
	AuthenticationService();
	bool IsAuthenticated() const override;
	void Refresh() override;

private:
	void OnStatusUpdated();

	bool m_IsInternalDevice;
};

}

}
