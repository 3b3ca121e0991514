/*
 * Plays a small flow document through FlowManager and compares what the views were told, in order,
 * with the expected text. FlowRun registers a scene for most of the views, launches the menu and
 * lets it open; After then triggers an action, runs some frames and returns the steps noted
 * meanwhile. All views write into the one string s_Steps, so it must be cleared before each
 * stretch that is compared. Other tests use the same setup for loading screens, the back key and
 * failing listeners, and a few load documents or dialogs without it.
 */
#include "TestRun.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Platforms/Android/BackButton.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>
#include <engine/text/TextMesh.h>

using namespace Radaz::Flow;
using Radaz::TouchInput::TouchManager;

namespace
{

std::string s_Steps; // what views were told: "Game loaded from MENU. Game open. "

// Says what happens to it. By its name it knows what else to do.
class NotingView : public View
{
public:
	static void Note(const View& view, const std::string& step) { s_Steps += view.Name() + " " + step + ". "; }

	void OnViewLoaded(const SharedParameters& parameters) override
	{
		View::OnViewLoaded(parameters);
		Note(*this, "loaded from " + GetParameter<std::string>("FROM", "nowhere"));
		// This is triggered while the flow is still busy with loading the game, so the start
		// screen has to wait: the expected order is "Game open" first and "StartScreen loaded"
		// after it.
		if (Name() == "Game") FlowManager::Instance().TriggerAction("START"); // as every game does
		if (Name() == "Faulty") throw std::runtime_error("a fault");
	}
	void GainFocus(const SharedParameters& parameters) override { Note(*this, "back from " + parameters->Get<std::string>("FROM")); View::GainFocus(parameters); }
	// What is set here travels on with the parameters to the view that takes the focus, where a
	// test reads SCORE as 7.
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
		// Thrown before the base class can start the opening, so "Faulty open" is never noted.
		if (Name() == "Faulty") throw std::runtime_error("another fault");
		View::StartOpeningSequence();
	}
	bool OnTriggerAction(const std::string& action, const SharedParameters&) override { return action != "FORBIDDEN"; }
};

// Several entries are there to fail, each at another stage: NOWHERE names a view that isn't
// defined, LOST a view whose scene isn't registered, and BROKEN a scene that can be built but
// holds no view of the right name.
constexpr const char* Document = R"(<flow>
	<action key="PLAY" view="GAME"/>
	<action key="START" view="START_SCREEN" popup="true" overlay="false"/>
	<action key="HELP" view="HELP" popup="true"><parameter key="PAGE">2</parameter></action>
	<action key="GO_TO_MENU" view="MENU" unstackAllPopup="true"/>
	<action key="AGAIN" view="MENU" reload="true"/>
	<action key="AWAY" view="HELP"/>
	<action key="CLOSE"/>
	<action key="FORBIDDEN" view="HELP"/>
	<action key="NOWHERE" view="UNKNOWN"/>
	<action key="LOST" view="LOST"/>
	<action key="BROKEN" view="BROKEN"/>
	<action key="BROKEN_POPUP" view="BROKEN" popup="true"/>
	<action key="FAULTY" view="FAULTY"/>
	<action key="SLOWLY" view="HELP" loading="true"/>
	<action key="PLAY_SLOWLY" view="GAME" loading="true"/>
	<action key="LATER" view="HELP" popup="true" queue="true"/>
	<view key="MENU" name="Menu" exitsOnBack="true"/>
	<view key="GAME" name="Game"/>
	<view key="START_SCREEN" name="StartScreen" defaultAction="CLOSE"/>
	<view key="HELP" name="Help" defaultAction="CLOSE" contextName="Help"/>
	<view key="LOST" name="Lost"/>
	<view key="BROKEN" name="Broken"/>
	<view key="FAULTY" name="Faulty"/>
</flow>)";

struct FlowRun : TestRun
{
	FlowRun()
	{
		AddFile("XML/Flow.xml", Document);
		for (const char* name : {"Menu", "Game", "StartScreen", "Help", "Faulty"}) Scenes::Register(name, [name] { SceneObject::New(name)->Add<NotingView>(); });
		Scenes::Register("Broken", [] { SceneObject::New("AnotherName")->Add<NotingView>(); });
		// The document and the scenes must be there before the launch. The three frames let the
		// menu open, and clearing the steps keeps the launch out of what the tests compare.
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

	// Lists the views at the roots of all scenes in scene order, with a space after each name, so
	// a popup over the menu gives "Menu Help ".
	std::string Stack()
	{
		std::string names;
		for (const Scene* scene : Scenes::All())
			for (const SceneObject* root : scene->Roots()) if (const auto* view = root->Get<View>()) names += view->Name() + " ";
		return names;
	}
};

}

