/*
 * Follows a player's private id from its making to its removal. Clear makes RadazUserData drop
 * what it holds, so the next PrivateId has to go back to what SaveManager has stored.
 */
#include "TestRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UserData/RadazUserData.h>

using namespace Radaz::UserData;
using Radaz::Saving::SaveManager;

TEST_CASE("The player's random name stays, and moves from where older versions kept it")
{
	TestRun run;
	const std::string id = RadazUserData::Instance().PrivateId();
	CHECK(id.size() == 36);
	CHECK(RadazUserData::Instance().NewPrivateId());
	CHECK(SaveManager::Instance().Load(UserDataManager::BackupKeysSaveKey, "") == RadazUserData::PrivateSaveKey);
	RadazUserData::Instance().Clear();
	CHECK(RadazUserData::Instance().PrivateId() == id);
	CHECK_FALSE(RadazUserData::Instance().NewPrivateId());
	CHECK_FALSE(run.Logged(id)); // it says who plays

	SaveManager::Instance().Save("RadazNetwork", R"({"RadazID":"old-one","Other":1})");
	RadazUserData::Instance().Clear();
	// The id in the old place wins over the one kept so far. It is also taken out of the JSON
	// there, while Other stays.
	CHECK(RadazUserData::Instance().PrivateId() == "old-one");
	CHECK(SaveManager::Instance().Load("RadazNetwork", "") == R"({"Other":1})");

	RadazUserData::Instance().RemovePrivateId();
	CHECK(SaveManager::Instance().Load(UserDataManager::BackupKeysSaveKey, "none").empty());
	RadazUserData::Instance().Clear();
	CHECK(RadazUserData::Instance().NewPrivateId());
}
