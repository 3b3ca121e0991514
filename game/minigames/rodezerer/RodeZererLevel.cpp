/*
 * Builds a level from its plan: pegs out of the pool, a wall with tiles behind them, windows
 * beside the path and the ledge on top. Plan places count from the level's first peg and are used
 * as local positions. Build adds to m_Nodes without emptying it, so ReleaseNodes has to come
 * before the next Build.
 */
#include "RodeZererLevel.h"

namespace RadazTrovapark::RodeZerer
{

REGISTER(RodeZererLevel)

namespace
{

constexpr glm::vec2 TileSize{481, 287.5f};
constexpr glm::vec2 WallSprite{16, 1366};     // as drawn
constexpr float BesidePath = 1400;            // so far the wall reaches beyond the pegs: it is also seen at half its size
constexpr float BelowFirst = 1900;
constexpr float LedgeHeight = 170;            // of its middle, above the last peg

constexpr float FlashTime = 0.5f;             // seconds from the first to the last

constexpr float FirstWindow = 260, BetweenWindows = 430;
constexpr glm::vec2 WindowSize{150, 195};     // from its middle, with some room
constexpr glm::vec2 BesideNodes{270, 120};    // where windows are, and how far away from any peg

bool IsFree(const LevelPlan& plan, glm::vec2 place)
{
	// A peg is too close only if it is less than 120 away both sideways and in height.
	return std::none_of(plan.nodes.begin(), plan.nodes.end(), [&](const PlannedNode& node) { return glm::all(glm::lessThan(glm::abs(node.place - place), glm::vec2(BesideNodes.y))); });
}

float PathAt(const LevelPlan& plan, float height)
{
	const auto distance = [&](const PlannedNode& node) { return std::abs(node.place.y - height); };
	// The peg nearest in height stands for the path there. The plan needs at least one peg, as the
	// result is dereferenced unchecked.
	return std::min_element(plan.nodes.begin(), plan.nodes.end(), [&](const auto& a, const auto& b) { return distance(a) < distance(b); })->place.x;
}

}

void RodeZererLevel::Build(const LevelPlan& plan, const ColorRamp& colors, NodePool& pool)
{
	m_End = plan.end;
	for (const PlannedNode& planned : plan.nodes)
	{
		RodeZererNode* node = pool.Get();
		node->Owner().SetParent(m_NodeParent, Keep::Local);
		node->Place(planned, colors.Nodes);
		m_Nodes.emplace_back(node);
	}
	BuildWall(plan, colors);
	PlaceWindows(plan, colors.Windows);
	m_TopTile->Owner().SetLocalPosition({plan.end, m_TopTile->Owner().LocalPosition().z});
	m_TopTile->Reset();
}

void RodeZererLevel::BuildWall(const LevelPlan& plan, const ColorRamp& colors)
{
	glm::vec2 lowest(-BesidePath, -BelowFirst), highest(BesidePath, plan.end.y + LedgeHeight);
	for (const PlannedNode& node : plan.nodes)
	{
		// Pegs only widen the wall: one at -300 moves its left edge from -1400 to -1700.
		lowest.x = std::min(lowest.x, node.place.x - BesidePath);
		highest.x = std::max(highest.x, node.place.x + BesidePath);
	}
	const glm::vec2 size = highest - lowest;
	m_Wall->SwitchSprite(colors.Wall.name);
	m_Wall->Owner().SetLocalPosition({lowest + size / 2.f, m_Wall->Owner().LocalPosition().z});
	m_Wall->Owner().SetLocalScale({size / WallSprite, 1});

	// Rounded up so that no strip stays bare: a width of 2800 takes 6 tiles of 481.
	const glm::ivec2 tiles(glm::ceil(size / TileSize));
	m_Board->Clear();
	for (int y = 0; y < tiles.y; ++y) for (int x = 0; x < tiles.x; ++x) m_Board->SetTile({x, y}, m_Tile);
	// Lined up with the wall's top, so what the rounding adds sticks out below and to the right.
	m_Board->Owner().SetLocalPosition({lowest.x, highest.y - float(tiles.y) * TileSize.y, m_Board->Owner().LocalPosition().z});
}

void RodeZererLevel::PlaceWindows(const LevelPlan& plan, const Color& color)
{
	float height = FirstWindow, side = BesideNodes.x;
	for (const Ref<SceneObject>& window : m_Windows)
	{
		const float path = PathAt(plan, height);
		// Changes sides if a peg is in the way; if the other side is taken too, the window is
		// hidden.
		if (!IsFree(plan, {path + side, height})) side = -side;
		const bool isShown = height < plan.end.y - LedgeHeight && IsFree(plan, {path + side, height});
		window->SetActive(isShown);
		window->SetLocalPosition({path + side, height, window->LocalPosition().z});
		window->Find("back")->Need<Radaz::Sprites::RadazSprite>().SetColor(color);
		height += BetweenWindows;
		// Starts from the side just used, so a forced change also turns round the windows after
		// it.
		side = -side;
	}
}

float RodeZererLevel::HeightBesideWindows(glm::vec2 place) const
{
	for (const Ref<SceneObject>& window : m_Windows)
	{
		const glm::vec2 middle = window->Position();
		// One pass is enough: windows are 430 apart, so a place lifted to 195 above one is still
		// below the next, whose room begins at 235.
		if (window->IsActive() && glm::all(glm::lessThan(glm::abs(middle - place), WindowSize))) return middle.y + WindowSize.y;
	}
	return place.y;
}

void RodeZererLevel::ReleaseNodes(NodePool& pool)
{
	for (const Ref<RodeZererNode>& node : m_Nodes) pool.Release(node.Get());
	m_Nodes.clear();
}

void RodeZererLevel::ResetNodes()
{
	for (const Ref<RodeZererNode>& node : m_Nodes) node->Reset();
}

void RodeZererLevel::GoDark()
{
	for (const Ref<RodeZererNode>& node : m_Nodes) node->GoDark();
}

void RodeZererLevel::FlashLights()
{
	// In proportion to height: with the last peg at 2000, one at 1000 gets 0.25. The lower limit
	// of 1 keeps a flat level from dividing by zero.
	for (const Ref<RodeZererNode>& node : m_Nodes) if (node->IsLit()) node->Flash(FlashTime * node->Owner().LocalPosition().y / std::max(m_End.y, 1.f));
}

RodeZererNode* RodeZererLevel::NodeOf(const SceneObject& object) const
{
	auto* node = object.Get<RodeZererNode>();
	return std::find(m_Nodes.begin(), m_Nodes.end(), node) != m_Nodes.end() ? node : nullptr;
}

// Goes by place, not by order in the list; both places are local to the level, so it may stand
// anywhere.
bool RodeZererLevel::IsLast(const RodeZererNode& node) const { return glm::distance(glm::vec2(node.Owner().LocalPosition()), m_End) < 1; }

// Adds up local places instead of asking the tile for its world position, which would include the
// level's scale.
glm::vec3 RodeZererLevel::LedgePosition() const { return Owner().Position() + m_TopTile->Owner().LocalPosition() + glm::vec3(0, LedgeHeight, 0); }
glm::vec3 RodeZererLevel::PlayerLandPosition() const { return Owner().Position() + m_TopTile->Owner().LocalPosition() + m_TopTile->PlayerLandPosition(); }

}
