#pragma once
#include <engine/canvas/CanvasPart.h>
#include <engine/canvas/CanvasUpdates.h>
#include <engine/core/Event.h>

namespace Radaz::UI::Utilities
{

// Tells when the canvas has found its element's place. It hears of the next layout once; ForceRebuild asks for another.
class CanvasElementEvents : public CanvasPart, public IAwaitsLayout
{
public:
	Event<> Rebuilt, LayoutCompleted, GraphicUpdateCompleted;

	void ForceRebuild(); // at once, and LayoutCompleted follows with the next layout

	void OnLaidOut() override;
	void OnGraphicsUpdated() override { GraphicUpdateCompleted(); }

protected:
	void OnEnable() override { CanvasUpdates::Register(*this); }
	void OnDisable() override { CanvasUpdates::Unregister(*this); }

	FIELDS()
};

}
