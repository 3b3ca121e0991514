/*
 * Turns a tray item that is dropped at the edge or above it into a free piece with a controller of
 * its own. The bin's button has the container manager destroy the containers instead.
 */
#include "PieceBoard.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.UI.Scrollers/Draggable/DraggableScrollItemController.h>
#include <Radaz.UI.Scrollers/Draggable/TransformableController.h>
#include <engine/animation/Tween.h>

using namespace Radaz::UI::Scrollers::Draggable;

namespace RadazTrovapark::Gallery
{

REGISTER(PieceBoard)

void PieceBoard::OnStart()
{
	ItemManager::OnStart();
	m_Bin->ButtonFiredResponse.Add(this, [this] { Need<DraggableItemContainerManager>().DestroyDraggableItemContainer(nullptr); });
}

void PieceBoard::OnItemTouchDrop(Radaz::UI::Scrollers::ItemContainer& container)
{
	SceneObject* piece = dynamic_cast<DraggableItemContainer&>(container).DraggedItem();
	// Leaving here, before the piece is taken out, is what keeps it with its container.
	if (!piece || piece->Position().y < m_Edge->Position().y) return;
	dynamic_cast<DraggableItemContainer&>(container).TakeDraggedItem();
	piece->SetLocalScale(1);
	auto* controller = piece->Add<TransformableController>();
	controller->Camera = Radaz::Cameras::CameraManager::Instance().GUICamera();
	Tween::PunchScale(piece, glm::vec3(0.12f), 0.3f, 2);
}

}
