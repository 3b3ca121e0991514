/*
 * Moves an object as the visible size of its camera changes, so that it keeps its relative place
 * on the screen. Setup picks the camera and records the size and the start position; Refresh
 * compares the size with the recorded one and calls Reposition when it differs. Each new position
 * is counted from the start position, not from the last one, then brought into the safe area if
 * asked, and at last pushed out of reserved areas.
 */
#include "RepositionToResizeCam.h"
#include "SafeAreaScreenSpaceReservation.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Core/CoreServices.h>
#include <engine/device/Device.h>

namespace Radaz::UI::Components
{

REGISTER(RepositionToResizeCam)

using Axis = RepositiontoResizeCamAxis;

void RepositionToResizeCam::OnWake()
{
	// Has to come first, as Reposition needs the camera and the start position from it.
	Setup();
	Reposition();
	Cameras::CameraManager::OnOrthograpicCameraSizeChanged().Add(this, [this] { Refresh(); });
}

void RepositionToResizeCam::Setup()
{
	if (!Camera) Camera = Cameras::CameraManager::Instance().GUICamera();
	const glm::vec2 size = GetScreenSize(*Camera, RespectSafeArea, SafeAreaAxis, _scaler);
	ScreenWidth = size.x;
	ScreenHeight = size.y;
	// Taken on the first call only; a later Setup would otherwise take an already moved position
	// for the start.
	if (!std::exchange(_initialized, true)) m_StartPosition = Owner().LocalPosition();
}

void RepositionToResizeCam::Refresh(bool forceReposition)
{
	if (!Camera) Setup();
	const glm::vec2 size = GetScreenSize(*Camera, RespectSafeArea, SafeAreaAxis, _scaler);
	// When ShouldReposition refuses, the new size isn't recorded, so the next Refresh still sees
	// the change.
	if ((!forceReposition && size == glm::vec2(ScreenWidth, ScreenHeight)) || !ShouldReposition()) return;
	ScreenWidth = size.x;
	ScreenHeight = size.y;
	Reposition();
}

void RepositionToResizeCam::Reposition(float screenWidth, float screenHeight)
{
	Owner().SetLocalPosition(GetNewPosition(screenWidth, screenHeight));
	PositionUpdated();
}

glm::vec3 RepositionToResizeCam::GetNewPosition(float screenWidth, float screenHeight) const
{
	glm::vec3 place = m_StartPosition;
	// Grows the distance from the middle with the screen: with a default width of 1000, a screen
	// of 1200 and no tweak, a start at 300 gives 300 + 0.2 * 300 = 360.
	if (RepositionAxis != Axis::YOnly) place.x += (screenWidth / DefaultSize.x - 1) * (m_StartPosition.x + TweakOffset);
	if (RepositionAxis != Axis::XOnly) place.y += (screenHeight / DefaultSize.y - 1) * (m_StartPosition.y + TweakOffset);
	if (!RespectSafeArea) return GetUpdatedSafeAreaReservationPosition(place);

	const glm::vec2 pixel(Camera->WorldToScreen(place));
	const Rectangle safe = GetSafeArea(*Camera, SafeAreaAxis);
	const glm::vec2 part = safe.Size() / glm::vec2(Screen::Width(), Screen::Height());
	// Only a place more than a pixel outside is changed, to the start position shrunk by the safe
	// area's share of the screen: at 0.9, 300 becomes 270.
	if (pixel.x > safe.Right() + 1 || (pixel.x < safe.x - 1 && SafeAreaAxis != Axis::YOnly)) place.x = part.x * (m_StartPosition.x + TweakOffset);
	if (pixel.y > safe.Top() + 1 || (pixel.y < safe.y - 1 && SafeAreaAxis != Axis::XOnly)) place.y = part.y * (m_StartPosition.y + TweakOffset);
	return GetUpdatedSafeAreaReservationPosition(place);
}

// To the point of the area that lies nearest to the middle of the screen, on one axis.
glm::vec3 RepositionToResizeCam::GetUpdatedSafeAreaReservationPosition(glm::vec3 position)
{
	const auto* ui = Core::CoreServices::Get<UIService>();
	if (!ui) return position;
	// Each area is tested against the position as the ones before it have left it, so their order
	// can matter.
	for (IScreenSpaceReservation* reservation : ui->GetScreenSpaceReservations())
	{
		const Rectangle area = reservation->Area();
		if (!dynamic_cast<SafeAreaScreenSpaceReservation*>(reservation) || !area.Contains(glm::vec2(position))) continue;
		const glm::vec2 nearest = glm::clamp(glm::vec2(0), glm::vec2(area.x, area.y), glm::vec2(area.Right(), area.Top()));
		const glm::vec2 way = glm::abs(nearest - glm::vec2(position));
		// The shorter way out that isn't zero wins. In an area from (200, 500) to (400, 700), the
		// place (350, 520) is 150 from the near side but 20 from the near edge below, so it goes
		// to (350, 500).
		const bool isSideways = way.y == 0 || (way.x > 0 && way.x < way.y);
		(isSideways ? position.x : position.y) = isSideways ? nearest.x : nearest.y;
	}
	return position;
}

glm::vec2 RepositionToResizeCam::GetScreenSize(const Engine::Camera& camera, bool respectSafeArea, Axis safeAreaAxis, glm::vec2 scaler)
{
	// The orthographic size is half the height seen: 5 at an aspect of 0.5 gives 5 by 10 units,
	// before safe area and scaler.
	const float height = 2 * camera.orthographicSize;
	glm::vec2 size(height * camera.Aspect(), height);
	if (respectSafeArea) size *= GetSafeArea(camera, safeAreaAxis).Size() / camera.PixelRectangle().Size();
	return size * scaler;
}

Rectangle RepositionToResizeCam::GetSafeArea(const Engine::Camera& camera, Axis axis)
{
	const Rectangle seen = camera.PixelRectangle(), free = Screen::SafeArea();
	// The part that is both seen by the camera and free on the device. With one axis chosen, the
	// other keeps the camera's full extent.
	const glm::vec2 from = glm::max(glm::vec2(seen.x, seen.y), glm::vec2(free.x, free.y));
	const glm::vec2 to = glm::min(glm::vec2(seen.Right(), seen.Top()), glm::vec2(free.Right(), free.Top()));
	if (axis == Axis::XOnly) return {from.x, seen.y, to.x - from.x, seen.height};
	if (axis == Axis::YOnly) return {seen.x, from.y, seen.width, to.y - from.y};
	return {from.x, from.y, to.x - from.x, to.y - from.y};
}

}
