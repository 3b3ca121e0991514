#pragma once
#include "BaseTouchComponent.h"
#include <engine/drawing/Camera.h>

namespace Radaz::TouchInput::Components
{

enum class DragAxis { XAxis, YAxis, ZAxis, XyAxis, XzAxis, YzAxis, AllAxis };

// Lets its object follow the finger, along the wanted axes, as seen by a camera.
class DraggableComponent : public BaseTouchComponent
{
public:
	template <class Touchable> DraggableComponent(Touchable& owner, Camera* camera) : BaseTouchComponent(owner), DraggableObj(&owner), AssignedCamera(camera) {}

	DragAxis Axis() const { return _axis; }
	void SetAxis(DragAxis axis) { _axis = axis; }

	bool FingerBegin(const TouchEvent& touch) override;
	void FingerCancel(const TouchEvent& touch) override { FingerEnd(touch); }
	void FingerEnd(const TouchEvent& touch) override { if (DraggableObj) DraggableObj->OnTouchEnded(touch); }
	void FingerMove(const TouchEvent& touch) override;

private:
	glm::vec3 PlaceOf(const TouchEvent& touch) const { return AssignedCamera->ScreenToWorld({touch.Position, m_Depth}); }

	Ref<ITouchable> DraggableObj;
	Ref<Camera> AssignedCamera;
	DragAxis _axis = DragAxis::AllAxis;
	float m_Depth = 0;    // of the object, from the camera
	glm::vec3 _offSet{0}; // from the finger to the object; along the other axes its place
};

}
