#include <Radaz.Core/CoreServices.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/ScriptableInitializer.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <engine/device/Window.h>

namespace Radaz::Initialization::Launch::Android
{

namespace
{

std::string TextOf(const char* key)
{
	const auto* localization = Core::CoreServices::Get<Localization::Services::ILocalizationService>();
	return localization ? localization->GetText(key, key) : key;
}

// Leaving the show sends the app away, as on a phone: it goes on where it was when the player comes back.
class QuitDialog : public Flow::Prompts::IConfirmationDialog
{
public:
	void Show() override
	{
		auto* platform = Core::CoreServices::Get<Platforms::IPlatformService>();
		if (!platform) return;
		const auto dialog = platform->CreateNativeDialog();
		dialog->SetIsLocalized(true);
		dialog->SetMessage("QUIT_CONFIRMATION_MESSAGE");
		dialog->AddButton({0, TextOf("CONFIRM_BUTTON_MSG"), [] { Window::Minimise(); }});
		dialog->AddButton({1, TextOf("CANCEL_BUTTON_MSG"), {}});
		dialog->Show();
	}
};

}

// The back key of the main menu asks before it leaves.
class LaunchAndroidAction : public ScriptableAction
{
public:
	void Invoke() override
	{
		if (!Flow::FlowManager::IsInstanceNull()) Flow::FlowManager::Instance().SetAppQuitConfirmationDialog(std::make_shared<QuitDialog>());
	}

	FIELDS()
};
REGISTER(LaunchAndroidAction)

}
