#pragma once
#include "../Utilities/CanvasElementEvents.h"

namespace Radaz::UI::Layouts
{

enum class LayoutComponentMask { Default = 2147483647, AspectRatioFitter = 1, CanvasScalar = 2, ContentSizeFitter = 4, LayoutElement = 8, LayoutGroup = 16 };

// Freezes a layout as soon as it has been worked out: what has made it is switched off, and all stays where it is. For screens
// whose parts are then moved by hand.
//
//     <LayoutFinalizer _includeChildren="true" _componentsMask="LayoutGroup"/>
class LayoutFinalizer : public CanvasPart
{
protected:
	void AddNeeded() override;
	void OnEnable() override;
	void OnDisable() override;

private:
	void OnLayoutCompleted();
	template <class T> void Freeze(LayoutComponentMask kind);

	LayoutComponentMask _componentsMask = LayoutComponentMask::Default;
	bool _includeChildren = false; // all that lies below it, too
	bool _includeSelf = true;

	FIELDS(_componentsMask, _includeChildren, _includeSelf)
};

}
