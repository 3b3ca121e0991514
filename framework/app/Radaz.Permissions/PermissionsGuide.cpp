/*
 * Asks for the camera as soon as the view is loaded, and arranges four areas and an arrow round
 * the question. The places come from Permissions and are computed anew when the screen changes its
 * size. The answer, whether yes or no, arrives in OnPermissionsComplete by name and closes the
 * view through the flow, if there is one.
 */
#include "PermissionsGuide.h"
#include "Permissions.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Flow/FlowManager.h>

namespace Radaz::Flow::Prompts
{

REGISTER(PermissionsGuide)

using Radaz::Permissions::PermissionMediaType;
using Radaz::Permissions::PermissionStatusType;
using PermissionsOfApp = Radaz::Permissions::Permissions;

namespace { constexpr glm::vec2 ArrowOffset{20, 40}; } // to the left of the button, and below the question

void PermissionsGuide::OnWake()
{
	View::OnWake();
	Screen::SizeChanged().Add(this, &PermissionsGuide::LayOut);
	// Without a flow nobody loads the view, so it starts itself.
	if (FlowManager::IsInstanceNull()) OnViewLoaded(Engine::Parameters::Make());
}

void PermissionsGuide::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	if (PermissionsOfApp::GetDeviceStatus(PermissionMediaType::Camera) != PermissionStatusType::Unknown) return OnPermissionsComplete();
	PermissionsOfApp::RequestPermission(PermissionMediaType::Camera, Owner().Name(), "OnPermissionsComplete");
	// Comes after the request, so that a box which is already up is measured itself.
	LayOut();
}

void PermissionsGuide::RequestMicPermission()
{
	PermissionsOfApp::RequestPermission(PermissionMediaType::Mic, Owner().Name(), "OnPermissionsComplete");
	LayOut();
}

void PermissionsGuide::OnPermissionsComplete() { if (!FlowManager::IsInstanceNull()) FlowManager::Instance().TriggerAction("CLOSE"); }

void PermissionsGuide::LayOut()
{
	const Camera& camera = *Cameras::CameraManager::Instance().GUICamera();
	const glm::vec2 low = camera.ViewportToWorld({0, 0, 0}), high = camera.ViewportToWorld({1, 1, 0});
	const Rectangle popup = PermissionsOfApp::NativePopupBounds(), button = PermissionsOfApp::NativeOkButtonBounds();
	const auto place = [](BoxCollider3D* area, glm::vec2 from, glm::vec2 to)
	{
		if (!area) return;
		area->Owner().SetPosition({(from + to) / 2.f, area->Owner().Position().z});
		area->SetSize({glm::abs(to - from), 1});
	};
	place(TopText, {low.x, popup.Top()}, high);
	place(LeftText, {low.x, popup.y}, {popup.x, popup.Top()});
	place(RightText, {popup.Right(), popup.y}, {high.x, popup.Top()});
	place(BottomText, low, {high.x, popup.y});
	if (!Arrow) return;
	// With the button at (100, 50), 60 wide and 20 high, and the question's lower edge at 30, the
	// arrow stands at (80, -10) and its way is (50, 70).
	const glm::vec2 stand = glm::vec2(button.x, std::min(button.y, popup.y)) - ArrowOffset, way = glm::vec2(button.x + button.width / 2, button.y + button.height / 2) - stand;
	Arrow->SetPosition({stand, Arrow->Position().z});
	// An angle of 0 points up and positive ones turn left, hence the minus: the way (50, 70) gives
	// about -35.5 degrees, to the right.
	Arrow->SetAngles({0, 0, glm::degrees(std::atan2(-way.x, way.y))});
}

}
