/*
 * Keeps a single manager and its table of cameras by name. Instance() makes the manager on demand;
 * OnWake then builds the two shared cameras from prefabs, fits them to the screen and listens for
 * size changes. The size last asked for through ChangeOrthographicSize is put back after each
 * change of the screen, over the one that CameraSizeCalculator works out. Code that runs during
 * teardown must ask IsInstanceNull first, as Instance() would make a new manager.
 */
#include "CameraManager.h"
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>

namespace Radaz::Cameras
{

REGISTER(CameraManager)

namespace
{

struct Statics
{
	Ref<CameraManager> instance;
	Event<> preAwake, postAwake, preDestroy, postDestroy, onOrthographicSizeChanged;
};

PerRun<Statics> s_Statics;

}

Event<>& CameraManager::PreAwake() { return s_Statics->preAwake; }
Event<>& CameraManager::PostAwake() { return s_Statics->postAwake; }
Event<>& CameraManager::PreDestroy() { return s_Statics->preDestroy; }
Event<>& CameraManager::PostDestroy() { return s_Statics->postDestroy; }
Event<>& CameraManager::OnOrthograpicCameraSizeChanged() { return s_Statics->onOrthographicSizeChanged; }

void CameraManager::Init()
{
	if (s_Statics->instance) return;
	SceneObject* object = SceneObject::New("CameraManager");
	object->Add<CameraManager>();
	Scenes::KeepAcrossLoads(*object);
}

CameraManager& CameraManager::Instance()
{
	Init();
	return *s_Statics->instance;
}

bool CameraManager::IsInstanceNull() { return !s_Statics->instance; }

void CameraManager::OnWake()
{
	if (s_Statics->instance)
	{
		Log::Warning("CameraManager has already been initialized.", {}, this);
		return;
	}
	// Set before the events and MakeShared, so that a listener calling Instance() gets this
	// manager and Init() does not make a second.
	s_Statics->instance = this;
	m_CameraSetup = Layouts::SceneCameraSetup::GetCameraSetup();
	_cameraResizer.CalculateAspect();
	PreAwake()();
	m_MainCamera = MakeShared("MainCamera");
	MakeShared("GUICamera");
	PostAwake()();
	RecalculateAspect();
	Screen::SizeChanged().Add(this, &CameraManager::OnScreenSizeChanged);
}

void CameraManager::OnScreenSizeChanged()
{
	RecalculateAspect();
	// RecalculateAspect has just overwritten the cameras' sizes wherever the limits give one, so
	// the wanted size is set again, and its event is raised.
	if (m_OrthographicSize) ChangeOrthographicSize(*m_OrthographicSize);
}

Camera* CameraManager::MakeShared(const std::string& name)
{
	Camera* camera = Copy(Resources::Need<Camera>("Prefabs/Cameras/" + name));
	camera->Owner().SetName(name);
	Scenes::KeepAcrossLoads(camera->Owner());
	_cameras[name] = camera;
	return camera;
}

void CameraManager::OnDestroy()
{
	// A surplus manager that OnWake turned away must leave the instance and the destroy events
	// alone.
	if (s_Statics->instance.Get() != this && s_Statics->instance) return; // one too many
	PreDestroy()();
	s_Statics->instance = nullptr;
	PostDestroy()();
}

Claim CameraManager::ClaimMainCameraOff()
{
	// The setter checks for the manager, so that a claim that ends after the manager has gone does
	// not bring it back through Instance().
	static PerRun<Claims<bool>> s_Claims{{+[] { return Instance().MainCamera()->Owner().IsActive(); },
		+[](bool isOn) { if (!IsInstanceNull() && Instance().m_MainCamera) Instance().m_MainCamera->Owner().SetActive(isOn); }}};
	return s_Claims->Add(false);
}

Claim CameraManager::ClaimGUICameraAlone()
{
	static PerRun<Claims<bool>> s_Claims{{+[] { return true; }, +[](bool areOn) { if (!IsInstanceNull()) Instance().SetAllCamerasEnabled(areOn, {"GUICamera"}); }}};
	return s_Claims->Add(false);
}

Camera* CameraManager::operator[](const std::string& name) const
{
	Camera* camera = FindCamera(name);
	if (!camera) Log::Error("Camera is not registered", {}, this);
	return camera;
}

Camera* CameraManager::FindCamera(const std::string& name) const
{
	const auto found = _cameras.find(name);
	return found == _cameras.end() ? nullptr : found->second.Get();
}

std::vector<std::string> CameraManager::RegisteredKeys() const
{
	std::vector<std::string> keys;
	for (const auto& [name, camera] : _cameras) keys.push_back(name);
	return keys;
}

void CameraManager::RegisterCamera(const std::string& cameraName, Camera* camera, bool applyAspect)
{
	if (cameraName.empty()) return Log::Error("Cannot register a camera with a null or empty string name.", {}, this);
	// FindCamera gives null both for an unknown name and for one held by a null camera, so such a
	// name can be taken again without UnregisterCamera.
	if (FindCamera(cameraName)) return Log::Error("Camera with this name already exists!", {}, this);
	if (applyAspect && camera) ApplyAspect(*camera);
	_cameras[cameraName] = camera;
}

void CameraManager::UnregisterCamera(const std::string& cameraName)
{
	if (_cameras.erase(cameraName) == 0) Log::Warning("Camera already removed!", {}, this);
}

void CameraManager::RecalculateAspect()
{
	_cameraResizer.CalculateAspect();
	for (const auto& [name, camera] : _cameras) if (camera) ApplyAspect(*camera);
}

void CameraManager::ChangeOrthographicSize(float orthographicSize)
{
	// Remembered for OnScreenSizeChanged. Only the main camera and the one named GUICamera are
	// changed; others in the table keep their size.
	m_OrthographicSize = orthographicSize;
	if (m_MainCamera) m_MainCamera->orthographicSize = orthographicSize;
	if (Camera* camera = GUICamera()) camera->orthographicSize = orthographicSize;
	OnOrthograpicCameraSizeChanged()();
}

void CameraManager::SetAllCamerasEnabled(bool isEnabled, const std::vector<std::string>& excludedKeys)
{
	// Excluded cameras are left as they are, not switched the other way.
	for (const auto& [name, camera] : _cameras)
		if (camera && std::find(excludedKeys.begin(), excludedKeys.end(), name) == excludedKeys.end()) camera->SetEnabled(isEnabled);
}

}
