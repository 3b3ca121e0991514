#pragma once
#include "Line.h"

namespace Engine
{

// A line along the way that its object has gone in the last moments. It starts at the object.
//
//     <Trail seconds="0.4" startWidth="60" endWidth="0" startColor="#FFFFFF80" endColor="#FFFFFF00"/>
class Trail : public Line
{
public:
	float seconds = 0.5f;    // after which a place is forgotten
	bool isEmitting = true;  // else the object leaves no new places and the rest goes in its time; then it begins anew

	void Clear(); // also after the object has jumped; hiding it does the same

protected:
	void OnLateFrame() override;
	void OnDisable() override;

private:
	struct Mark
	{
		glm::vec3 place;
		double time;
	};

	void Forget(double before);

	std::vector<Mark> m_Marks; // the oldest first
	bool m_WasEmitting = false;

	FIELDS(seconds, isEmitting)
};

}
