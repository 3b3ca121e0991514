/*
 * Plays a running game in which a tap turns the knight at the corners of a path, and checks how
 * far he gets, what a round leaves to the next, and the points for imps and levels. The cases
 * drive a GameRun by simulated taps, the autopilot or plain waiting; where points matter, they
 * call the knight's own members instead, so that no corner has to be taken. What a restart must
 * keep or bring back is read before Again and compared after it.
 */
#include "../GameRun.h"
#include <game/frame/scores/HighScoreManager.h>
#include <game/minigames/vudadozaze/VudadozazeView.h>

using namespace RadazTrovapark::Vudadozaze;

namespace
{

std::string Landscape()
{
	// Rounded places in one text let two landscapes be compared as plain strings.
	std::string places;
	for (const AlongPath* each : Scenes::FindAll<AlongPath>())
		for (const auto& thing : each->Placed()) places += fmt::format("{}:{:.0f},{:.0f} ", thing.kind, thing.object->Position().x, thing.object->Position().y);
	return places;
}

}

TEST_CASE("Who turns in time runs much longer than who doesn't, and scores half as much again; nobody is out soon")
{
	const auto bad = GameRun::PlayedBy("vudadozaze", 0), good = GameRun::PlayedBy("vudadozaze", 1);
	CHECK(bad.seconds > 25);
	CHECK(good.seconds > bad.seconds * 1.3);
	CHECK(good.score > bad.score * 1.5);
}

TEST_CASE("Who copies the hint's finger gets round the first two corners, and is shown no more")
{
	GameRun game("vudadozaze");
	game.Play();
	const auto& view = *Scenes::FindOne<VudadozazeView>();
	CHECK(view.IsBeginner());
	game.Seconds(0.5);
	game.CopyTaps(Scenes::FindOne<TurnHint>()->Owner());
	CHECK(view.IsRunning());
	CHECK(Scenes::FindOne<VudadozazeCharacter>()->EndOfWay().y > TurnHint::Highest); // the third corner
	game.SecondsUntilOver();
	game.Again();
	CHECK_FALSE(view.IsBeginner());
}

TEST_CASE("Who taps at once has more than a second to turn him back, and gets on from there")
{
	GameRun game("vudadozaze");
	game.Play();
	const auto tapAfter = [&](double seconds)
	{
		game.Seconds(seconds);
		Touches::Press(0, {270, 270});
		game.Frame();
		Touches::Release(0);
	};
	tapAfter(0.3);
	// The first tap turns him where there is no corner; the second, 1.3 seconds later, must still
	// find him on the path.
	tapAfter(1.3);
	game.Seconds(1.5);
	CHECK(Scenes::FindOne<VudadozazeView>()->IsRunning());
}

TEST_CASE("All rounds of a visit have the same path with all that stands on it")
{
	GameRun game("vudadozaze");
	game.Play();
	const std::string first = Landscape();
	RadazTrovapark::Autopilot::Start(1);
	game.Seconds(8);
	RadazTrovapark::Autopilot::Stop();
	CHECK(game.SecondsUntilOver(10) < 6); // who doesn't turn runs off
	// Shows that the landscape did move on during the run, without which the last check would
	// prove nothing.
	CHECK(Landscape() != first);
	game.Again();
	CHECK(Landscape() == first);
}

TEST_CASE("A flag stands where the highest fall was, from the next round on")
{
	GameRun game("vudadozaze");
	game.Play();
	const auto& flag = *Scenes::FindOne<BestFlag>();
	// The flag's own object isn't asked; its first child is what gets switched.
	const auto isShown = [&] { return flag.Owner().Children().front()->IsActive(); };
	CHECK_FALSE(isShown());
	game.SecondsUntilOver();
	// Read before Again, while it is still the place of this round's fall.
	const glm::vec2 fall(Scenes::FindOne<VudadozazeCharacter>()->LastValidPathLocation());
	game.Again();
	CHECK(isShown());
	CHECK(glm::distance(glm::vec2(flag.Owner().Position()), fall) < 0.1f);
}

