/*
 * Makes a few pieces of floor look endless by laying the leftmost one at the right end of the row,
 * as soon as the camera has left it behind.
 */
#include "MovingEdgesController.h"
#include <Radaz.Cameras/CameraManager.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(MovingEdgesController)

using Radaz::Cameras::CameraManager;

void MovingEdgesController::Reset()
{
	m_CurrentIndex = 0;
	m_CurrentXPosition = 0;
	for (SceneObject* edge : Owner().Children()) Lay(*edge);
}

void MovingEdgesController::Lay(SceneObject& edge)
{
	edge.SetLocalPosition({m_CurrentXPosition, 0, -1});
	edge.ShowHereAtOnce();
	m_CurrentXPosition += EDGE_WIDTH;
}

void MovingEdgesController::OnPhysicsStep()
{
	SceneObject& leftmost = *Owner().Children()[size_t(m_CurrentIndex)];
	// With the camera at 1000, a piece is laid anew once its x is 232 or less.
	if (leftmost.Position().x > CameraManager::Instance().MainCamera()->Owner().Position().x - EDGE_WIDTH) return;
	Lay(leftmost);
	m_CurrentIndex = (m_CurrentIndex + 1) % int(Owner().Children().size());
}

}
