#pragma once
#include <Radaz.UI.Scrollers/ItemManager.h>

namespace RadazTrovapark::Gallery
{

// Keeps what is pulled out of a tray and dropped above it; with two fingers it can be turned and resized there.
class PieceBoard : public Radaz::UI::Scrollers::ItemManager
{
protected:
	void OnItemTouchDrop(Radaz::UI::Scrollers::ItemContainer& container) override;

private:
	Ref<SceneObject> m_Edge; // of the tray; what is dropped below it goes back

	FIELDS(m_Edge)
};

}