TEST_CASE("What happens on a screen is reported under its name, until it closes")
{
	using Radaz::Analytics::RadazTelemetry;
	FlowRun run;
	run.After("HELP");
	CHECK(RadazTelemetry::GetFullContext() == ".Help.");
	run.After("CLOSE");
	CHECK(RadazTelemetry::GetFullContext() == ".");
	// The callback closes the help from within the very change that shows it. Both changes have to
	// finish in the five frames, and the context must not keep the name Help.
	run.Flow().TriggerAction("HELP", nullptr, [&] { run.Flow().TriggerAction("CLOSE"); });
	run.Frames(5);
	CHECK(run.Stack() == "Menu ");
	CHECK(RadazTelemetry::GetFullContext() == ".");
}

TEST_CASE("A round: the game opens its start screen as it is loaded, and home closes all that is stacked")
{
	FlowRun run;
	// PLAY replaces the menu, so it closes before the game is loaded. START is a popup: the game
	// stays below it and only loses the focus, so no "Game closes" appears.
	CHECK(run.After("PLAY") == "Menu closes. Game loaded from MENU. Game open. StartScreen loaded from GAME. StartScreen open. ");
	CHECK(run.Stack() == "Game StartScreen ");
	CHECK(run.Flow().CurrentView()->Owner().LocalPosition().z == -4);
	CHECK(run.Flow().CurrentView()->GetParameter<int>("SCORE") == 7); // that the game added as it lost focus
	CHECK(run.After("CLOSE") == "StartScreen closes. Game back from START_SCREEN. ");
	CHECK(run.After("HELP", Parameters::Make({{"PAGE", "9"}})) == "Help loaded from GAME. Help open. ");
	CHECK(run.Flow().CurrentView()->GetParameter<std::string>("PAGE") == "9"); // the caller's holds
	CHECK(run.After("GO_TO_MENU") == "Game closes. Help closes. Menu loaded from HELP. Menu open. ");
	CHECK(run.Stack() == "Menu ");

	run.After("PLAY");
	CHECK(run.After("AWAY") == "Game closes. StartScreen closes. Help loaded from START_SCREEN. Help open. "); // straight to another view
}

TEST_CASE("What can't be done is refused with its reason, and the player stays where they are")
{
	FlowRun run;
	const struct { const char *action, *reason; } cases[] = {
		{"UNKNOWN_ACTION", "as it isn't defined in the view MENU"},
		{"NOWHERE", "as the view UNKNOWN isn't defined"},
		{"LOST", "as the view LOST has no scene Lost"},
		{"CLOSE", "as it would close the last view, MENU"},
		{"FORBIDDEN", "as the current view MENU canceled it"}};
	for (const auto& [action, reason] : cases)
	{
		CAPTURE(action);
		// Empty steps mean that the refusal came before any view was closed, loaded or told of the
		// action.
		CHECK(run.After(action) == "");
		CHECK(run.Logged(reason));
		CHECK(TouchManager::Instance().IsHandlingTouches());
	}
}

TEST_CASE("A view that can't be shown leads back to where the player was")
{
	FlowRun run;
	CHECK(run.After("BROKEN") == "Menu closes. Menu loaded from MENU. Menu open. ");
	CHECK(run.Logged("No scene object with a view is named Broken"));
	// Under a popup the menu was never closed, so it only gets its focus back. In the case before,
	// it had already closed and had to be loaded anew.
	CHECK(run.After("BROKEN_POPUP") == "Menu back from MENU. ");
	CHECK(run.Stack() == "Menu ");
	CHECK(TouchManager::Instance().IsHandlingTouches());

	CHECK(run.After("FAULTY") == "Menu closes. Faulty loaded from MENU. "); // shown as far as it goes, and it can be left
	CHECK((run.Logged("a fault") && run.Logged("another fault")));
	CHECK(TouchManager::Instance().IsHandlingTouches());
	CHECK(run.After("GO_TO_MENU") == "Faulty closes. Menu loaded from FAULTY. Menu open. ");
}

TEST_CASE("Whoever listens to a change of views may fail, and the player goes on all the same")
{
	FlowRun run;
	// The same error is thrown from the loading screen's two events, the redirection, an observer
	// of the closing menu and the callback at the end. None of them may leave the flow busy or the
	// touches off.
	const auto fail = [] { throw std::runtime_error("no guide"); };
	run.AddFile("templates/Loading.xml", "<template><object name=\"Loading\"><LoadingScreen/></object></template>");
	run.Flow().SetLoadingScreenTemplate(Resources::Load<LoadingScreens::LoadingScreen>("Prefabs/Loading"));
	run.Flow().OnLoadingScreenShown = run.Flow().OnLoadingScreenHidden = fail;
	run.Flow().RedirectAction = [](const ActionNode&) -> std::string { throw std::runtime_error("no guide"); };
	struct Observer : Object, Radaz::Patterns::Observer::IObserver
	{
		void OnNotify(Radaz::Patterns::Observer::ISubject& subject, const std::any&) override { if (dynamic_cast<View&>(subject).State() == ViewStateId::Closed) throw std::runtime_error("no guide"); }
	} observer;
	run.Flow().CurrentView()->RegisterObserver(observer);
	run.Flow().TriggerAction("SLOWLY", nullptr, fail);
	run.Frames(10);
	CHECK(run.Logged("no guide"));
	CHECK((run.Stack() == "Help " && !run.Flow().IsBusy() && TouchManager::Instance().IsHandlingTouches()));
}

