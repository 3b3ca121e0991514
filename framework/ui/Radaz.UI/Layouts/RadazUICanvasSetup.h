#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::UI::CanvasSetup
{

enum class CameraTypes { Main = 0, GUI = 1 };

// Puts the canvas on its object before one of the app's two cameras.
//
//     <object name="Rewards" layer="GUI"><Canvas/><RadazUICanvasSetup _cameraToAttachTo="GUI"/> ...
class RadazUICanvasSetup : public Component
{
protected:
	void OnEnable() override;

private:
	CameraTypes _cameraToAttachTo = CameraTypes::Main;

	FIELDS(_cameraToAttachTo)
};

}
