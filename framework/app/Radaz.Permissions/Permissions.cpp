/*
 * Asks the device, through a plugin class, whether camera and microphone may be used, and answers
 * for that class itself on a desktop. A request made of PermissionsService goes to the Permissions
 * component, which hands the plugin its object's name and a method's name. The answer comes back
 * as a message to that method, runs the kept callbacks and so raises Updated. The message doesn't
 * tell what the player chose, so the status has to be asked again. The status that the app saves
 * is separate and doesn't enter into IsAllowed.
 */
#include "Permissions.h"
#include "PermissionsGuide.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Platforms.Dialogs/DialogBox.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/EnumNames.h>
#include <engine/device/Plugins.h>
#include <engine/scripts/Script.h>
#include <set>

namespace Radaz::Permissions
{

REGISTER(Permissions)

using Platforms::Dialogs::DialogBox;

namespace
{

constexpr const char* ClassName = "com.radaz.permissions.Permissions";

// Empty at first, so that everything is allowed; the script command fills it and the player's
// consent takes types out again.
PerRun<std::set<PermissionMediaType>> s_Forbidden;

// On a desktop nobody has to be asked, until a script takes the permissions away: then the player is, as by a phone.
struct PermissionsOfTheDevice : Plugin
{
	PermissionsOfTheDevice()
	{
		// The type travels as an int inside a std::any: a caller that passes the enum itself would
		// make the cast throw.
		Method("CheckPermission", [](const PluginArguments& arguments) { return !s_Forbidden->contains(PermissionMediaType(std::any_cast<int>(arguments.at(0)))); });
		Method("AreRequiredPermissionsGranted", [](auto&) { return s_Forbidden->empty(); });
		Method("RequestPermission", [](const PluginArguments& arguments)
		{
			const auto mediaType = PermissionMediaType(std::any_cast<int>(arguments.at(0)));
			// The names are copied, because the player may answer long after the arguments are
			// gone.
			const auto answer = [object = TextOf(arguments, 1), method = TextOf(arguments, 2)] { Scenes::SendMessage(object, method); };
			if (s_Forbidden->contains(mediaType)) Ask(mediaType, answer);
			else answer();
		});
	}

	static void Ask(PermissionMediaType mediaType, const std::function<void()>& answer)
	{
		using Localization::Services::ILocalizationService;
		// Two questions are enough, as Forbid puts only camera and microphone into the set.
		const char* question = mediaType == PermissionMediaType::Camera ? "PERMISSION_CAMERA_MSG" : "PERMISSION_MICROPHONE_MSG";
		const bool hasGuide = Scenes::FindOne<Flow::Prompts::PermissionsGuide>(); // which is dark itself, and has to be read
		DialogBox::Show({.message = ILocalizationService::TextOf(question, question), .buttons = {ILocalizationService::TextOf("CONFIRM_BUTTON_MSG", "OK"),
			ILocalizationService::TextOf("CANCEL_BUTTON_MSG", "No")}, .darkens = !hasGuide}, [mediaType, answer](int button)
		{
			if (button == 0) s_Forbidden->erase(mediaType);
			// Called after a refusal too, or whoever waits for the answer would wait for ever.
			// Only the first button lifts the ban, and it does so before the answer, which may ask
			// for the status.
			answer();
		});
	}
};
const PluginClass<PermissionsOfTheDevice> s_Class(ClassName);

Routine Forbid(Script&, ScriptLine&)
{
	*s_Forbidden = {PermissionMediaType::Camera, PermissionMediaType::Mic};
	co_return;
}
const ScriptCommand s_Forbid("forbid", "forbid: camera and microphone, until the player allows them", &Forbid);

std::string SaveKeyOf(PermissionMediaType mediaType)
{
	// Indexed by the enum's value, so the order must be that of PermissionMediaType. Camera gives
	// "Camera_RADAZ_PERMISSION_STATUS"; another name here would lose what has been saved under the
	// old one.
	constexpr const char* Names[] = {"Camera", "Mic", "Contacts", "Location", "Phone", "Sensors", "Sms", "Storage", "Photo"};
	return std::string(Names[int(mediaType)]) + Permissions::RadazStatusSaveKeySuffix;
}

// Translates permissions, which are told apart by their ID, into the device's media types. One it
// doesn't know counts as not allowed, and a request for it does nothing.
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
		// The same callback object is handed over each time, so that Permissions can recognise and
		// replace it.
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
	// They capture this service, so it has to live as long as Permissions may call them.
	const Callback<> m_CameraAnswered{[this] { Updated(m_Camera); }}, m_MicrophoneAnswered{[this] { Updated(m_Microphone); }}; // each is kept once
};

}

PermissionStatusType Permissions::GetDeviceStatus(PermissionMediaType mediaType)
{
	// The plugin only says yes or no. A no may mean refused or never asked, hence Unknown and not
	// Denied.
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

// While no box is shown, the place where one would stand is given, so a layout can be made before
// the question appears.
Rectangle Permissions::NativePopupBounds() { return DialogBox::Shown().value_or(DialogBox::Places()).box; }
Rectangle Permissions::NativeOkButtonBounds() { return DialogBox::Shown().value_or(DialogBox::Places()).firstButton; }

void Permissions::RequestPermission(PermissionMediaType mediaType, const std::string& callbackObjectName, const std::string& callbackFunctionName)
{
	Plugins::CallStaticAny(ClassName, "RequestPermission", {int(mediaType), callbackObjectName, callbackFunctionName});
}

void Permissions::RequestPermission(PermissionMediaType mediaType, const Callback<>& permissionCallback)
{
	// Taken out first, or a callback that asks twice would be called twice for one answer.
	// Callbacks of earlier requests stay: once camera and microphone have both been asked for, one
	// answer calls both.
	m_PermissionCallback.Remove(permissionCallback);
	m_PermissionCallback.Add(permissionCallback);
	// The answer finds its way by these names, so the method must keep its name and its entry in
	// METHODS.
	RequestPermission(mediaType, Owner().Name(), "TriggerPermissionCallback");
}

class PermissionsInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		// Has to come before OnSuccess, as IsModuleInitialized looks for this very service.
		Core::CoreServices::Set<IPermissionsService>(std::make_shared<PermissionsService>());
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return Core::CoreServices::Get<IPermissionsService>(); }

	FIELDS()
};
REGISTER(PermissionsInitializer)

}