TEST_CASE("Loaded again, a view replaces its twin; shown already, it only hears of the action")
{
	FlowRun run;
	const Ref<View> before = run.Flow().CurrentView();
	CHECK(run.After("AGAIN") == "Menu closes. Menu loaded from MENU. Menu open. ");
	// The reference turns false when its object is gone, which proves that the menu on screen is a
	// new one and not the old one reused.
	CHECK_FALSE(before);
	CHECK(run.Stack() == "Menu ");
	CHECK(run.After("GO_TO_MENU") == "Menu handles GO_TO_MENU. ");
}

TEST_CASE("While views change touches are off, and of ten actions those meant for later are kept")
{
	FlowRun run;
	bool isDisplayed = false;
	CHECK(run.Flow().TriggerAction("HELP", nullptr, [&] { isDisplayed = true; }));
	// PLAY isn't marked with queue in the document, so it is refused and forgotten, and the game
	// is missing from the stack afterwards.
	for (int i = 0; i < 10; ++i) CHECK_FALSE(run.Flow().TriggerAction("PLAY"));
	CHECK_FALSE(TouchManager::Instance().IsHandlingTouches());
	run.Frames(5);
	CHECK((isDisplayed && TouchManager::Instance().IsHandlingTouches()));
	CHECK(run.Stack() == "Menu Help ");

	run.After("GO_TO_MENU");
	s_Steps.clear();
	CHECK(run.Flow().TriggerAction("AGAIN"));
	// LATER is refused with false as well, but its queue attribute keeps it, and the help opens
	// once the menu has been loaded again.
	CHECK_FALSE(run.Flow().TriggerAction("LATER"));
	run.Frames(10);
	CHECK(s_Steps == "Menu closes. Menu loaded from MENU. Menu open. Help loaded from MENU. Help open. ");
}

TEST_CASE("The back key does what the view says, unless somebody else has taken it")
{
	FlowRun run;
	struct Dialog : Prompts::IConfirmationDialog
	{
		int shown = 0;
		void Show() override { ++shown; }
	};
	const auto dialog = std::make_shared<Dialog>();
	run.Flow().SetAppQuitConfirmationDialog(dialog);
	run.Flow().SetBackButton(Radaz::Platforms::Android::BackButton::Create());
	const auto pressBack = [&] { Keys::Press(Key::Escape); run.Frames(2); Keys::Release(Key::Escape); run.Frames(3); };

	pressBack();
	CHECK(dialog->shown == 1);
	run.After("PLAY");
	std::string heard;
	run.Flow().BackButtonReleased.Add([&] { heard += "game "; });
	SceneObject* host = SceneObject::New("Host");
	// The action added last takes the key alone, and it lasts as long as its host. The first press
	// therefore adds "host ", and the second, after the host is destroyed, falls back to "game ".
	run.Flow().BackButtonReleased.Add(host, [&] { heard += "host "; });
	pressBack();
	DestroyNow(host);
	pressBack();
	CHECK(heard == "host game ");
	run.After("HELP"); // goes by its own way back
	pressBack();
	CHECK((heard == "host game " && run.Stack() == "Game StartScreen "));
	run.Flow().ClearBackButtonAction();
	// With the added action cleared, the key follows the start screen's default action CLOSE,
	// which leaves the game alone on the stack.
	pressBack();
	CHECK((heard == "host game " && run.Stack() == "Game "));
}

TEST_CASE("The first definition of a key holds, overrides replace it, and a broken document leaves a flow without views")
{
	TestRun run;
	run.AddFile("XML/Flow.xml", "<flow><view key=\"A\" name=\"First\"/><view key=\"A\" name=\"Second\"/><view name=\"NoKey\"/><action key=\"GO\" view=\"A\" popup=\" TRUE \" queue=\"yes\"/></flow>");
	run.AddFile("XML/FlowOverrides.xml", "<flow><view key=\"A\" name=\"Third\"/><action key=\"GO\"/></flow>");
	run.AddFile("XML/Broken.xml", "<flow><view key=\"B\"");
	auto [views, actions] = FlowManager::Load("XML/Flow");
	CHECK((views.size() == 1 && views["A"]->Name == "First"));
	CHECK(run.Logged("A view with the key A already exists"));
	// Spaces and capitals don't matter in " TRUE ", while "yes" doesn't count as true.
	CHECK((actions["GO"]->Popup && !actions["GO"]->Queue));
	FlowManager::LoadOverrides("XML/FlowOverrides", views, actions);
	// An override replaces the whole definition instead of merging with it: GO led to A before,
	// and now has no view at all.
	CHECK((views["A"]->Name == "Third" && actions["GO"]->View.empty()));
	CHECK(FlowManager::Load("XML/Broken").Views.empty());
	CHECK(run.Logged("XML/Broken"));
}

