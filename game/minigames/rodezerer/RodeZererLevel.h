#pragma once
#include "RodeZererNode.h"
#include "RodeZererTopTile.h"
#include <Radaz.Patterns/Pooling/Pool.h>
#include <Radaz.Sprites/Tilemap.h>

namespace RadazTrovapark::RodeZerer
{

using NodePool = Radaz::Patterns::Pooling::Generic::Pool<RodeZererNode*>;

// What all of a level is coloured with.
struct ColorRamp
{
	Radaz::Sprites::SpriteName Wall;
	Color Nodes, Windows;

	FIELDS(Wall, Nodes, Windows)
};

// A level: a wall with its pegs, windows out of which fans look, and the ledge on top. Its object stands at the first peg.
class RodeZererLevel : public Component
{
public:
	void Build(const LevelPlan& plan, const ColorRamp& colors, NodePool& pool);
	void ReleaseNodes(NodePool& pool);
	void ResetNodes();
	void GoDark();

	const std::vector<Ref<RodeZererNode>>& Nodes() const { return m_Nodes; }
	RodeZererNode* NodeOf(const SceneObject& object) const; // none: it belongs to another level
	bool IsLast(const RodeZererNode& node) const;
	RodeZererTopTile& TopTile() const { return *m_TopTile; }
	void FlashLights(); // of all pegs that have been grabbed, from below

	float HeightBesideWindows(glm::vec2 place) const; // there or a little higher, where nobody looks out

	// As if it already had its full size.
	glm::vec3 PlayerLandPosition() const;
	glm::vec3 LedgePosition() const;

private:
	void BuildWall(const LevelPlan& plan, const ColorRamp& colors);
	void PlaceWindows(const LevelPlan& plan, const Color& color);

	Ref<Radaz::Sprites::RadazSprite> m_Wall;
	Ref<Radaz::Sprites::Tilemap> m_Board;
	Ref<Radaz::Sprites::Tile> m_Tile;
	std::vector<Ref<SceneObject>> m_Windows;
	Ref<SceneObject> m_NodeParent;
	Ref<RodeZererTopTile> m_TopTile;

	std::vector<Ref<RodeZererNode>> m_Nodes;
	glm::vec2 m_End{0};

	FIELDS(m_Wall, m_Board, m_Tile, m_Windows, m_NodeParent, m_TopTile)
};

}
