#include "HardwareService.h"
#include <engine/core/Class.h>
#include <engine/drawing/Camera.h>

namespace Radaz::Cameras::Behaviours
{

// Keeps a camera to the part of the screen that the app's content takes, in every window: for one that no ManagedCamera fits.
class ViewportAspectConstraint : public Component
{
protected:
	void OnEnable() override
	{
		if (!_camera) _camera = Get<Camera>();
		const auto display = Hardware::HardwareService::DisplayIfThere();
		if (!display) return;
		display->AspectRatioChanged.Add(this, &ViewportAspectConstraint::Apply);
		Apply(*display);
	}
	void OnDisable() override
	{
		if (const auto display = Hardware::HardwareService::DisplayIfThere()) display->AspectRatioChanged.Remove(this, &ViewportAspectConstraint::Apply);
	}

private:
	void Apply(Hardware::IDisplay& display)
	{
		const Rectangle content = display.ContentArea();
		const glm::vec2 screen = display.Resolution();
		if (_camera) _camera->viewport = {content.x / screen.x, content.y / screen.y, content.width / screen.x, content.height / screen.y};
	}

	Ref<Camera> _camera; // none: the one on its object

	FIELDS(_camera)
};
REGISTER(ViewportAspectConstraint)

}
