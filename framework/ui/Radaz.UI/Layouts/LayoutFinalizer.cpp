/*
 * Waits for the canvas element events on its object to report a finished layout, then gives each
 * chosen layout component's rectangle its present size and switches the component off. It listens
 * only while it is enabled, and AddNeeded sees to it that the events are there to listen to.
 */
#include "LayoutFinalizer.h"
#include <engine/canvas/Fitters.h>
#include <engine/canvas/LayoutElement.h>

namespace Radaz::UI::Layouts
{

REGISTER(LayoutFinalizer)

using Utilities::CanvasElementEvents;

void LayoutFinalizer::AddNeeded()
{
	CanvasPart::AddNeeded();
	if (!Get<CanvasElementEvents>()) Add<CanvasElementEvents>();
}

void LayoutFinalizer::OnEnable() { Need<CanvasElementEvents>().LayoutCompleted.Add(this, &LayoutFinalizer::OnLayoutCompleted); }
void LayoutFinalizer::OnDisable() { Need<CanvasElementEvents>().LayoutCompleted.Remove(this, &LayoutFinalizer::OnLayoutCompleted); }

void LayoutFinalizer::OnLayoutCompleted()
{
	Freeze<AspectRatioFitter>(LayoutComponentMask::AspectRatioFitter);
	Freeze<ContentSizeFitter>(LayoutComponentMask::ContentSizeFitter);
	Freeze<LayoutElement>(LayoutComponentMask::LayoutElement);
	Freeze<LayoutGroup>(LayoutComponentMask::LayoutGroup);
}

template <class T> void LayoutFinalizer::Freeze(LayoutComponentMask kind)
{
	// A mask of 20 (4 + 16) freezes only content size fitters and layout groups; the default has
	// the bits of all four kinds.
	if (!(int(_componentsMask) & int(kind))) return;
	for (T* each : _includeChildren ? Owner().GetAllBelow<T>(true) : Owner().GetAll<T>())
	{
		if (!_includeSelf && &each->Owner() == &Owner()) continue;
		each->Rect().SetSize(each->Rect().Size()); // or it would shrink to nothing without its content
		each->SetEnabled(false);
	}
}

}
