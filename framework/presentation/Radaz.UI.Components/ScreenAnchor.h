#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/Camera.h>

namespace Radaz::UI::Components
{

// Takes its object to the place on the screen that its own place has on a screen of the reference size: what stands at the
// edge there stands at the edge here. Where it has to keep a distance, RepositionToResizeCam fits better.
class ScreenAnchor : public Component
{
public:
	enum class RemapMode { None, Screen, Viewport }; // into what: the window, or the camera's part of it

	// Where a place on a screen of the reference size lies in this one; the same when there is no such camera.
	static glm::vec3 Remap(const std::string& cameraID, glm::vec2 referenceResolution, RemapMode horizontalMode, RemapMode verticalMode, glm::vec3 position);

protected:
	void OnEnable() override { m_InitialLocalPosition = Owner().LocalPosition(); }
	void OnDisable() override { Owner().SetLocalPosition(m_InitialLocalPosition); }
	void OnFrame() override;

private:
	std::string _cameraID = "GUICamera";
	glm::vec2 _referenceResolution{1024, 768};
	RemapMode _horizontalMode = RemapMode::Viewport, _verticalMode = RemapMode::Viewport;
	glm::vec3 m_InitialLocalPosition{0};

	FIELDS(_cameraID, _referenceResolution, _horizontalMode, _verticalMode)
};

}
