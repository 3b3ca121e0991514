/*
 * Drives a text that appears piece by piece and a panel that slides between two places, and
 * records what they report. Both collect their callbacks in counters or strings, so a call too
 * many shows up as clearly as a missing one.
 */
#include "TestRun.h"
#include <game/frame/effects/EliteUIPanel.h>
#include <game/frame/effects/ScrollingTextEffect.h>

TEST_CASE("A text is written letter by letter, blanks with the letter behind them, and tags whole")
{
	TestRun run;
	auto* mesh = SceneObject::New("text")->Add<TextMesh>();
	int done = 0, skipped = 0;
	std::string special;
	ScrollingTextEffect text({.m_Text = "a  b<b>hi!</b>\u00E9?", .m_TextMesh = mesh, .m_TimeToShowText = 0.1f, .m_OnDone = [&] { ++done; }, .m_OnSkip = [&] { ++skipped; },
		.m_SpecialCharacters = {"!", "?"}});
	text.OnSpecialCharacterShown.Add([&](const std::string& character) { special += character; });
	text.UpdateText();
	CHECK(text.IsScrolling()); // it waits to be shown
	text.ShowText();
	std::string seen;
	// There are five pieces: the letter a, the blanks with b, the whole bold part, the accented
	// letter, which takes two bytes but counts as one, and the question mark. The sixth frame adds
	// nothing.
	for (int i = 0; i < 6; ++i)
	{
		run.Frame();
		text.UpdateText();
		seen += mesh->text + "|";
	}
	CHECK(seen == "a|a  b|a  b<b>hi!</b>|a  b<b>hi!</b>\u00E9|a  b<b>hi!</b>\u00E9?|a  b<b>hi!</b>\u00E9?|");
	// The exclamation mark is reported although it came with its tag and not as a piece of its
	// own.
	CHECK(special == "!?");
	CHECK(done == 1);
	text.Skip(true);
	// The text had already finished, so there was nothing left to skip.
	CHECK(skipped == 0);

	text.ShowText();
	text.Skip(true);
	// The text is complete after the first skip; this one must raise neither counter again.
	text.Skip(false);
	CHECK(mesh->text == "a  b<b>hi!</b>\u00E9?");
	CHECK(done == 2);
	CHECK(skipped == 1);
}

TEST_CASE("A panel slides to its places, and tells when it is there")
{
	TestRun run;
	run.AddFile("scenes/panel.xml", "<scene><object position='0 100'><object position='0 -400'><EliteUIPanel m_HiddenAtStart='true' m_HiddenPositionDiff='0 -400 0'/></object></object></scene>");
	Scenes::Load("panel");
	auto* panel = Scenes::FindOne<EliteUIPanel>();
	std::string told;
	panel->OnCompleteCallback.Add([&](bool isHidden, EliteUIPanel&) { told += isHidden ? 'h' : 's'; });
	run.Frame();
	// The panel is hidden already, so this takes no time and tells nobody: the record below has no
	// h before its s.
	panel->Hide();
	CHECK(panel->AnimationDuration() == 0);
	// It lies at -400 in the scene, which is its hidden place, so its default is -400 + 400 = 0
	// below a parent at 100.
	CHECK(panel->DefaultWorldPosition().y == 100);
	panel->Show();
	run.Seconds(0.15);
	CHECK(panel->CurrentStatus() == EliteUIPanel::ePanelStatus::SHOWING);
	run.Seconds(0.2);
	CHECK(panel->Owner().LocalPosition().y == 0);
	panel->Hide();
	panel->CompleteAnimation(true);
	CHECK(panel->Owner().LocalPosition().y == -400);
	panel->Show(0, false, false);
	CHECK(panel->Owner().LocalPosition().y == 0);
	// Only the slide in and the completed slide out are told; the last Show, with its flags off,
	// moves the panel silently.
	CHECK(told == "sh");
}
