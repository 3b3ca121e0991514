#include <Radaz.Flow/FlowManager.h>
#include <game/meta/transitions/SceneTransitionManager.h>

// Leads from a screen that lies over the show back into it by the back key: the hexagons close before it goes.
class GameTimeSettingsBackButtonEffect : public Radaz::Flow::ViewComponent
{
public:
	void OnViewOpened() override { Radaz::Flow::FlowManager::Instance().BackButtonReleased.Add(this, &GameTimeSettingsBackButtonEffect::GoBack); }

	// While the hexagons close nothing else opens any more: it would stay covered.
	bool OnTriggerAction(const std::string&, const SharedParameters&) override { return !RadazTrovapark::Transitions::SceneTransitionManager::Instance().IsHidingScreen(); }

private:
	void GoBack()
	{
		RadazTrovapark::Transitions::SceneTransitionManager::Instance().HideScreenHex({this, [] { Radaz::Flow::FlowManager::Instance().TriggerAction("CLOSE"); }});
	}

	FIELDS()
};
REGISTER(GameTimeSettingsBackButtonEffect)
