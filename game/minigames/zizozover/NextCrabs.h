#pragma once
#include "CrabPaint.h"

namespace RadazTrovapark::ZizoZover
{

// The crabs that run along in the tunnel below the tower, until it's their turn.
class NextCrabs : public Component
{
public:
	int Call(); // the first one hops up; answers its colour

protected:
	void OnWake() override;

private:
	glm::vec3 PlaceOf(size_t number) const { return {-float(number) * m_Distance, 0, 0}; }

	std::vector<Ref<SceneObject>> m_Crabs; // below it, the first one first
	float m_Distance = 93;
	size_t m_Called = 0;

	FIELDS(m_Crabs, m_Distance)
};

}
