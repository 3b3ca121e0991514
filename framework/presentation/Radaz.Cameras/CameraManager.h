#pragma once
#include "CameraSizeCalculator.h"
#include "Layouts/SceneCameraSetup.h"
#include <engine/core/Claims.h>
#include <engine/core/Event.h>

namespace Radaz::Cameras
{

// The app's cameras. Two are always there: MainCamera shows the world, and GUICamera above it what lies in the layer GUI.
// Both show 768 units across, (0, 0) in the middle, in every window: see CameraAspect. Scenes need no camera of their own
// unless they look at things in another way; then they register it here:
//
//     <object name="Camera"><Camera .../><ManagedCamera CameraName="VeviDuzadCamera"/><CameraSetup AddToTouchManager="true"/></object>
class CameraManager : public Component
{
public:
	static constexpr Color ClearColor{0, 0, 0, 1};

	static void Init(); // makes it, unless it is there
	static CameraManager& Instance();
	static bool IsInstanceNull();

	static Event<>& PreAwake();
	static Event<>& PostAwake();
	static Event<>& PreDestroy();
	static Event<>& PostDestroy();
	static Event<>& OnOrthograpicCameraSizeChanged();

	Camera* MainCamera() const { return m_MainCamera; }
	void SetMainCamera(Camera* camera) { m_MainCamera = camera; }
	static Claim ClaimMainCameraOff();    // for a game or a screen that is looked at by a camera of its own
	Camera* GUICamera() const { return (*this)["GUICamera"]; }
	Layouts::SceneCameraSetup* CameraSetup() const { return m_CameraSetup; } // none when there is no such document
	void SetCameraSetup(Layouts::SceneCameraSetup* setup) { m_CameraSetup = setup; }

	Camera* FindCamera(const std::string& name) const; // none when there is none of that name
	Camera* operator[](const std::string& name) const; // the same, with an error line
	std::vector<std::string> RegisteredKeys() const;
	void RegisterCamera(const std::string& cameraName, Camera* camera, bool applyAspect);
	void UnregisterCamera(const std::string& cameraName);

	void ApplyAspect(Camera& camera) const { _cameraResizer.ApplyAspect(camera); }
	void RecalculateAspect(); // by itself whenever the window has another size
	void ChangeOrthographicSize(float orthographicSize);
	static Claim ClaimGUICameraAlone();   // for what covers the whole screen: nothing is drawn below it
	void SetAllCamerasEnabled(bool isEnabled, const std::vector<std::string>& excludedKeys = {});

protected:
	void OnWake() override;
	void OnDestroy() override;

private:
	Camera* MakeShared(const std::string& name);
	void OnScreenSizeChanged();

	std::map<std::string, Ref<Camera>> _cameras;
	CameraSizeCalculator _cameraResizer;
	Ref<Camera> m_MainCamera;
	Ref<Layouts::SceneCameraSetup> m_CameraSetup;
	std::optional<float> m_OrthographicSize; // that somebody wants for the shared ones
};

}
