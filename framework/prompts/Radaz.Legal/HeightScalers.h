#pragma once
#include <engine/canvas/CanvasPart.h>

// What makes an element of a notice higher or lower than its scene says.
namespace Radaz::Legal::Views
{

// Once, while the window is higher than it is wide: as much higher, and no wider than its anchors span.
//
//     <RectTransform anchors="Wide" size="0 100"/><AspectRatioHeightScaler/>
class AspectRatioHeightScaler : public CanvasPart
{
public:
	static bool IsEqualToScreenOrientation(); // the window is higher than it is wide

protected:
	void OnWake() override;

	FIELDS()
};

// Always a part of another element's height, wherever that stands.
//
//     <RectTransform size="300 0"/><RelativeHeightScaler _container="#paper" _fraction="0.25"/>
class RelativeHeightScaler : public CanvasPart
{
protected:
	void OnRectangleChanged() override { Fit(); } // in the first picture already
	void OnLateFrame() override { Fit(); }        // the other one may change by itself

private:
	void Fit();

	Ref<RectTransform> _container;
	float _fraction = 1;

	FIELDS(_container, _fraction)
};

}