TEST_CASE("A loading screen comes, goes round at least once, and leaves between the next view's building and its opening")
{
	FlowRun run;
	run.AddFile("animations/Start.xml", "<clip length=\"0.2\"/>");
	run.AddFile("animations/Cycle.xml", "<clip length=\"0.5\" loop=\"true\"/>"); // it has no clip "End", and doesn't wait for one
	run.AddFile("templates/Loading.xml", "<template><object name=\"Loading\"><AnimatedLoadingScreen/><ClipPlayer m_Clips=\"Start Cycle\"/></object></template>");
	run.Flow().SetLoadingScreenTemplate(Resources::Load<LoadingScreens::LoadingScreen>("Prefabs/Loading"));
	s_Steps.clear();
	run.Flow().TriggerAction("SLOWLY");
	run.Seconds(0.1);
	CHECK(run.Stack() == "Menu ");
	CHECK(run.Flow().LoadingScreen()->IsBusy());
	// The start clip ends at 0.2 s and one round of the cycle at 0.7 s. At 0.1 s the menu is still
	// there, at 0.6 s the help is built but covered, and at 0.8 s it is open.
	run.Seconds(0.5);
	CHECK(run.Stack() == "Help ");
	CHECK(s_Steps == "Menu closes. Help loaded from MENU. ");
	CHECK(run.Flow().IsBusy());
	run.Seconds(0.2);
	CHECK(s_Steps == "Menu closes. Help loaded from MENU. Help open. ");
	CHECK_FALSE(run.Flow().LoadingScreen()->Owner().IsActive());

	s_Steps.clear();
	run.Flow().TriggerAction("PLAY_SLOWLY"); // the game goes on to its start screen while it is still covered
	run.Seconds(1.5);
	CHECK(s_Steps == "Help closes. Game loaded from HELP. Game open. StartScreen loaded from GAME. StartScreen open. ");
	CHECK_FALSE(run.Flow().IsBusy());
}

TEST_CASE("A dialog shows what it is handed; a title or a message alone stands in the middle")
{
	TestRun run;
	run.AddFile("templates/Dialog.xml", R"(<template uses="Engine Radaz.Flow.Views"><object name="Dialog">
		<DialogView Title="#title" Message="#message" SingleMessage="#single"/>
		<object id="title"><TextMesh text="?"/></object><object id="message"><TextMesh/></object><object id="single"><TextMesh/></object>
	</object></template>)");
	// Loads a fresh copy of the dialog with the parameters and joins its texts in template order:
	// title, message, single message. An empty text still leaves its "|", so the result shows
	// which field was filled.
	const auto show = [](const SharedParameters& parameters)
	{
		auto* dialog = Copy(Resources::Need<View>("Prefabs/Dialog"));
		dialog->OnViewLoaded(parameters);
		std::string texts;
		for (const TextMesh* text : dialog->Owner().GetAllBelow<TextMesh>()) texts += text->text + "|";
		return texts;
	};
	// The message holds a backslash and an n as two characters, and the dialog turns them into a
	// line break.
	CHECK(show(Parameters::Make({{"TITLE", "Oh"}, {"MESSAGE", "a\\nb"}})) == "Oh|a\nb||");
	CHECK(show(Parameters::Make({{"TITLE", "Oh"}, {"MESSAGE", 5}, {"IS_LOCALIZED", "true"}})) == "||Oh|"); // what is of another type counts as missing
}

TEST_CASE("A frozen picture stays until the next view is there")
{
	FlowRun run;
	run.AddFile("templates/Frozen.xml", "<template><object name=\"Frozen\"><ScreenBufferLoadingScreen/></object></template>");
	run.Flow().SetLoadingScreenTemplate(Resources::Load<LoadingScreens::LoadingScreen>("Prefabs/Frozen"));
	run.Flow().TriggerAction("SLOWLY");
	run.Frame();
	// One frame into the change 0 is expected here, and after five more, when the help has had
	// time to open, 1.
	CHECK(Drawing::SetEvery(0) == 0);
	run.Frames(5);
	CHECK(Drawing::SetEvery(1) == 1);
}
