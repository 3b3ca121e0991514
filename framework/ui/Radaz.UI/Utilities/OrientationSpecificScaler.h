#pragma once
#include <Radaz.Hardware/HardwareService.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::UI::Utilities
{

enum class Orientation { Landscape = 0, Portrait = 1 };

// Another scale while the picture is upright, or while it lies on its side.
//
//     <OrientationSpecificScaler _orientation="Landscape" _scale="0.8 0.8 1"/>
class OrientationSpecificScaler : public Component
{
public:
	static bool IsEqualToScreenOrientation(Orientation orientation); // a square screen has none

protected:
	void OnWake() override;

private:
	void OnAspectRatioChanged(Hardware::IDisplay& display);

	Orientation _orientation = Orientation::Landscape;
	glm::vec3 _scale{1};

	glm::vec3 _initialScale{1};

	FIELDS(_orientation, _scale)
};

}
