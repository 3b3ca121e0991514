/*
 * Flies the drill through its tunnel and checks what an open or a folded saw survives, when hints
 * show, how rings are paid and how levels go on. A finger held down opens the saw, and letting go
 * folds it. Tunnel starts the game with a fixed seed, and Put sets an obstacle a known way ahead,
 * so a case can tell from the speed when the drill gets there. Points and levels are tested by
 * calling the drill's events directly, without flying.
 */
#include "../GameRun.h"
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/minigames/rirozarar/RiroZArarView.h>

using namespace RadazTrovapark::RiroZArar;

namespace
{

void Hold() { Touches::Press(0, glm::vec2(Screen::Width(), Screen::Height()) / 2.f); }

struct Tunnel : GameRun
{
	Tunnel() : GameRun("rirozarar", 2) { Play(); } // a tunnel that begins wide

	PlayerController& Drill() const { return *Scenes::FindOne<PlayerController>(); }
	RiroZArarView& View() const { return *Scenes::FindOne<RiroZArarView>(); }
	GameManager& Game() const { return *Scenes::FindOne<GameManager>(); }

	// So many units ahead of the drill, which flies 5 a second.
	void Put(const std::string& prefab, float ahead) const
	{
		Copy(Resources::Need<SceneObject>("Prefabs/rirozarar/" + prefab), Drill().Owner().Position() + glm::vec3(0, ahead, 0), &Scenes::FindOne<PipeGenerator>()->Owner());
	}
};

}

TEST_CASE("Who lets go in time lives three times as long as who is late, and scores more")
{
	const auto bad = GameRun::PlayedBy("rirozarar", 0), good = GameRun::PlayedBy("rirozarar", 1);
	CHECK(bad.seconds < 20);
	// A little less than the title says, which leaves room for chance.
	CHECK(good.seconds > bad.seconds * 2.5);
	CHECK(good.score > bad.score * 2);
}

TEST_CASE("A folded saw gets through shutters and into narrow tunnels, an open one through jelly")
{
	// The last number is how long the drill is invulnerable. It gets to the obstacle after 0.6
	// seconds, so 2 seconds cover a shutter or jelly and 0.1 has run out by then. Narrow tunnels
	// break an open saw even so, as the last case shows.
	struct
	{
		const char* inTheWay;
		bool isOpen, breaks;
		float invulnerableFor = 0; // seconds
	} const cases[] = {{"Grump", false, false}, {"Grump", true, true}, {"Cork", true, false}, {"Cork", false, true}, {"Medium", false, false}, {"Medium", true, true}, {"Small", true, false},
		{"Grump", true, false, 2}, {"Cork", false, false, 2}, {"Grump", true, true, 0.1f}, {"Medium", true, true, 2}};
	for (const auto& each : cases)
	{
		CAPTURE(each.inTheWay);
		CAPTURE(each.isOpen);
		Tunnel tunnel;
		if (each.isOpen) Hold();
		tunnel.Drill().Invulnerable(each.invulnerableFor);
		tunnel.Put(each.inTheWay, 3);
		// The drill flies 5 units in this time, well past an obstacle at 3.
		tunnel.Seconds(1);
		CHECK(tunnel.Drill().IsBroken() == each.breaks);
	}
}

TEST_CASE("Who holds from the first moment on cuts his way through all that has been laid out before")
{
	Tunnel tunnel;
	// Pressed once for all rounds: the finger stays down while the game is reset and started
	// again.
	Hold();
	for (int round = 0; round < 12; ++round)
	{
		tunnel.Game().ResetGame();
		tunnel.Game().PlayGame();
		tunnel.Seconds(2.2); // past the second section's beginning
		REQUIRE_FALSE(tunnel.Drill().IsBroken());
	}
}

TEST_CASE("A finger on the home button opens no saw")
{
	Tunnel tunnel;
	const SceneObject& home = *Scenes::FindObject("HomeButton");
	Touches::Press(0, glm::vec2(Camera::ThatShows(home.Layer())->WorldToScreen(home.Position())));
	// A shutter breaks an open saw, so getting through shows that the touch has left it folded.
	tunnel.Put("Grump", 3);
	tunnel.Seconds(1);
	CHECK_FALSE(tunnel.Drill().IsBroken());
}

TEST_CASE("Who changes his mind between a shutter's teeth is lost")
{
	// The round without a change shows that letting go at this moment is in time, so only the
	// second press can be what breaks the drill.
	for (const bool doesChange : {false, true})
	{
		Tunnel tunnel;
		Hold();
		tunnel.Put("Grump", 3);
		tunnel.Seconds(0.4);
		Touches::Release(0);
		// 0.6 seconds since the shutter was put 3 units ahead: the drill is just between its
		// teeth.
		tunnel.Seconds(0.2);
		if (doesChange) Hold();
		tunnel.Seconds(0.4);
		CHECK(tunnel.Drill().IsBroken() == doesChange);
	}
}

