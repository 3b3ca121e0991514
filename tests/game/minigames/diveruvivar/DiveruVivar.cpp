/*
 * Tests a tower of 120 blocks that is taken apart by colour. BlockTower starts the round and lets
 * 3 seconds pass before a test touches anything, and each test has a tower of its own. Apart from
 * the first test, where the autopilot throws, blocks are hit or cleared by direct calls, beginning
 * at the end of the list, which is the top of the tower.
 */
#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/minigames/diveruvivar/DiveruVivarController.h>
#include <game/minigames/diveruvivar/DiveruVivarShootingController.h>

using namespace RadazTrovapark::DiveruVivar;
using RadazTrovapark::eGames;
using RadazTrovapark::HighScoreManager;

namespace
{

struct BlockTower : GameRun
{
	BlockTower() : GameRun("diveruvivar")
	{
		Play();
		Seconds(3);
	}

	static DiveruVivarController& Game() { return *Scenes::FindOne<DiveruVivarController>(); }
	static int Level() { return HighScoreManager::Instance().LoadCurrentLevelID(eGames::DIZA_DIDOVO); }
	static int Standing()
	{
		const auto& tower = Game().Tower();
		return int(std::count_if(tower.begin(), tower.end(), [](const auto* block) { return block->IsInPlay(); }));
	}
	static TOWER_COLOR Other(TOWER_COLOR color) { return Game().GetUsableColorExcluding(color); }
};

}

TEST_CASE("Who throws well wins the first level with balls to spare, and the second one waits")
{
	BlockTower tower;
	RadazTrovapark::Autopilot::Start(1);
	// 60 would mean that it isn't over, as SecondsUntilOver gives up there.
	CHECK(tower.SecondsUntilOver() < 30);
	CHECK(BlockTower::Level() == 1);
	CHECK(Scenes::FindOne<DiveruVivarShootingController>()->ProjectileCount() > 0);
	// Otherwise it would play on in the second level, which is to be found just begun.
	RadazTrovapark::Autopilot::Stop();
	tower.Again();
	CHECK(BlockTower::Game().Level() == 1);
	CHECK_FALSE(BlockTower::Game().IsOver());
}

TEST_CASE_FIXTURE(BlockTower, "A tower stands still until a ball of the right colour hits it; then neighbours of that colour go, too")
{
	CHECK(Standing() == 120);
	DiveruVivarBlock* block = *(Game().Tower().end() - 10);
	CHECK_FALSE(block->GetHit(Other(block->Color()), true));
	Seconds(0.5);
	CHECK(Standing() == 120);
	// Looks for two alike side by side among the last 15. The lambda takes the list's own element
	// by reference, because (&each)[1] reads the one behind it, and the search stops one short of
	// the end for the same reason.
	const auto alike = std::find_if(Game().Tower().end() - 15, Game().Tower().end() - 1, [](DiveruVivarBlock* const& each) { return each->Color() == (&each)[1]->Color(); });
	REQUIRE(alike != Game().Tower().end() - 1);
	CHECK((*alike)->GetHit((*alike)->Color(), true));
	CHECK_FALSE((*alike)->GetHit((*alike)->Color(), true)); // it has gone
	(*alike)->ClearBlock(); // a bomb beside it changes nothing
	Seconds(0.3);
	CHECK((*alike)->HasBeenHit());
	CHECK(alike[1]->HasBeenHit());
}

TEST_CASE_FIXTURE(BlockTower, "Rows wake up as the tower gets lower, down to the last one")
{
	for (int times = 0; times < 8; ++times)
	{
		// Goes for all but the first 15 in every pass, so rows that wake up after one pass are
		// reached by the next.
		std::for_each(Game().Tower().begin() + 15, Game().Tower().end(), [](auto* block) { block->ClearBlock(); });
		Seconds(0.5);
	}
	CHECK(Standing() == 15);
}

TEST_CASE_FIXTURE(BlockTower, "Out of balls, the level is the same again, and the bar remembers the best try")
{
	const auto& blocks = Game().Tower();
	// A fifth of 120 is 24 blocks, saved below as a best try of 20, in percent.
	std::for_each(blocks.end() - ptrdiff_t(blocks.size() / 5), blocks.end(), [](auto* block) { block->ClearBlock(); });
	Game().StartLoseGameTimer();
	CHECK(SecondsUntilOver() < 6);
	const auto& over = *Radaz::Flow::FlowManager::Instance().CurrentView();
	CHECK(over.GetParameter<int>("LEVEL_INDEX_PARAMETER") == 0); // is reported, counted from 0
	CHECK(over.GetParameter<int>("LEVEL_NUMBER") == 1);          // is shown
	for (auto* block : Game().Tower()) block->ClearBlock(); // too late
	CHECK(Level() == 0);
	CHECK(Radaz::Saving::SaveManager::Instance().Load("DIVERU_VIVAR_LEVEL_BEST_0", 0) == 20);
	Again();
	Seconds(3);
	CHECK(Standing() == 120);
}
