/*
 * Plays the same seeded round after one press and after four, and compares whether it lasted 8
 * seconds, the score and whether a tap hint is there.
 */
#include "GameRun.h"
#include <game/frame/hints/TapHint.h>

TEST_CASE("PLAY pressed four times is as good as once")
{
	const auto roundAfter = [](const std::string& scene, int presses)
	{
		GameRun game(scene, 3); // a hint is due at once
		const auto press = [&]
		{
			Engine::Touches::Press(0, {270, 200});
			game.Frames(4);
			Engine::Touches::Release(0);
		};
		game.Play([&]
		{
			game.Seconds(2);
			press();
		});
		// The first press falls on the start screen, which Play closes right after it, so these
		// come while the round runs.
		for (int again = 1; again < presses; ++again)
		{
			game.Seconds(0.2);
			press();
		}
		const double seconds = game.SecondsUntilOver(8);
		const auto* hint = Scenes::FindOne<RadazTrovapark::Hints::TapHint>();
		return std::tuple(seconds >= 8, Scenes::FindOne<RadazTrovapark::ScoreText>()->Number(), hint != nullptr);
	};
	for (const std::string scene : {"dizuzidid", "dovozodevo", "rodezerer", "vazereziz", "vodevidav", "vudadozaze"})
	{
		CAPTURE(scene);
		CHECK(roundAfter(scene, 4) == roundAfter(scene, 1));
	}
}
