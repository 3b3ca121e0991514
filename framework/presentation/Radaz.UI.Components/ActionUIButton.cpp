#include "UIButton.h"
#include <Radaz.Flow/FlowManager.h>

namespace Radaz::UI::Components
{

// A button that leads to another screen: it triggers an action of the flow.
//
//     <copy of="Prefabs/UI/RoundL" name="Settings"><ActionUIButton ActionKey="GO_TO_SETTINGS"/></copy>
class ActionUIButton : public UIButton
{
public:
	std::string ActionKey;

	void OnButtonFire() override
	{
		UIButton::OnButtonFire();
		if (!ActionKey.empty()) Flow::FlowManager::Instance().TriggerAction(ActionKey, nullptr, {}, _sceneMode);
	}

private:
	Scenes::Mode _sceneMode = Scenes::Mode::Additive;

	FIELDS(ActionKey, _sceneMode)
};
REGISTER(ActionUIButton)

}
