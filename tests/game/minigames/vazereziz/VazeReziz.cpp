#include "../GameRun.h"

TEST_CASE("Who swings well lives and scores many times as much as who swings badly")
{
	const auto bad = GameRun::PlayedBy("vazereziz", 0), good = GameRun::PlayedBy("vazereziz", 1);
	CHECK(good.seconds > bad.seconds * 5);
	CHECK(good.score > bad.score * 5);
}
