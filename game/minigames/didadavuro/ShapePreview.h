/*
 * Declares the outline on the next gate, which stays hidden until SetShown allows it and remembers
 * the size it last drew, so that an unchanged jelly costs no redraw.
 */
#pragma once
#include "DidadAvuroLevelController.h"
#include "DidadAvuroPlayer.h"
#include <engine/lines/Line.h>

namespace RadazTrovapark::DidadAvuro
{

// Shows on the next gate how large the jelly is.
class ShapePreview : public Component
{
public:
	void SetShown(bool isShown);

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	void Draw(glm::vec2 size);

	Ref<DidadAvuroLevelController> m_LevelController;
	Ref<DidadAvuroPlayer> m_Player;
	Ref<Line> m_Line;

	bool m_IsShown = false;
	glm::vec2 m_DrawnSize{0};
	std::vector<glm::vec3> m_Points;

	FIELDS(m_LevelController, m_Player, m_Line)
};

}
