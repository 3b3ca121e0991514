#pragma once
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <engine/core/Class.h>
#include <engine/core/Geometry.h>
#include <string>

namespace Radaz::Permissions
{

enum class PermissionMediaType { Camera, Mic, Contacts, Location, Phone, Sensors, Sms, Storage, Photo };
enum class PermissionStatusType { Unrestricted = -1, Unknown, Granted, Denied, Restricted };

struct Permission
{
	std::string ID;
	bool operator==(const Permission&) const = default;
};

// What the player lets the app use of the device. The device's own status is asked anew each time; the app remembers one of
// its own beside it.
class Permissions : public Patterns::Singleton::SingletonComponent<Permissions>
{
public:
	static constexpr const char* RadazStatusSaveKeySuffix = "_RADAZ_PERMISSION_STATUS";

	static PermissionStatusType GetDeviceStatus(PermissionMediaType mediaType); // granted, or unknown
	static PermissionStatusType GetRadazStatus(PermissionMediaType mediaType);
	static void SetRadazStatus(PermissionMediaType mediaType, PermissionStatusType statusType);
	static bool AreRequiredPermissionsGranted();
	static Rectangle NativePopupBounds();    // what the device's own question covers while it is there, in units of the GUI camera
	static Rectangle NativeOkButtonBounds(); // and its button that allows it

	// The answer calls a method of an object, or a callback that is kept for later answers too.
	static void RequestPermission(PermissionMediaType mediaType, const std::string& callbackObjectName, const std::string& callbackFunctionName);
	void RequestPermission(PermissionMediaType mediaType, const Callback<>& permissionCallback);
	void TriggerPermissionCallback() { m_PermissionCallback(); }

private:
	Event<> m_PermissionCallback;

	FIELDS()
	METHODS(TriggerPermissionCallback)
};

class IPermissionsService
{
public:
	Event<const Permission&> Updated; // the player has answered

	virtual ~IPermissionsService() = default;
	virtual const Permission& Camera() const = 0;
	virtual const Permission& Microphone() const = 0;
	virtual bool IsAllowed(const Permission& permission) const = 0;
	virtual void Request(const Permission& permission) = 0; // one that has been granted already raises nothing
};

}
