/*
 * Tries the ball that hops from record to record in time with the music. Tests press finger 0
 * once, steer it with SteerTo and let frames pass with WaitForLanding, then compare the score and
 * the number of landings. Notes are put on the next record by hand where a test needs them. Rounds
 * are ended by missing a record or by touching a note, and then begun anew or continued.
 */
#include "../GameRun.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/minigames/veruvuv/VeruVuvView.h>

using namespace RadazTrovapark::VeruVuv;

namespace
{

RadazTrovapark::VeruVuv::GameManager& Manager() { return *Scenes::FindOne<RadazTrovapark::VeruVuv::GameManager>(); }

int Score() { return Scenes::FindOne<VeruVuvView>()->CurrentScore(); }

// So many units to the side of the path's middle, with a finger that is down already.
void SteerTo(float x)
{
	// A finger that crosses the whole screen moves the ball by MaxBallDistance, so x = 0 is the
	// middle and half that distance is the right edge.
	const float way = x / Scenes::FindOne<RadazTrovapark::VeruVuv::PlayerController>()->MaxBallDistance() * float(Screen::Width());
	Touches::Move(0, glm::vec2(float(Screen::Width()) / 2 + way, 100));
}

void WaitForLanding(GameRun& game)
{
	// Gives up after 60 frames, since a round that is over brings no more landings.
	const int before = Manager().Landings();
	for (int frame = 0; Manager().Landings() == before && frame < 60; ++frame) game.Frame();
}

}

TEST_CASE("Who steers well scores far more than who steers badly")
{
	const auto bad = GameRun::PlayedBy("veruvuv", 0), good = GameRun::PlayedBy("veruvuv", 1);
	CHECK(good.score > bad.score * 2);
}

TEST_CASE("The ball lands on the beat at any frame rate")
{
	for (int framesPerSecond : {30, 60, 120})
	{
		CAPTURE(framesPerSecond);
		GameRun game("veruvuv");
		game.Play();
		// Multiplied before it is divided, as these are whole numbers: 30 * 22 / 10 is 66 frames,
		// or 2.2 seconds.
		game.Frames(framesPerSecond * 22 / 10, 1. / framesPerSecond);
		CHECK(Manager().Landings() == 4);
		CHECK(Score() == 2 + 3 + 4 + 5);
	}
}

TEST_CASE("When the music has got ahead, the ball is back on its beat after a few hops")
{
	GameRun game("veruvuv");
	game.Play();
	RadazTrovapark::Autopilot::Start(1);
	game.Frames(120);
	AudioSource& music = Radaz::Audio::AudioManager::Instance().PlayingMusicAudioSource();
	music.SetPosition(music.Position() + 0.2f);
	for (int landing = 0; landing < 8; ++landing) WaitForLanding(game);
	// A beat lasts half a second, so the 0.2 seconds were 0.4 of a beat. Just after a landing,
	// less than 0.1 may be left, to either side.
	const float beats = music.Position() / 0.5f;
	CHECK(std::abs(beats - std::round(beats)) < 0.1f);
}

TEST_CASE("Hits in the middle are worth more and more, until one lands beside it")
{
	GameRun game("veruvuv");
	game.Play();
	Touches::Press(0, glm::vec2(float(Screen::Width()) / 2, 100));
	int score = 0;
	// 0.4 still counts as the middle and goes on with the row, while -1 lands on the record for
	// one point and ends it.
	for (const auto& [x, points] : {std::pair(0.f, 2), {0.4f, 3}, {-1.f, 1}, {0.f, 2}})
	{
		CAPTURE(x);
		game.Frame();
		SteerTo(x);
		WaitForLanding(game);
		CHECK(Score() == (score += points));
	}
	Touches::ReleaseAll();
}

TEST_CASE("A record that is missed and a sour note end the round, and again begins a new one")
{
	GameRun game("veruvuv");
	game.Play();
	Touches::Press(0, glm::vec2(float(Screen::Width()) / 2, 100));
	game.Frame();
	SteerTo(2);
	CHECK(game.SecondsUntilOver(5) < 2.5);
	Touches::ReleaseAll();
	CHECK(Score() == 0);

	game.Again();
	WaitForLanding(game);
	CHECK(Score() == 2);
	// NextPlatform gives a const record, and only the tests change its notes.
	const_cast<PathController&>(Manager().NextPlatform()).PutNotes(true, false);
	WaitForLanding(game);
	CHECK(Score() == 5); // there is room beside one
	const_cast<PathController&>(Manager().NextPlatform()).PutNotes(true, true);
	Touches::Press(0, glm::vec2(float(Screen::Width()) / 2, 100));
	game.Frame();
	SteerTo(0.8f);
	CHECK(game.SecondsUntilOver(5) < 2.5);
	Touches::ReleaseAll();
	CHECK(Score() == 5);
}

TEST_CASE("A round that is continued keeps its points, and the ball hops on straight ahead from where it was lost")
{
	for (const bool isNote : {false, true})
	{
		CAPTURE(isNote);
		GameRun game("veruvuv");
		game.Play();
		Touches::Press(0, glm::vec2(float(Screen::Width()) / 2, 100));
		for (int landing = 0; landing < 6; ++landing) WaitForLanding(game);
		if (isNote) const_cast<PathController&>(Manager().NextPlatform()).PutNotes(true, true);
		SteerTo(isNote ? Manager().NextPlatform().Owner().Position().x + 0.8f : 4);
		game.SecondsUntilOver(5);
		Touches::ReleaseAll();
		const int landings = Manager().Landings(), score = Score();
		Manager().SetContinueGame();
		// NextPlatform() is record landings + 1, so the one nine farther on is landings + 10.
		CHECK(Manager().NextPlatform(9).Owner().Position().z == PathController::PATH_SPACE * float(landings + 10)); // as far ahead as before
		game.Seconds(0.6 + 3 * 0.5 + 0.2);
		CHECK(Manager().Landings() == landings + 3);
		// The points stay, but the row of good hits begins again at 2.
		CHECK(Score() == score + 2 + 3 + 4);
	}
}
