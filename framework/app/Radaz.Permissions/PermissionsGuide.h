#pragma once
#include <Radaz.Flow/View.h>
#include <engine/physics3d/Colliders3D.h>

namespace Radaz::Flow::Prompts
{

// Stands round the device's own question whether the camera may be used, and says what it is about. It lays its parts out
// beside the question, where there is room, and leaves when that has been answered:
//
//     FlowManager::Instance().TriggerAction("GO_TO_PERMISSIONS_GUIDE");
class PermissionsGuide : public View
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void RequestMicPermission();
	void OnPermissionsComplete();

protected:
	void OnWake() override;

private:
	void LayOut();

	Ref<SceneObject> Arrow;                                    // points to the button that allows it
	Ref<BoxCollider3D> TopText, LeftText, RightText, BottomText; // the free areas; what they hold stands in their middle

	FIELDS(Arrow, TopText, LeftText, RightText, BottomText)
	METHODS(OnPermissionsComplete)
};

}
