#pragma once

namespace Radaz::Saving { class SaveManager; }

namespace Radaz::AgeGates
{

// How old the player says to be. Nothing is known until a gate has asked, and then only the year.
class UserInfo
{
public:
	struct SaveManagerKeys
	{
		static constexpr const char* BirthYear = "BIRTHYEAR";
	};

	int AdulthoodAge = 0; // 0: nobody has said one, and everybody counts as a child
	int BirthYear = 0;

	void Load(Saving::SaveManager& manager);
	void Save(Saving::SaveManager& manager) const;
	int Age() const { return GetAgeInYears(BirthYear); }
	bool IsUnderage() const { return AdulthoodAge < 1 || Age() < 1 || Age() < AdulthoodAge; }

	static int GetAgeInYears(int birthYear);
};

}
