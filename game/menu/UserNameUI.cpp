/*
 * Splits a full name at its first blank and puts the halves on two lines, starting with the saved
 * name.
 */
#include "UserNameUI.h"
#include <game/meta/names/NameGenerationService.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(UserNameUI)

void UserNameUI::OnEnable() { ShowName(NameGeneration::NameGenerationService::GetSavedFullName()); }

void UserNameUI::ShowName(const std::string& fullName)
{
	// Without a blank the whole name goes above.
	const size_t blank = fullName.find(' ');
	m_TitleText->UpdateText(fullName.substr(0, blank));
	m_UsernameText->UpdateText(blank == std::string::npos ? "" : fullName.substr(blank + 1));
}

}
