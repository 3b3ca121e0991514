/*
 * Binds a toggle switch to the haptic feedback generator: loading asks whether it is enabled,
 * saving tells it so, and the row stores nothing itself.
 */
#include <Radaz.Settings/Views/Sections/SettingsSection.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazStudios::Settings::Views::Sections
{

// The settings' row for vibration.
class HapticFeedbackSection : public Radaz::Settings::Views::Sections::ToggleSwitchSection
{
protected:
	bool LoadState() override { return HapticFeedbackGenerator::Instance().IsEnabled(); }
	void SaveState(bool isOn) override { HapticFeedbackGenerator::Instance().SetIsEnabled(isOn); }

	FIELDS()
};
REGISTER(HapticFeedbackSection)

}
