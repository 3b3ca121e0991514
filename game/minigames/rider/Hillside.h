#pragma once
#include "RiderBezierPath.h"

namespace RadazTrovapark::Rider
{

// How a road looks, and the earth below it, in three layers. Where the road ends at a gap, so does the earth, with a cliff.
class Hillside : public Component
{
public:
	void Build(); // once the road is there

private:
	std::vector<glm::vec2> Layer(float depth) const;
	Mesh* Inside() const;
	void PlaceEnds();
	void PlaceFinds();
	float HeightAt(float x) const;

	Ref<MeshFilter> m_Earth, m_Inside;      // with soft edges, and all but these, which hides what is behind it
	std::vector<Color> m_Colors;            // of the layers, from above
	bool m_BeginsAtGap = false, m_EndsAtGap = false;
	Ref<SceneObject> m_Beginning, m_End;    // round ends of the road
	std::vector<Ref<SceneObject>> m_Finds;  // what lies in the earth, and who lives there: so far along, so deep below the road

	std::vector<glm::vec2> m_Road;

	FIELDS(m_Earth, m_Inside, m_Colors, m_BeginsAtGap, m_EndsAtGap, m_Beginning, m_End, m_Finds)
};

}
