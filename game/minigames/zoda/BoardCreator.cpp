/*
 * Builds the grid of discs and links neighbours both ways, with a hidden bridge between each pair.
 * From then on, each frame compares every bridge with the discs it joins, and lets it grow or
 * shrink.
 */
#include "BoardCreator.h"
#include "NodeController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Zoda
{

REGISTER(BoardCreator)

namespace
{

constexpr float GrowTime = 0.1f;
constexpr float BehindDiscs = 5;

}

std::vector<Ref<Node>> BoardCreator::CreateBoard(glm::ivec2 dimensions)
{
	std::vector<Ref<Node>> nodes;
	// The grid is centred on the parent: 5 columns 88 apart start at -176 and end at 176.
	const glm::vec2 first = glm::vec2(1 - dimensions.x, dimensions.y - 1) * m_Padding / 2.f;
	for (int column = 0; column < dimensions.x; ++column)
		for (int row = 0; row < dimensions.y; ++row)
		{
			Node* node = Copy(*m_NodePrototype, m_BoardParent);
			node->Owner().SetLocalPosition({first + glm::vec2(column, -row) * m_Padding, 0});
			if (row > 0) Connect(*node, *nodes.back(), *m_BridgeUp);
			// The nodes are stored column by column and this one isn't in yet, so one column back
			// is the left neighbour. With 7 rows, column 1 row 2 sees 9 nodes and takes index 2.
			if (column > 0) Connect(*node, *nodes[nodes.size() - size_t(dimensions.y)], *m_Bridge);
			nodes.push_back(node);
		}
	return nodes;
}

void BoardCreator::Connect(Node& node, Node& next, const SceneObject& bridge)
{
	node.m_ConnectedNodes.push_back(&next);
	next.m_ConnectedNodes.push_back(&node);
	SceneObject* picture = Copy(bridge, m_BoardParent);
	picture->SetLocalPosition((node.Owner().LocalPosition() + next.Owner().LocalPosition()) / 2.f + glm::vec3(0, 0, BehindDiscs));
	picture->SetActive(false);
	m_Bridges.push_back({&node, &next, picture, picture->GetBelow<Radaz::Sprites::RadazSprite>(true)});
}

void BoardCreator::OnStart() { m_Colours = &Need<NodeController>(); }

void BoardCreator::OnFrame()
{
	for (Bridge& bridge : m_Bridges)
	{
		const bool isJoined = bridge.from->IsJoinedWith(*bridge.to);
		// Just a joined bridge takes the colour, so one that shrinks keeps its old one.
		if (isJoined) TakeColour(bridge);
		if (bridge.length == float(isJoined)) continue;
		bridge.length = MoveTowards(bridge.length, float(isJoined), Time::Frame() / GrowTime);
		Show(bridge);
	}
}

// After another flood, or in another level, it grows anew.
void BoardCreator::TakeColour(Bridge& bridge)
{
	const Color colour = m_Colours->GetColor(bridge.from->CurrentState());
	if (bridge.sprite->Color() == colour) return;
	bridge.sprite->SetColor(colour);
	bridge.length = 0;
}

void BoardCreator::Show(Bridge& bridge)
{
	bridge.picture->SetActive(bridge.length > 0);
	bridge.picture->SetLocalScale({bridge.length, bridge.length, 1});
}

}
