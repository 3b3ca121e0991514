#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/ScriptableInitializer.h>
#include <Radaz.UI.Views/Android/AppQuitConfirmationDialog.h>

namespace Radaz::Initialization::Launch::Android
{

// The back key of the main menu asks before it leaves.
class LaunchAndroidAction : public ScriptableAction
{
public:
	void Invoke() override
	{
		if (!Flow::FlowManager::IsInstanceNull()) Flow::FlowManager::Instance().SetAppQuitConfirmationDialog(std::make_shared<UI::Android::AppQuitConfirmationDialog>());
	}

	FIELDS()
};
REGISTER(LaunchAndroidAction)

}
