#pragma once
#include "Node.h"

namespace RadazTrovapark::Zoda
{

// Makes the discs of a level as large as the tray allows, also when the window gets another shape.
class BoardResizer : public Component
{
public:
	void ResizeBoard();

protected:
	void OnLateFrame() override;

private:
	glm::vec2 Room() const;

	Ref<SceneObject> m_BoardParent;
	Ref<SceneObject> m_TopEdge, m_BotEdge, m_LeftEdge, m_RightEdge;

	std::vector<Ref<Node>> m_Nodes;
	glm::vec2 m_FittedInto{0};

	FIELDS(m_BoardParent, m_TopEdge, m_BotEdge, m_LeftEdge, m_RightEdge)
};

}
