#include <Radaz.Flow/FlowManager.h>
#include <game/meta/transitions/SceneTransitionManager.h>

// Leads from a screen that lies over the show back into it by the back key: the hexagons close before it goes.
class GameTimeSettingsBackButtonEffect : public Radaz::Flow::ViewComponent
{
public:
	void OnViewOpened() override { Radaz::Flow::FlowManager::Instance().BackButtonReleased.Add(this, &GameTimeSettingsBackButtonEffect::GoBack); }

private:
	void GoBack()
	{
		RadazTrovapark::Transitions::SceneTransitionManager::Instance().HideScreenHex({this, [] { Radaz::Flow::FlowManager::Instance().TriggerAction("CLOSE"); }});
	}

	FIELDS()
};
REGISTER(GameTimeSettingsBackButtonEffect)
