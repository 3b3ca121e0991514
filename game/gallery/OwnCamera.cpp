/*
 * Counts the living cameras of this kind and keeps the main camera's object active only at 0. When
 * one page follows another the count goes 1, 2, 1, and the main camera stays off throughout.
 */
#include "OwnCamera.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.TouchInput/TouchManager.h>

using Radaz::Cameras::CameraManager;
using Radaz::TouchInput::TouchManager;

namespace RadazTrovapark::Gallery
{

REGISTER(OwnCamera)

namespace
{

PerRun<int> s_Count; // two for a moment, when one page follows the other

void Change(int by)
{
	*s_Count += by;
	if (CameraManager::IsInstanceNull() && by < 0) return;
	CameraManager::Instance().MainCamera()->Owner().SetActive(*s_Count == 0);
}

}

void OwnCamera::OnWake()
{
	Change(1);
	TouchManager::Instance().AddCamera(Get<Camera>());
}

void OwnCamera::OnDestroy()
{
	Change(-1);
	if (!TouchManager::IsInstanceNull()) TouchManager::Instance().RemoveCamera(Get<Camera>());
}

}
