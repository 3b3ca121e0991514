#include <Radaz.UI.ButtonEffects/ButtonEffects.h>
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark
{

// Leads from a canvas screen back into the show: the wall of hexagons closes before the next screen comes.
//
//     <HexFlowButtonEffect _action="CLOSE_TO_MAIN_MENU"/>
class HexFlowButtonEffect : public Radaz::UI::ButtonEffects::FlowButtonEffect
{
protected:
	void OnButtonReleased(IVUIButton&) override
	{
		if (Action().empty()) return; // nobody would open it again
		Transitions::SceneTransitionManager::Instance().HideScreenHex({this, [this] { TriggerFlowAction(Action(), Parameters); }});
	}

	FIELDS()
};
REGISTER(HexFlowButtonEffect)

}
