/*
 * Lets a developer jump to a level in debug builds; Tab shows or hides the field and fills it with
 * the current level again.
 */
#include "TangramDebugMenu.h"
#include <engine/core/App.h>
#include <engine/device/Touches.h>
#include <engine/files/NumberText.h>
#include <engine/overlay/Overlay.h>

namespace RadazTrovapark::Tangram
{

REGISTER(TangramDebugMenu)

void TangramDebugMenu::OnFrame()
{
	if (!App::IsDebugBuild()) return;
	if (Keys::WasPressed(Key::Tab))
	{
		m_IsShown = !m_IsShown;
		UpdateValues();
	}
	if (!m_IsShown) return;
	Overlay::TextField({0, 0}, {160, 60}, m_Level);
	if (Overlay::Button({162, 0}, {160, 60}, "Load level")) LoadLevel();
}

void TangramDebugMenu::UpdateValues() { m_Level = std::to_string(m_Controller->CurrentLevel()); }

void TangramDebugMenu::LoadLevel()
{
	// Text that is no number loads the current level anew. The controller may limit the number, so
	// the field is refreshed afterwards.
	m_Controller->DebugLoadPuzzle(ReadInt(m_Level).value_or(m_Controller->CurrentLevel()));
	UpdateValues();
}

}
