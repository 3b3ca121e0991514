#pragma once
#include <engine/animation/Curve.h>
#include <engine/core/Class.h>
#include <engine/core/Resources.h>

namespace RadazTrovapark::VedirOva
{

// How beetles stand to each other and how they run: assets/data/vedirova/Beetles.xml. Levels name both by their numbers,
// from 1 on.
class VedirOvaObstacleCurves : public DataAsset
{
public:
	struct Shape
	{
		std::vector<float> angles; // of each beetle, in degrees
		FIELDS(angles)
	};
	struct Movement
	{
		Curve speed; // a factor over the time in seconds, again and again
		FIELDS(speed)
	};

	const std::vector<float>& Angles(int shape) const { return m_Shapes.at(size_t(shape - 1)).angles; }
	const Curve& Speed(int movement) const { return m_Curves.at(size_t(movement - 1)).speed; }
	glm::vec2 BaseSpeed() const { return m_BaseSpeed; }

private:
	std::vector<Shape> m_Shapes;
	std::vector<Movement> m_Curves;
	glm::vec2 m_BaseSpeed{0}; // the least and the most, degrees a second

	FIELDS(m_Shapes, m_Curves, m_BaseSpeed)
};

}
