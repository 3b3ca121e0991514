#include "GameRun.h"

TEST_CASE("PLAY pressed three times is as good as once")
{
	const auto roundAfter = [](const std::string& scene, int presses)
	{
		GameRun game(scene);
		const auto press = [&]
		{
			Engine::Touches::Press(0, {270, 200});
			game.Frames(4);
			Engine::Touches::Release(0);
		};
		game.Play(press);
		for (int again = 1; again < presses; ++again)
		{
			game.Seconds(0.25);
			press();
		}
		const double seconds = game.SecondsUntilOver(8);
		return std::pair(seconds >= 8, Scenes::FindOne<RadazTrovapark::ScoreText>()->Number());
	};
	for (const std::string scene : {"dizuzidid", "dovozodevo", "vazereziz", "vudadozaze"})
	{
		CAPTURE(scene);
		CHECK(roundAfter(scene, 3) == roundAfter(scene, 1));
	}
}
