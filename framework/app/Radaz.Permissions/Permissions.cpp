#include "Permissions.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/EnumNames.h>
#include <engine/device/Plugins.h>
#include <engine/scripts/Script.h>

namespace Radaz::Permissions
{

REGISTER(Permissions)

namespace
{

constexpr const char* ClassName = "com.radaz.permissions.Permissions";

PerRun<bool> s_IsGranted{true};

// On a desktop nobody has to be asked. When a script takes the permissions away, the player allows what is asked for.
struct PermissionsOfTheDevice : Plugin
{
	PermissionsOfTheDevice()
	{
		Method("CheckPermission", [](auto&) { return *s_IsGranted; });
		Method("AreRequiredPermissionsGranted", [](auto&) { return *s_IsGranted; });
		Method("RequestPermission", [](const PluginArguments& arguments)
		{
			*s_IsGranted = true;
			Scenes::SendMessage(std::any_cast<std::string>(arguments.at(1)), std::any_cast<std::string>(arguments.at(2)));
		});
	}
};
const PluginClass<PermissionsOfTheDevice> s_Class(ClassName);

Routine Forbid(Script&, ScriptLine&)
{
	*s_IsGranted = false;
	co_return;
}
const ScriptCommand s_Forbid("forbid", "forbid: camera and microphone, until the app asks for them", &Forbid);

std::string SaveKeyOf(PermissionMediaType mediaType)
{
	constexpr const char* Names[] = {"Camera", "Mic", "Contacts", "Location", "Phone", "Sensors", "Sms", "Storage", "Photo"};
	return std::string(Names[int(mediaType)]) + Permissions::RadazStatusSaveKeySuffix;
}

class PermissionsService : public IPermissionsService
{
public:
	const Permission& Camera() const override { return m_Camera; }
	const Permission& Microphone() const override { return m_Microphone; }

	bool IsAllowed(const Permission& permission) const override
	{
		const auto mediaType = MediaTypeOf(permission);
		return mediaType && Permissions::GetDeviceStatus(*mediaType) == PermissionStatusType::Granted;
	}

	void Request(const Permission& permission) override
	{
		const auto mediaType = MediaTypeOf(permission);
		if (!mediaType || IsAllowed(permission)) return;
		Permissions::Instance().RequestPermission(*mediaType, *mediaType == PermissionMediaType::Camera ? m_CameraAnswered : m_MicrophoneAnswered);
	}

private:
	std::optional<PermissionMediaType> MediaTypeOf(const Permission& permission) const
	{
		if (permission == m_Camera) return PermissionMediaType::Camera;
		if (permission == m_Microphone) return PermissionMediaType::Mic;
		return {};
	}

	const Permission m_Camera{"Permission.Camera"}, m_Microphone{"Permission.Microphone"};
	const Callback<> m_CameraAnswered{[this] { Updated(m_Camera); }}, m_MicrophoneAnswered{[this] { Updated(m_Microphone); }}; // each is kept once
};

}

PermissionStatusType Permissions::GetDeviceStatus(PermissionMediaType mediaType)
{
	return Plugins::CallStatic<bool>(ClassName, "CheckPermission", {int(mediaType)}) ? PermissionStatusType::Granted : PermissionStatusType::Unknown;
}

PermissionStatusType Permissions::GetRadazStatus(PermissionMediaType mediaType)
{
	return PermissionStatusType(Saving::SaveManager::Instance().Load(SaveKeyOf(mediaType), int(PermissionStatusType::Unknown)));
}

void Permissions::SetRadazStatus(PermissionMediaType mediaType, PermissionStatusType statusType)
{
	Saving::SaveManager::Instance().Save(SaveKeyOf(mediaType), int(statusType));
}

bool Permissions::AreRequiredPermissionsGranted() { return Plugins::CallStatic<bool>(ClassName, "AreRequiredPermissionsGranted"); }

void Permissions::RequestPermission(PermissionMediaType mediaType, const std::string& callbackObjectName, const std::string& callbackFunctionName)
{
	Plugins::CallStaticAny(ClassName, "RequestPermission", {int(mediaType), callbackObjectName, callbackFunctionName});
}

void Permissions::RequestPermission(PermissionMediaType mediaType, const Callback<>& permissionCallback)
{
	m_PermissionCallback.Remove(permissionCallback);
	m_PermissionCallback.Add(permissionCallback);
	RequestPermission(mediaType, Owner().Name(), "TriggerPermissionCallback");
}

class PermissionsInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		Core::CoreServices::Set<IPermissionsService>(std::make_shared<PermissionsService>());
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return Core::CoreServices::Get<IPermissionsService>(); }

	FIELDS()
};
REGISTER(PermissionsInitializer)

}
