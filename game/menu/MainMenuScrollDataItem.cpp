/*
 * Sorts a list's entries by readiness first and leaves ties to ScrollDataItem.
 */
#include "MainMenuScrollDataItem.h"
#include <engine/core/Log.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(MainMenuScrollDataItem)

void MainMenuScrollDataItem::OnWake()
{
	ScrollDataItem::OnWake();
	if (m_IsReady) ToBeDisplayed->Need<MeshRenderer>().OwnMaterial()->SetColor({0, 1, 0, 1});
}

int MainMenuScrollDataItem::CompareTo(const ScrollDataItem& other) const
{
	const auto* item = dynamic_cast<const MainMenuScrollDataItem*>(&other);
	// An entry of another type is logged and counts as equal.
	if (!item) Log::Warning("CompareTo: Object is not an ScrollDataItem", {}, this);
	if (!item) return 0;
	// Ready against not ready gives -1, the reverse 1.
	return m_IsReady == item->m_IsReady ? ScrollDataItem::CompareTo(other) : m_IsReady ? -1 : 1;
}

}
