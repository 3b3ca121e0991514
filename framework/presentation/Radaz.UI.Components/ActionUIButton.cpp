/*
 * Does what a plain button does on firing, then triggers its flow action, if ActionKey names one.
 */
#include "ActionUIButton.h"
#include <Radaz.Flow/FlowManager.h>

namespace Radaz::UI::Components
{

REGISTER(ActionUIButton)

void ActionUIButton::OnButtonFire()
{
	UIButton::OnButtonFire();
	if (!ActionKey.empty()) Flow::FlowManager::Instance().TriggerAction(ActionKey, nullptr, {}, _sceneMode);
}

}
