/*
 * Scales the board so that its coloured discs fill the space between the four edges, and does so
 * again when that space changes. A new level in the same space has to call ResizeBoard itself.
 */
#include "BoardResizer.h"

namespace RadazTrovapark::Zoda
{

REGISTER(BoardResizer)

namespace { constexpr glm::vec2 DiscSize{78, 85}; }

glm::vec2 BoardResizer::Room() const
{
	return {m_RightEdge->Position().x - m_LeftEdge->Position().x, m_TopEdge->Position().y - m_BotEdge->Position().y};
}

void BoardResizer::OnLateFrame() { if (Room() != m_FittedInto) ResizeBoard(); }

void BoardResizer::ResizeBoard()
{
	m_FittedInto = Room();
	if (m_Nodes.empty()) for (Node* node : m_BoardParent->GetAllBelow<Node>(true)) m_Nodes.push_back(node);
	glm::vec2 least(1e9f), most(-1e9f);
	for (const auto& node : m_Nodes)
	{
		if (!Node::IsColour(node->CurrentState())) continue;
		least = glm::min(least, glm::vec2(node->Owner().LocalPosition()));
		most = glm::max(most, glm::vec2(node->Owner().LocalPosition()));
	}
	// Without a coloured disc the bounds are still inside out, and the scale stays.
	if (least.x > most.x) return;
	// Positions are disc centres, so half a disc is added on each side: centres 352 apart need
	// 430.
	const glm::vec2 scale = m_FittedInto / (most - least + DiscSize);
	m_BoardParent->SetLocalScale({glm::vec2(std::min(scale.x, scale.y)), 1});
}

}
