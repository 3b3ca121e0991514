#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Hints
{

// A hand that drags something from here to there, again and again, until it is told to leave.
//
//     <copy of="Prefabs/hints/DragHint" id="hint" active="false"/>        m_Hint->Show(pot, hole);
class DragHint : public Component
{
public:
	void Show(glm::vec2 from, glm::vec2 to); // in the world
	void Leave() { Owner().SetActive(false); }

protected:
	void OnFrame() override;

private:
	glm::vec2 m_From{0}, m_To{0};
	float m_Time = 0;

	FIELDS()
};

}
