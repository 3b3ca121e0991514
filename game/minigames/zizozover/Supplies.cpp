/*
 * Stocks both pools at waking, 40 of each, and has whatever is given back switched off.
 */
#include "Supplies.h"

namespace RadazTrovapark::ZizoZover
{

REGISTER(Supplies)

namespace { constexpr int UsualCount = 40; } // of each: more are hardly ever needed

void Supplies::OnWake()
{
	Blocks.ActionOnRelease.Add(this, [](Block* block) { block->Owner().SetActive(false); });
	Coins.ActionOnRelease.Add(this, [](Coin* coin) { coin->Owner().SetActive(false); });
	Blocks.Fill(UsualCount);
	Coins.Fill(UsualCount);
}

}
