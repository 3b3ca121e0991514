#pragma once
#include <engine/canvas/EventSystem.h>
#include <engine/canvas/RectTransform.h>

namespace Radaz::Extensions
{

class UiRectExtensions
{
public:
	static void SetSizeWithCurrentAnchors(RectTransform& self, glm::vec2 size) { self.SetSize(size); }
	static void SetSize(RectTransform& self, glm::vec2 size) { self.SetSize(size); }
};

class UiEventDispatcherExtensions
{
public:
	static void SimulateDragAndDrop(EventSystem& self, SceneObject& target); // it hears that a drag begins, goes on and ends, at once
};

}
