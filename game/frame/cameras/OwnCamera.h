#pragma once
#include <engine/core/Claims.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark
{

// On the camera of a game or a screen that is looked at in its own way: it fills the window as the app's cameras do, fingers
// touch what it sees, and the app's main camera rests meanwhile. Others find it by its tag (CameraManager.h).
//
//     <object name="Camera" position="0 5 -10"><Camera fieldOfView="60"/><OwnCamera m_Tag="NightCamera" m_KeepsWidth="true"/></object>
class OwnCamera : public Component
{
public:
	void SetKeepsWidth(bool keepsWidth);
	void SetTag(const std::string& tag);

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;

private:
	void Fit();
	void Register();
	void Unregister();

	std::string m_Tag; // none: nobody looks for it
	bool m_KeepsWidth = false; // it shows as much from left to right in every window, not from top to bottom

	Ref<Camera> m_Camera;
	float m_UsualHeight = 0; // of what is seen, halved, at the distance 1, or of a flat camera
	Claim m_MainCameraOff;

	FIELDS(m_Tag, m_KeepsWidth)
};

}
