#pragma once
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <functional>
#include <set>

namespace Radaz::Downloads::Manifest { class Manifest; }

namespace Radaz::Downloads::Debug
{

// For developers: what is being downloaded and what is on the device, and buttons that bring it up to date. The developers'
// menu opens it; from then on a button in the corner does. There is none in the build for players.
class DebugWindow : public Patterns::Singleton::SingletonComponent<DebugWindow>
{
public:
	void Show() { m_IsShowing = true; }
	void Hide() { m_IsShowing = false; }
	static void ClearAll(); // that was downloaded
	static std::function<bool()>& ShouldShowDebugButton(); // the app's own word on the button; it sets it

protected:
	void Initialize() override;
	void OnFrame() override;

private:
	enum class TabType { Overview, Server, Local, Console };

	void DrawOpeningButton();
	void DrawWindow();
	void DrawOverview();
	void DrawManifest(const Manifest::Manifest& manifest);
	void DrawRemoval(const std::string& path);
	void DrawConsole();
	void DrawProgress(float ratio, std::string_view text);
	void DrawLine(std::string_view text);
	bool DrawButton(std::string_view text, bool isEnabled = true, int column = 0, int columns = 1); // the last one of a row ends it
	Routine ForgetPendingDelete(std::string path);

	bool m_IsShowing = false, m_KeepAtBottom = false;
	TabType m_ActiveTab = TabType::Overview;
	std::set<std::string> m_PendingDelete; // until it is confirmed, or three seconds long
	float m_Scroll = 0, m_Row = 0, m_Y = 0; // pixels

	FIELDS()
};

}
