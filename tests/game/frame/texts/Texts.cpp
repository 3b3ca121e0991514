/*
 * Checks the texts that lie over a round: score and level, words that pop up, and the progress
 * bar. The first two come from the real prefabs, the others from small scenes written here. Words
 * and bar are told directly what to show, while the score panel also listens to the flow and hides
 * when another view covers the game. Time passes only through the run, so each look at a text
 * follows some frames or seconds.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/texts/InGameScoreUI.h>
#include <game/frame/texts/LocalizedPulseText.h>
#include <game/frame/texts/ProgressBarWithBest.h>
#include <set>

using namespace RadazTrovapark;

TEST_CASE("The score of a round is seen while nothing lies on the game")
{
	TestRun run;
	auto& flow = Radaz::Flow::FlowManager::Instance();
	SceneObject* top = Copy(*Resources::Load<SceneObject>("Prefabs/frame/Score"));
	auto* score = top->Get<InGameScoreUI>();
	run.Frame();
	score->UpdateScore(42);
	// Two digits leave four faint zeros; more than six digits are shown in full.
	CHECK(top->Find("Picture/ScorePanel/Number")->Get<TextMesh>()->text == "<color=#FFFFFF66>0000</color>42");
	score->UpdateScore(1234567);
	CHECK(top->Find("Picture/ScorePanel/Number")->Get<TextMesh>()->text == "1234567");
	score->UpdateLevel(7);
	// CurrentTime gives back the level's text here, padded to two digits.
	CHECK(score->CurrentTime() == "LEVEL 07");

	// Bare views stand in for the real scenes, so that the flow can change between them without
	// loading a game.
	Scenes::Register("StartGame", [] { SceneObject::New("StartGame")->Add<Radaz::Flow::View>(); });
	Scenes::Register("MainMenu", [] { SceneObject::New("MainMenu")->Add<Radaz::Flow::View>(); });
	flow.Launch("XML/Flow", {}, "MAIN_MENU");
	run.Frames(3);
	CHECK(top->Find("Picture")->IsActive());
	flow.TriggerAction("GO_TO_START_GAME");
	run.Seconds(0.5);
	CHECK_FALSE(top->Find("Picture")->IsActive());
	flow.TriggerAction("CLOSE");
	run.Frames(3);
	CHECK(top->Find("Picture")->IsActive());
}

TEST_CASE("Congratulations pop up and go, never the same twice, and a text that stays keeps them away")
{
	TestRun run;
	auto* pulse = Copy(*Resources::Load<SceneObject>("Prefabs/frame/Congratulation"))->Get<LocalizedPulseText>();
	const Renderer* text = pulse->Get<TextMesh>()->Renderer();
	run.Frame();
	CHECK_FALSE(text->IsEnabled());
	// No index is -1, so the first draw can't count as a repetition. Fifty draws are plenty to
	// meet all five keys.
	int last = -1;
	std::set<int> all;
	for (int i = 0; i < 50; ++i)
	{
		const int next = pulse->GetRandomKeyIndex();
		CHECK(next != std::exchange(last, next));
		all.insert(next);
	}
	CHECK(all.size() == 5);

	int done = 0;
	// The word lasts 0.5 seconds: it is visible at 0.25, and at 0.55 it is gone and the callback
	// has come.
	pulse->PulseText("WOW!", 0.5f, {}, 0, [&] { ++done; });
	run.Seconds(0.25);
	CHECK(text->IsEnabled());
	CHECK(pulse->CurrentText() == "WOW!");
	run.Seconds(0.3);
	CHECK_FALSE(text->IsEnabled());
	CHECK(done == 1);

	pulse->DisplayPersistantText("READY?");
	// The lasting text wins, and the pulse must not hide it when its own time is over either.
	pulse->PulseText("WOW!", 0.5f);
	run.Seconds(2);
	CHECK(pulse->CurrentText() == "READY?");
	CHECK(text->IsEnabled());
	pulse->ClearPersistantText([&] { ++done; });
	run.Seconds(0.5);
	CHECK_FALSE(text->IsEnabled());
	CHECK(done == 2);
}

TEST_CASE("A word that pops up can stand on another text, which comes and goes in its place")
{
	TestRun run;
	// The word is written on the sign and not on the object's own TextMesh, whose renderer has to
	// stay off.
	run.AddFile("scenes/word.xml", "<scene><object name='Word'><LocalizedPulseText m_DisplayedText='#sign'/></object><object id='sign'><TextMesh/></object></scene>");
	Scenes::Load("word");
	run.Frame();
	auto* pulse = Scenes::FindOne<LocalizedPulseText>();
	const TextMesh& sign = Scenes::FindObject("sign")->Need<TextMesh>();
	for (const char* word : {"WOW!", "YES!"})
	{
		pulse->PulseText(word, 0.5f);
		run.Seconds(0.25);
		CHECK(sign.text == word);
		CHECK(sign.Renderer()->IsEnabled());
		CHECK_FALSE(pulse->Need<TextMesh>().Renderer()->IsEnabled());
		run.Seconds(0.5);
		CHECK_FALSE(sign.Renderer()->IsEnabled());
	}
}

TEST_CASE("A progress bar holds at its end, and the best try has a mark only when there was one")
{
	TestRun run;
	run.AddFile("shaders/Bar.glsl", "property float _MaxX 0\nkeep x between _MaxX _MaxX\n");
	run.AddFile("data/Materials/Bar.xml", "<Material shader='Bar'/>");
	run.AddFile("scenes/bar.xml", R"(<scene><object id="text"><TextMesh/></object><object id="best-text"><TextMesh/></object>
		<object id="left" position="-100 0"/><object id="right" position="100 0"/><object id="tag"/><object id="best-tag"/>
		<object id="fill"><MeshFilter/><MeshRenderer m_Materials="Materials/Bar"/></object><object id="best-fill"><MeshFilter/><MeshRenderer m_Materials="Materials/Bar"/></object>
		<object><ProgressBarWithBest m_LevelNumber="#text" m_NextLevelNumber="#text" m_LevelProgress="#text" m_BestLevelProgress="#best-text" m_BarStartPos="#left"
			m_BarEndPos="#right" m_CurrentProgressTag="#tag" m_BestProgressTag="#best-tag" m_FillBarRenderer="#fill" m_BestFillBarRenderer="#best-fill"/></object></scene>)");
	Scenes::Load("bar");
	auto* bar = Scenes::FindOne<ProgressBarWithBest>();
	bar->Initialize();
	const auto text = [](const char* name) { return Scenes::FindObject(name)->Get<TextMesh>()->text; };
	// Without a best try its tag is hidden from the start, and FindObject doesn't find it.
	CHECK_FALSE(Scenes::FindObject("best-tag"));
	// The tag goes from -100 to 100, so 0.29 puts it at -100 + 200 * 0.29 = -42. As a float 0.29
	// is slightly too small, and careless cutting would show 28%. Values beyond either end are
	// held at 0 and 1.
	const struct { float progress; const char* text; float x; } cases[] = {{0.29f, "29%", -42}, {1.4f, "100%", 100}, {-1, "0%", -100}};
	for (const auto& each : cases)
	{
		bar->SetCurrentProgress(each.progress);
		CHECK(text("text") == each.text);
		CHECK(Scenes::FindObject("tag")->Position().x == doctest::Approx(each.x));
	}
	bar->SetBestProgressForLevel(0.5f);
	CHECK(Scenes::FindObject("best-tag")->IsActive());
	CHECK(text("best-text") == "50%");
}