TEST_CASE("Before a shutter a hand lets go for a new player, and for nobody else, while time goes on as ever")
{
	Tunnel tunnel;
	// The order matters: the first pass ends with points and a finished run, and the second needs
	// a player who has played.
	for (const bool isNew : {true, false})
	{
		CAPTURE(isNew);
		if (!isNew) tunnel.Again();
		const SceneObject& hand = *Scenes::FindOne<RiroZArarView>()->Owner().Find("LetsGo");
		Hold();
		tunnel.Put("Grump", 9);
		// The shutter is still 8.5 units away, too far for a warning; half a second later it's 6.
		tunnel.Seconds(0.1);
		CHECK_FALSE(hand.IsActive());
		tunnel.Seconds(0.5);
		CHECK(tunnel.Drill().IsInDanger());
		CHECK(hand.IsActive() == isNew);
		CHECK(Time::Scale() == 1);
		Touches::Release(0);
		tunnel.Frames(2);
		CHECK_FALSE(hand.IsActive());
		tunnel.View().AddScore(300);
		tunnel.View().EndRun();
	}
}

TEST_CASE("Who doesn't hold in his first round is shown how until he does, but not where he has to let go")
{
	Tunnel tunnel;
	const SceneObject& hand = *Scenes::FindOne<RiroZArarView>()->Owner().Find("Holds");
	tunnel.Seconds(0.4);
	CHECK(hand.IsActive());
	Hold();
	tunnel.Frames(2);
	CHECK_FALSE(hand.IsActive());
	Touches::Release(0);
	tunnel.Put("Grump", 8);
	// The shutter is about 2 units ahead now. No finger is down, which would otherwise bring the
	// hint back.
	tunnel.Seconds(1.2);
	CHECK(tunnel.Drill().IsNarrowAhead());
	CHECK_FALSE(hand.IsActive());
}

TEST_CASE("Eleven rings cut in one section are worth more from then on, until one is missed or a section isn't finished")
{
	Tunnel tunnel;
	PlayerController& drill = tunnel.Drill();
	// Reports the crossings straight to the drill and returns just the points they brought. A ring
	// is worth 11 at first, so 11 rings give 121.
	const auto cross = [&](int rings, bool isCut)
	{
		const int before = tunnel.View().CurrentScore();
		for (int i = 0; i < rings; ++i) drill.PropsCrossed(*Scenes::FindOne<PropLine>(), isCut);
		return tunnel.View().CurrentScore() - before;
	};
	drill.PipeEntered();
	CHECK(cross(11, true) == 121);
	drill.PipeEntered();
	CHECK(cross(11, true) == 121); // once the usual points
	drill.PipeEntered();
	// 22 a ring by now. With ten the section is one short, so the next one pays 11 again.
	CHECK(cross(10, true) == 220);
	drill.PipeEntered();
	CHECK(cross(1, true) == 11);
	// More full sections than it takes to reach the highest worth, five times 11.
	for (int section = 0; section < 8; ++section)
	{
		drill.PipeEntered();
		cross(11, true);
	}
	CHECK(cross(1, true) == 55); // more it never gets
	CHECK(cross(1, false) == 0);
	CHECK(cross(1, true) == 11);
}

TEST_CASE("A finish comes when a level's points are nearly there, and the next level is faster")
{
	Tunnel tunnel;
	const auto finishes = [] { return Scenes::FindObject("Gate") ? 1 : 0; };
	// Nine rings make 99 points, too few for a finish however many sections follow. Three more
	// make 132, and the next section brings it.
	for (int i = 0; i < 9; ++i) tunnel.Drill().PropsCrossed(*Scenes::FindOne<PropLine>(), true);
	for (int i = 0; i < 3; ++i) tunnel.Drill().PipeEntered();
	CHECK(finishes() == 0);
	for (int i = 0; i < 3; ++i) tunnel.Drill().PropsCrossed(*Scenes::FindOne<PropLine>(), true);
	tunnel.Drill().PipeEntered();
	CHECK(finishes() == 1);
	tunnel.Drill().FinishCrossed();
	CHECK(tunnel.Game().Level() == 2);
	tunnel.Seconds(4);
	// A tenth faster than the 5 of the first level.
	CHECK(tunnel.Drill().Speed() == doctest::Approx(5.5));
}

TEST_CASE("The drill is as far and has cut as much at any frame rate")
{
	const auto after = [](int framesPerSecond)
	{
		Tunnel tunnel;
		Hold();
		// Three seconds at any rate, only cut into more or fewer frames.
		tunnel.Frames(framesPerSecond * 3, 1. / framesPerSecond);
		return std::pair(tunnel.Drill().Owner().Position().y, tunnel.View().CurrentScore());
	};
	const auto usual = after(60);
	for (const int framesPerSecond : {30, 120})
	{
		CHECK(after(framesPerSecond).first == doctest::Approx(usual.first).epsilon(0.01));
		// The way may differ by about 1 %, but the points must be the same, so no ring may be lost
		// or counted twice between frames.
		CHECK(after(framesPerSecond).second == usual.second);
	}
}
