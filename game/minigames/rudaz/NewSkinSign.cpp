/*
 * Pops up for 2.2 seconds with a sound, names the virus now selected and counts the unlocked ones
 * against all there are. The progression must be up to date before Show() is called.
 */
#include "NewSkinSign.h"
#include <Radaz.Audio/AudioManager.h>
#include <fmt/format.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(NewSkinSign)

namespace { constexpr float ShowTime = 2.2f; }

void NewSkinSign::Show(const ViralProgression& progression)
{
	Need<PopIn>().ShowFor(ShowTime);
	m_Name->SetKey(LocalizedKeyOf(progression.CurrentVirusSelected()));
	m_UnlockVirusCounter->UpdateText(fmt::format("{}/{}", progression.NumberOfUnlockedViruses(), ViralProgression::NumberOfViruses));
	Radaz::Audio::AudioManager::Instance().PlaySFX("rudaz/germ_skin");
}

}
