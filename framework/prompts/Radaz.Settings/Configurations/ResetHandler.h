#pragma once
#include <engine/core/Parameters.h>
#include <engine/core/Event.h>

namespace Radaz::Settings::Configurations
{

// What the app has the settings screen do for it.
class SettingsFunctionHandler : public Object
{
public:
	Event<> Actions;

	explicit SettingsFunctionHandler(const std::vector<Callback<>>& actions) { SetActions(actions); }
	void SetActions(const std::vector<Callback<>>& actions) { for (const Callback<>& each : actions) Actions.Add(each); } // besides those that are there
	void InvokeActions() { Actions(); }
	static void TriggerFlowAction(const std::string& action, const SharedParameters& parameters = nullptr);
};

// Lets players begin all over. Only an app that sets one shows the row for it:
//
//     SettingsConfiguration::ResetHandler() = std::make_shared<ResetHandler>(std::vector<Callback<>>{&ForgetScores});
class ResetHandler : public SettingsFunctionHandler
{
public:
	using SettingsFunctionHandler::SettingsFunctionHandler;
	void ShowConfirmationPrompt();
	static void TriggerCloseFlowAction() { TriggerFlowAction("CLOSE"); }
};

}
