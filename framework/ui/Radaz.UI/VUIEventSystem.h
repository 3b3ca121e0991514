#pragma once
#include <engine/canvas/Canvas.h>
#include <engine/canvas/EventSystem.h>

namespace Radaz::UI
{

// The event system of our screens: how far a finger may slip before a tap becomes a drag is said in inches, not pixels.
//
//     <object name="EventSystem"><VUIEventSystem _canvas="#canvas" _thresholdInches="0.1"/></object>
class VUIEventSystem : public EventSystem
{
public:
	void SetPhysicalDragThreshold(Engine::Canvas* canvas, float thresholdInches);
	static int InchesToPixels(float orthographicSize, float inches);
	static void SetSelectedGameObject(SceneObject* selected); // none: nothing is selected

protected:
	void OnStart() override;

private:
	Ref<Engine::Canvas> _canvas;
	float _thresholdInches = 0.5f;

	FIELDS(_canvas, _thresholdInches)
};

}
