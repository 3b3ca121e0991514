#include <Radaz.Flow/FlowManager.h>
#include <engine/device/Touches.h>
#include <game/meta/transitions/SceneTransitionManager.h>

// Leads from a screen that lies over the show back into it by the back key: the hexagons close before it goes.
class GameTimeSettingsBackButtonEffect : public Radaz::Flow::ViewComponent
{
public:
	void OnViewOpened() override
	{
		Touches::IgnoreSecondPress(); // the way home lies where the one to here did
		Radaz::Flow::FlowManager::Instance().BackButtonReleased.Add(this, &GameTimeSettingsBackButtonEffect::GoBack);
	}

	// While the hexagons close nothing else opens any more: it would stay covered. What may wait comes over the next screen.
	bool OnTriggerAction(const std::string& action, const SharedParameters& parameters) override
	{
		if (!RadazTrovapark::Transitions::SceneTransitionManager::Instance().IsHidingScreen()) return true;
		m_Late.emplace_back(action, parameters);
		return false;
	}

	void CloseView(const SharedParameters&) override { for (const auto& [action, parameters] : m_Late) Radaz::Flow::FlowManager::Instance().TriggerAction(action, parameters); }

private:
	void GoBack()
	{
		RadazTrovapark::Transitions::SceneTransitionManager::Instance().HideScreenHex({this, [] { Radaz::Flow::FlowManager::Instance().TriggerAction("CLOSE"); }});
	}

	std::vector<std::pair<std::string, SharedParameters>> m_Late;

	FIELDS()
};
REGISTER(GameTimeSettingsBackButtonEffect)
