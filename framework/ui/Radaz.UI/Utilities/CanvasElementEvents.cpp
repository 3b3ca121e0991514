/*
 * Passes the canvas's news of layout and graphics on as events, and registers again when a rebuild
 * is forced.
 */
#include "CanvasElementEvents.h"
#include <engine/canvas/Canvas.h>

namespace Radaz::UI::Utilities
{

REGISTER(CanvasElementEvents)

void CanvasElementEvents::OnLaidOut()
{
	Rebuilt();
	LayoutCompleted();
}

void CanvasElementEvents::ForceRebuild()
{
	Engine::Canvas::LayOutNow(Rect());
	if (IsActiveAndEnabled()) CanvasUpdates::Register(*this);
}

}
