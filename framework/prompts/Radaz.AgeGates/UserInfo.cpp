/*
 * Keeps the birth year in the save and turns it into an age.
 */
#include "UserInfo.h"
#include "AgeGateTypes.h"
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Types/Errors.h>

namespace Radaz::AgeGates
{

void UserInfo::Load(Saving::SaveManager& manager) { BirthYear = manager.Load(SaveManagerKeys::BirthYear, 0); }

void UserInfo::Save(Saving::SaveManager& manager) const { manager.Save(SaveManagerKeys::BirthYear, BirthYear); }

int UserInfo::GetAgeInYears(int birthYear)
{
	if (birthYear < 0) throw ArgumentOutOfRangeError("birthYear");
	// Counts calendar years, so before the birthday it is one too high; future years give 0.
	return std::max(AgeGateUtilities::CurrentYear() - birthYear, 0);
}

}
