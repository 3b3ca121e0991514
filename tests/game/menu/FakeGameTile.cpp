/*
 * Plays a timeline of reveal steps on a copied tile and compares a short description of the tile
 * after each step with the expected one.
 */
#include "TestRun.h"
#include <game/menu/FakeGameTile.h>

using namespace RadazTrovapark;
using namespace RadazTrovapark::MainMenu;

TEST_CASE("A tile's timeline says what the game is, breaks the tile up and mends it, and lets others go on before it is over")
{
	TestRun run;
	run.AddFile("scenes/tile.xml", R"(<scene uses="Engine RadazTrovapark.MainMenu"><copy of="Prefabs/menu/OpenTile" name="Tile"><FakeGameTile m_ShowAnimationValues="0 2"/><Timeline m_Duration="3"/>
		<GameRevealAsset at="0.1" m_RevealStep="SET_LEAVING_SOON_TITLE"/>
		<GameRevealAsset at="0.3" m_RevealStep="SET_COMING_SOON_TITLE"/>
		<GameRevealAsset at="0.5" m_RevealStep="GLITCH_ALL_ON"/>
		<GameRevealAsset at="0.7" m_RevealStep="GLITCH_ALL_OFF"/>
		<GameRevealAsset at="0.9" m_RevealStep="SET_NEW_GAME_TITLE"/>
		<GameRevealAsset at="1.1" m_RevealStep="PLAY_ANIMATION_END_CALLBACK"/></copy></scene>)");
	run.KeepAppsFiles();
	Scenes::Load("tile");
	auto* tile = Scenes::FindOne<FakeGameTile>();
	tile->SetupTile(eGames::PINBALL, TileTag::eGameStatus::DEFAULT, true, {});
	int ended = 0;
	tile->Show([&] { ++ended; });
	// Puts all that a step can change into one text: the title's key or a dash without a tag, then
	// "soon", "broken" and the number of callbacks so far.
	const auto look = [&]
	{
		const TileTag* tag = tile->Owner().GetBelow<TileTag>();
		const bool isBroken = tile->Owner().GetBelow<MeshRenderer>()->OwnMaterial()->IsKeywordEnabled("USE_GLITCH");
		return fmt::format("{}{}{} {}", tag ? tag->Owner().GetBelow<Radaz::UI::Components::Text::LocalizedText>()->LocalizedKey : "-", tile->Need<OpenTile>().IsComingSoon() ? " soon" : "", isBroken ? " broken" : "", ended);
	};
	// The looks fall at 0, 0.2 and so on up to 1.2 seconds, midway between the steps at 0.1, 0.3
	// and so on up to 1.1.
	for (const char* expected : {"- 0", "MM_TILETITLE_LASTCHANCE 0", "- soon 0", "- soon broken 0", "- soon 0", "MM_TILETITLE_NEW 0", "MM_TILETITLE_NEW 1"})
	{
		CHECK(look() == expected);
		run.Seconds(0.2);
	}
	run.Seconds(2);
	// By now 3.4 seconds have passed, so the timeline of 3 seconds is over, and its end has not
	// called back a second time.
	CHECK(ended == 1);
	CHECK_FALSE(tile->IsAnimating());
}
