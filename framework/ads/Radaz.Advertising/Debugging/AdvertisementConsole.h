#pragma once
#include <Radaz.Debugging/GUIWindow.h>
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <optional>

namespace Radaz::Advertising::Debugging
{

// Where ads tell what they do, and why none comes. Nobody hears it unless a developer wants to: `ads log` in a script has it in
// the app's log, and the developers' menu opens a window with the latest lines, of one level or of all. In the build for players
// there is no window.
class AdvertisementConsole : public Patterns::Singleton::SingletonComponent<AdvertisementConsole>
{
public:
	enum class eLevel { SUCCESS, INFO, WARNING, ERROR };

	static bool IsEnabled(); // the app's log has it, too
	static void SetIsEnabled(bool isEnabled);
	static void LogMessage(eLevel level, std::string_view text); // never as an error in the app's log
	static void ClearConsole();

	void Show() { m_IsShown = true; } // from then on a button at the top does, too
	void Hide() { m_IsShown = false; }

protected:
	void OnFrame() override;

private:
	void DrawWindow();

	Radaz::Debugging::GUIWindow m_Window;
	std::optional<eLevel> m_Filter; // none: all levels
	bool m_IsShown = false;

public:
	FIELDS()
};

}
