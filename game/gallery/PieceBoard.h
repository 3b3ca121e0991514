#pragma once
#include <Radaz.UI.Scrollers/Draggable/DraggableItemContainerManager.h>
#include <Radaz.UI.Scrollers/ItemManager.h>

namespace RadazTrovapark::Gallery
{

// Keeps what is pulled out of a tray and dropped above it; with two fingers it can be turned and resized there. The bin
// takes all of it away again.
class PieceBoard : public Radaz::UI::Scrollers::ItemManager
{
protected:
	void OnStart() override;
	void OnItemTouchDrop(Radaz::UI::Scrollers::ItemContainer& container) override;

private:
	Ref<SceneObject> m_Edge; // of the tray; what is dropped below it goes back
	Ref<Radaz::UI::Components::UIButton> m_Bin;

	FIELDS(m_Edge, m_Bin)
};

}
