/*
 * Opens dialogs through DialogBuilder on top of GALLERY_ROUND and checks the objects they show,
 * the order of their events and the view that is current once they have gone. A builder is filled
 * first and handed over by ShowDialog; the flow then needs a few frames before the dialog's
 * objects can be found by name. Answers are given by raising Released on a button, and closing
 * takes time as well, so tests wait before they look at the view below.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.UI.Views/Android/AppQuitConfirmationDialog.h>
#include <Radaz.UI.Views/Dialogs/DialogPromptView.h>
#include <Radaz.UI.Views/Dialogs/NetworkReachabilityDialog.h>

using namespace Radaz::UI::Views::Dialogs;
using Radaz::Flow::FlowManager;
using Radaz::UI::VUIButton;
using Radaz::UI::VUIText;

namespace
{

// The app's own screen for dialogs, over an empty one.
struct DialogRun : TestRun
{
	DialogRun()
	{
		Scenes::Register("gallery-round", [] { SceneObject::New("gallery-round")->Add<Radaz::Flow::View>(); });
		FlowManager::Instance().Launch("XML/Flow", {}, "GALLERY_ROUND");
		Frames(5);
	}

	static std::string OnTop() { return FlowManager::Instance().CurrentView()->Key; }

	static std::string Seen() // "Title:Hello Close"
	{
		std::string seen;
		// The order here is that of the result, whatever the order on the screen. Each name is
		// looked up once, so several objects of one name count as one.
		for (const char* name : {"Title", "Message", "No", "Yes", "MoreButton", "Close"})
		{
			const SceneObject* object = Scenes::FindObject(name);
			// Parts that a dialog doesn't use aren't found and leave no trace in the text, which
			// lets one comparison prove both what is there and what isn't.
			if (!object) continue;
			const VUIText* text = object->GetBelow<VUIText>();
			seen += std::string(seen.empty() ? "" : " ") + name + (text && !text->Value().empty() ? ":" + text->Value() : "");
		}
		return seen;
	}

	void Press(const char* name)
	{
		auto& button = Scenes::FindObject(name)->Need<VUIButton>();
		// Raised directly, so this works without an event system and doesn't ask whether the
		// button is interactable.
		button.Released(button);
		Seconds(0.25); // until its paper has gone
	}
};

struct Away : Component
{
	int times = 0;
	// Adds one for a pause and nothing for a resume.
	void OnAppPause(bool isPaused) override { times += isPaused; }
	FIELDS()
};

}

TEST_CASE_FIXTURE(DialogRun, "A dialog shows what its builder says, and nothing else")
{
	// The first message holds a backslash and an n, which the dialog turns into a real line break.
	// A listener for Cancelled is enough to bring up No, even without a text for it. Two buttons
	// called More appear as one MoreButton, since Seen asks once for each name. A MESSAGE among
	// the flow parameters wins over MessageText.
	const struct { std::function<void(DialogBuilder&)> say; const char* seen; } cases[] = {
		{[](DialogBuilder& dialog) { dialog.MessageText = "First line\\nsecond"; }, "Message:First line\nsecond Close"},
		{[](DialogBuilder& dialog) { dialog.TitleText = "Hello"; dialog.ConfirmButtonText = "Fine"; dialog.IsCloseButtonActive = false; }, "Title:Hello Yes:Fine"},
		{[](DialogBuilder& dialog) { dialog.MessageText = "Sure?"; dialog.Cancelled.Add([] {}); dialog.AddButton("More", [] {}); dialog.AddButton("More", [] {}); }, "Message:Sure? No MoreButton:More Close"},
		{[](DialogBuilder& dialog) { dialog.MessageText = "Mine"; dialog.FlowParameters.Set("MESSAGE", "Yours"); }, "Message:Yours Close"}};
	for (const auto& [say, seen] : cases)
	{
		DialogBuilder dialog;
		say(dialog);
		dialog.ShowDialog();
		Frames(5);
		CHECK(Seen() == seen);
		DialogPromptView::CloseView();
		// The closing dialog must be gone before the next case opens its own, or that one would
		// have to wait behind it.
		Seconds(0.5);
		CHECK(OnTop() == "GALLERY_ROUND");
	}
}

TEST_CASE_FIXTURE(DialogRun, "Listeners hear what a player answers, though the builder has gone; a dialog that comes while another is open follows it")
{
	std::string heard;
	// The builder dies when this lambda returns, so the listeners must live on elsewhere. They
	// copy name, which dies too, and refer to heard, which outlives them.
	const auto show = [&](const std::string& name)
	{
		DialogBuilder dialog;
		dialog.MessageText = name;
		dialog.Opened.Add([&, name] { heard += name + " opened. "; });
		dialog.Confirmed.Add([&, name] { heard += name + " confirmed. "; });
		dialog.Closed.Add([&, name] { heard += name + " closed. "; });
		dialog.CloseButtonReleased.Add([&, name] { heard += name + " crossed. "; });
		dialog.ShowDialog();
		Frames(5);
	};
	show("First");
	Press("Yes");
	show("Second");
	// Confirming doesn't close the first dialog here, so the second is still waiting and hasn't
	// opened.
	CHECK(heard == "First opened. First confirmed. ");
	Press("Close");
	// The cross is heard before the closing, and the waiting dialog opens after both.
	CHECK(heard == "First opened. First confirmed. First crossed. First closed. Second opened. ");
	CHECK(OnTop() == "DIALOG_PROMPT");
	heard.clear();
	FlowManager::Instance().TriggerAction("GO_TO_DEBUG_MENU"); // what a dialog has led to comes back to the screen below it
	Frames(5);
	FlowManager::Instance().TriggerAction("CLOSE");
	Frames(5);
	// Leaving by a flow action counts as closing, but not as a release of the cross.
	CHECK(heard == "Second closed. ");
	CHECK(OnTop() == "GALLERY_ROUND");
}

TEST_CASE_FIXTURE(DialogRun, "What needs the internet can't be confirmed while there is none")
{
	auto& network = Radaz::Networking::RadazInternetReachability::Instance();
	DialogBuilder dialog;
	dialog.IsInternetEnabled = true;
	dialog.MessageText = "Download?";
	dialog.ConfirmButtonText = "Yes";
	dialog.ShowDialog();
	Frames(5);
	auto& yes = Scenes::FindObject("Yes")->Need<VUIButton>();
	// Raised by hand in place of a real change of the network; the open dialog has to react at
	// once, without a frame in between.
	network.ReachabilityChanged(false);
	CHECK_FALSE(yes.IsInteractable());
	// While offline, some notice stands before the message with an empty line between them. Its
	// wording isn't checked here.
	CHECK(Seen().find("\n\nDownload?") != std::string::npos);
	network.ReachabilityChanged(true);
	CHECK(yes.IsInteractable());
	// Once online again, the message is exactly the old one, with nothing left of the notice.
	CHECK(Seen() == "Message:Download? Yes:Yes Close");
}

TEST_CASE_FIXTURE(DialogRun, "The arrow keys lead from each button to the cross and back")
{
	// The fixture makes no event system, and without one there is no selection for the keys to
	// move.
	SceneObject::New("EventSystem")->Add<EventSystem>();
	DialogBuilder dialog;
	dialog.CancelButtonText = "No";
	dialog.ConfirmButtonText = "Yes";
	dialog.ShowDialog();
	Frames(5);
	std::string way;
	// The first Down selects Yes and the second finds nothing further below. Left leads to No, Up
	// from there to the cross, and Enter presses it, which closes the dialog.
	for (const Key key : {Key::Down, Key::Down, Key::Left, Key::Up, Key::Enter})
	{
		Keys::Press(key);
		Frames(2);
		// The key must be up for a frame before the next press, or the second Down would be no new
		// press.
		Keys::Release(key);
		Frame();
		const SceneObject* selected = EventSystem::Current()->Selected();
		if (selected && key != Key::Enter) way += selected->Name() + " ";
	}
	CHECK(way == "Yes Yes No Close ");
	CHECK(OnTop() == "GALLERY_ROUND");
}

TEST_CASE_FIXTURE(DialogRun, "Leaving the show sends the app away half a second later, unless the player has asked again and stays")
{
	auto* away = SceneObject::New("Away")->Add<Away>();
	Radaz::UI::Android::AppQuitConfirmationDialog quit;
	const auto answer = [&](const char* button)
	{
		quit.Show();
		Frames(5);
		Press(button);
		CHECK(OnTop() == "GALLERY_ROUND");
	};
	answer("Yes");
	// The question comes again about a quarter of a second after Yes, while the half second is
	// still running. The full second that follows shows that the departure was called off and not
	// just put off.
	answer("No");
	Seconds(1);
	CHECK(away->times == 0);
	answer("Yes");
	// Press has used up 0.25 of the 0.5 seconds, so the app is still here; another 0.4 make 0.65
	// and the pause must have come.
	CHECK(away->times == 0);
	Seconds(0.4);
	CHECK(away->times == 1);
}
