#pragma once
#include "VUIText.h"

namespace Radaz::UI
{

// A text on a circle. Its base line touches the object's place at the top of the circle and runs down on both sides.
class VUICurvedText : public VUIText
{
public:
	float Circumference() const { return radius * glm::two_pi<float>() * scaleFactor; }

protected:
	void OnFrame() override;
	void Write(Mesh& mesh) const override;

private:
	float radius = 0.5f;
	float scaleFactor = 100;
	float wrapAngle = 360; // the part of the circle that the text may take, in degrees

	FIELDS(radius, scaleFactor, wrapAngle)
};

}
