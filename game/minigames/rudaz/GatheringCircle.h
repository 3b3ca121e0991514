#pragma once
#include "ViralFlockController.h"
#include <engine/lines/Line.h>

namespace RadazTrovapark::Rudaz
{

// The dotted circle in which loose germs join, and the light round it. It swings to its new size.
class GatheringCircle : public Component
{
protected:
	void OnFrame() override;

private:
	void Show(float radius);

	Ref<ViralFlockController> m_Flock;
	Ref<Line> m_Dots;
	Ref<SceneObject> m_Light;

	float m_Wanted = -1, m_Shown = 0;
	std::vector<glm::vec3> m_Points;

	FIELDS(m_Flock, m_Dots, m_Light)
};

}
