#pragma once
#include "Node.h"

namespace RadazTrovapark::Zoda
{

// Lays out the discs round the middle of the board, and the bridges that show which of them hang together.
class BoardCreator : public Component
{
public:
	std::vector<Ref<Node>> CreateBoard(glm::ivec2 dimensions); // column by column, each from above

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	struct Bridge
	{
		Ref<Node> from, to;
		Ref<SceneObject> picture;
		Ref<Radaz::Sprites::RadazSprite> sprite;
		float length = 0; // 0 to 1
	};

	void Connect(Node& node, Node& next, const SceneObject& bridge);
	void TakeColour(Bridge& bridge);
	void Show(Bridge& bridge);

	float m_Padding = 88; // from one disc to the next
	Ref<Node> m_NodePrototype;
	Ref<SceneObject> m_Bridge, m_BridgeUp;
	Ref<SceneObject> m_BoardParent;

	std::vector<Bridge> m_Bridges;
	Ref<NodeController> m_Colours;

	FIELDS(m_Padding, m_NodePrototype, m_Bridge, m_BridgeUp, m_BoardParent)
};

}
