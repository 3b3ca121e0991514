#pragma once
#include <glm/glm.hpp>

namespace Radaz::Hardware
{

class IStylus
{
public:
	virtual ~IStylus() = default;
	virtual float AltitudeAngle() const = 0; // radians above the screen
	virtual float AzimuthAngle() const = 0;
	virtual glm::vec2 Position() const = 0;
	virtual float Pressure() const = 0;
	virtual glm::vec2 Tilt() const = 0;      // where in the unit circle it leans to; upright is its centre
};

}
