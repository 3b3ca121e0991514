#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>

using namespace Radaz::Flow;

namespace
{

std::string s_Steps; // what views were told: "Game loaded from MENU. Game open. "

// Says what happens to it. By its name it knows what else to do.
class Screen : public View
{
public:
	static void Note(const View& view, const std::string& step) { s_Steps += view.Name() + " " + step + ". "; }

	void OnViewLoaded(const SharedParameters& parameters) override
	{
		View::OnViewLoaded(parameters);
		Note(*this, "loaded from " + GetParameter<std::string>("FROM", "nowhere"));
		if (Name() == "Game") FlowManager::Instance().TriggerAction("START"); // as every game does
		if (Name() == "Faulty") throw std::runtime_error("a fault");
	}
	void GainFocus(const SharedParameters& parameters) override { Note(*this, "back from " + parameters->Get<std::string>("FROM")); View::GainFocus(parameters); }
	void LoseFocus(const SharedParameters& parameters) override { parameters->Set("SCORE", 7); View::LoseFocus(parameters); }
	void CloseView(const SharedParameters& parameters) override { Note(*this, "closes"); View::CloseView(parameters); }
	void HandleAction(const std::string& action, const SharedParameters& parameters) override { Note(*this, "handles " + action); View::HandleAction(action, parameters); }
	void OnViewOpened() override
	{
		View::OnViewOpened();
		Note(*this, "open");
	}
	void StartOpeningSequence() override
	{
		if (Name() == "Faulty") throw std::runtime_error("another fault");
		View::StartOpeningSequence();
	}
	bool OnTriggerAction(const std::string& action, const SharedParameters&) override { return action != "FORBIDDEN"; }
};

constexpr const char* Document = R"(<flow>
	<action key="PLAY" view="GAME"/>
	<action key="START" view="START_SCREEN" popup="true" overlay="false"/>
	<action key="HELP" view="HELP" popup="true"><parameter key="PAGE">2</parameter></action>
	<action key="GO_TO_MENU" view="MENU" unstackAllPopup="true"/>
	<action key="AGAIN" view="MENU" reload="true"/>
	<action key="CLOSE"/>
	<action key="FORBIDDEN" view="HELP"/>
	<action key="NOWHERE" view="UNKNOWN"/>
	<action key="LOST" view="LOST"/>
	<action key="BROKEN" view="BROKEN"/>
	<action key="BROKEN_POPUP" view="BROKEN" popup="true"/>
	<action key="FAULTY" view="FAULTY"/>
	<action key="LATER" view="HELP" popup="true" queue="true"/>
	<view key="MENU" name="Menu" exitsOnBack="true"/>
	<view key="GAME" name="Game"/>
	<view key="START_SCREEN" name="StartScreen" defaultAction="CLOSE"/>
	<view key="HELP" name="Help" defaultAction="CLOSE"/>
	<view key="LOST" name="Lost"/>
	<view key="BROKEN" name="Broken"/>
	<view key="FAULTY" name="Faulty"/>
</flow>)";

struct FlowRun : TestRun
{
	FlowRun()
	{
		AddFile("XML/Flow.xml", Document);
		for (const char* name : {"Menu", "Game", "StartScreen", "Help", "Faulty"}) Scenes::Register(name, [name] { SceneObject::New(name)->Add<Screen>(); });
		Scenes::Register("Broken", [] { SceneObject::New("AnotherName")->Add<Screen>(); });
		Flow().Launch("XML/Flow", {}, "MENU");
		Frames(3);
		s_Steps.clear();
	}

	FlowManager& Flow() { return FlowManager::Instance(); }

	std::string After(const std::string& action, const SharedParameters& parameters = nullptr)
	{
		s_Steps.clear();
		Flow().TriggerAction(action, parameters);
		Frames(5);
		CHECK_FALSE(Flow().IsBusy());
		return s_Steps;
	}

	std::string Stack()
	{
		std::string names;
		for (const Scene* scene : Scenes::All())
			for (const SceneObject* root : scene->Roots()) if (const auto* view = root->Get<View>()) names += view->Name() + " ";
		return names;
	}
};

}

TEST_CASE("A round: the game opens its start screen as it is loaded, and home closes all that is stacked")
{
	FlowRun run;
	CHECK(run.After("PLAY") == "Menu closes. Game loaded from MENU. Game open. StartScreen loaded from GAME. StartScreen open. ");
	CHECK(run.Stack() == "Game StartScreen ");
	CHECK(run.Flow().CurrentView()->Owner().LocalPosition().z == -4);
	CHECK(run.Flow().CurrentView()->GetParameter<int>("SCORE") == 7); // that the game added as it lost focus
	CHECK(run.After("CLOSE") == "StartScreen closes. Game back from START_SCREEN. ");
	CHECK(run.After("HELP", Parameters::Make({{"PAGE", "9"}})) == "Help loaded from GAME. Help open. ");
	CHECK(run.Flow().CurrentView()->GetParameter<std::string>("PAGE") == "9"); // the caller's holds
	CHECK(run.After("GO_TO_MENU") == "Game closes. Help closes. Menu loaded from HELP. Menu open. ");
	CHECK(run.Stack() == "Menu ");
}