TEST_CASE("He gets as far at any frame rate, and falls at the same place")
{
	const auto run = [](int framesPerSecond)
	{
		GameRun game("vudadozaze");
		game.Play();
		auto& knight = *Scenes::FindOne<VudadozazeCharacter>();
		game.Frames(2 * framesPerSecond, 1. / framesPerSecond);
		const glm::vec2 under(knight.Owner().Position());
		game.Frames(5 * framesPerSecond, 1. / framesPerSecond);
		return std::pair(under, glm::vec2(knight.LastValidPathLocation()));
	};
	const auto [place, end] = run(60);
	for (const int framesPerSecond : {30, 120})
	{
		const auto [otherPlace, otherEnd] = run(framesPerSecond);
		// On the way he may be some units apart, as frames of different length end at different
		// moments of his step; the place of the fall has to be exactly equal.
		CHECK(glm::distance(place, otherPlace) < 15);
		CHECK(end == otherEnd);
	}
}

TEST_CASE("Imps are worth more at each level that the knight reaches, and a level has points of its own")
{
	GameRun game("vudadozaze");
	game.Play();
	auto& view = *Scenes::FindOne<VudadozazeView>();
	auto& knight = *Scenes::FindOne<VudadozazeCharacter>();
	const glm::vec3 start = knight.Owner().Position();
	struct Log : Object { std::string text; } log;
	// Both events go into one text, so their order is checked as well. The level's 100 points
	// reach the score but don't show up here.
	RadazTrovapark::GameEvents::GameEventDispatcher::AddEventHandler<RadazTrovapark::GameEvents::ScoreEvent>({&log, [&](const auto& hit) { log.text += fmt::format(" {}", hit.ScoreValue); }});
	RadazTrovapark::GameEvents::GameEventDispatcher::AddEventHandler<VudadozazeCharacterEvent>({&log, [&](const auto& reached) { log.text += fmt::format(" level {}", reached.NewLevel); }});
	const auto fight = [&](int imps)
	{
		for (int i = 0; i < imps; ++i)
		{
			knight.EnemyReached(*Scenes::FindOne<VudadozazeCollectable>());
			game.Seconds(0.2); // until the bar has filled
			knight.Owner().SetPosition(start); // he makes no way
		}
		return view.CurrentScore();
	};
	const auto& levels = VudadozazeConfig::Loaded<VudadozazeConfig>()->Data().CharacterLevelUpThresholds;
	const int first = fight(levels[0] - 1);
	CHECK(first == doctest::Approx(20 * (levels[0] - 1)).epsilon(0.1));
	int score = fight(1);
	CHECK(score - first == 20 + 100);
	CHECK(fight(1) - score == 40);
	CHECK(log.text == " 20 20 20 20 level 1 40");
	// One imp of this level was met in the check for 40, so one less is needed. Imps are worth 20
	// at first and 40 after one level; after the third it is 20 * 4 = 80, with no 100 on top.
	score = fight(levels[1] - 1);
	score = fight(levels[2]);
	CHECK(fight(1) - score == 80); // and no level after the last
}

TEST_CASE("A level whose bar fills only while the knight falls still has its points, also in the best score")
{
	GameRun game("vudadozaze");
	game.Play();
	auto& view = *Scenes::FindOne<VudadozazeView>();
	auto& knight = *Scenes::FindOne<VudadozazeCharacter>();
	game.Seconds(1); // he stands on a tile
	// All in one frame, so the bar has no time to fill and the level's 100 points are still
	// missing from score.
	for (int imps = VudadozazeConfig::Loaded<VudadozazeConfig>()->Data().CharacterLevelUpThresholds[0]; imps > 0; --imps) knight.EnemyReached(*Scenes::FindOne<VudadozazeCollectable>());
	const int score = view.CurrentScore();
	knight.m_OnPlayerFell();
	CHECK(view.Owner().Find("Experience")->IsActive()); // one sees it fill
	game.SecondsUntilOver();
	CHECK(view.CurrentScore() == score + 100);
	CHECK(RadazTrovapark::HighScoreManager::Instance().LoadAllTimeHighScore(*view.GameKey()) == score + 100);
}
