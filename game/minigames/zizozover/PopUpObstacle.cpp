/*
 * Builds one piece of the course and takes it down again for its next use. BuildObstacle first
 * gives back the old blocks and coins, then rolls for a hole, then makes the stack, then rolls for
 * coins. The order matters: the hole decides where the stack may begin and how wide it may be, and
 * the stack's height decides how much room the coins have.
 */
#include "PopUpObstacle.h"
#include "ZizoZoverPhysicObject.h"
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(PopUpObstacle)

namespace
{

constexpr int MAX_OBSTACLE_UNIT_HEIGHT = 6;
constexpr int MAX_OBSTACLE_UNIT_WIDTH = 6;
constexpr int TallStack = 4; // two of them never follow each other
constexpr float SINGLE_HOLE_PROBABILITY = 0.5f;
constexpr int HighestColumn = 3; // of coins
constexpr float Depth = 10, UnitDepth = -20; // how far behind or before the crabs' way

bool Happens(float probability) { return GlobalRandom::Value() <= probability; }

}

void PopUpObstacle::Initialize(Supplies& supplies, SceneObject& lead)
{
	m_Supplies = &supplies;
	m_Fish->Watch(lead);
}

void PopUpObstacle::Reset()
{
	Owner().SetActive(false);
	m_Size = {};
	CleanUnits();
	CleanCollectables();
}

void PopUpObstacle::BuildObstacle(int index, Size previousSize, bool empty, bool spawnEnding)
{
	CleanUnits();
	CleanCollectables();
	Owner().SetActive(true);
	Owner().SetLocalPosition({float(index) * OBSTACLE_WIDTH, 0, Depth});
	m_EndingTrigger->SetTag(spawnEnding ? "Finish" : "Hot");
	// Read after the piece has moved, since the sections answer with world positions.
	m_StartingPosition = m_GroundSections.front()->LeftPosition();
	for (const auto& section : m_GroundSections) section->Owner().SetActive(true);
	m_Fish->Close();
	// Empty pieces too must forget their old stack, because the manager asks for their size later.
	m_Size = {};
	if (empty) return;

	m_MaxUnitWidth = MAX_OBSTACLE_UNIT_WIDTH;
	m_MaxUnitHeight = previousSize.height >= TallStack ? MAX_OBSTACLE_UNIT_HEIGHT - 1 : MAX_OBSTACLE_UNIT_HEIGHT;
	if (Happens(PopUpValues::Values().HoleSpawningProbability)) GenerateHole();
	GenerateObstacle();
	if (Happens(PopUpValues::Values().CollectableSpawningProbability)) GenerateCollectables();
}

// The stack stands before the hole, or behind one that the piece begins with.
void PopUpObstacle::GenerateHole()
{
	int width = 0;
	for (size_t i = 0; i < m_GroundSections.size(); ++i)
	{
		PopUpGroundSection& section = *m_GroundSections[i];
		if (!Happens(SINGLE_HOLE_PROBABILITY))
		{
			width += section.UnitWidth();
			continue;
		}
		section.Owner().SetActive(false);
		m_Fish->Open(section.Middle(), section.Width());
		if (i == 0) m_StartingPosition = m_GroundSections[1]->LeftPosition();
		break;
	}
	// With three blocks to a section, a hole in the third leaves 6 for the stack. A hole in the
	// first leaves 0, raised to 1, and the stack begins on the second section. If the chance
	// passes over each section there is no hole, and the whole width counts.
	m_MaxUnitWidth = std::clamp(width, 1, MAX_OBSTACLE_UNIT_WIDTH);
}

void PopUpObstacle::GenerateObstacle()
{
	m_Size.height = GlobalRandom::Range(1, m_MaxUnitHeight);
	m_Size.width = GlobalRandom::Range(1, m_MaxUnitWidth);
	for (int row = 0; row < m_Size.height; ++row)
		for (int column = 0; column < m_Size.width; ++column)
		{
			m_Units.push_back(m_Supplies->Blocks.Get());
			m_Units.back()->SetUp({m_StartingPosition + float(column) * UNIT, GROUND_HEIGHT + float(row) * UNIT, UnitDepth}, column == 0);
		}
}

// Columns of the same height on the whole stack, or one row above it.
void PopUpObstacle::GenerateCollectables()
{
	const int most = std::min(m_MaxUnitHeight - m_Size.height, HighestColumn);
	const float form = GlobalRandom::Value();
	// Four equal chances. With a limit of 6 and a stack of 3 there is room for 3 coins: up to 0.25
	// a column has two, raised; up to 0.5 two, on the stack; up to 0.75 one, raised; above that
	// three. A count of 0 or less gives no coins.
	const int count = form <= 0.5f ? most - 1 : form <= 0.75f ? most - 2 : most;
	const bool isRaised = form <= 0.25f || (form > 0.5f && form <= 0.75f);
	const float lowest = GROUND_HEIGHT + float(m_Size.height + isRaised) * UNIT;
	for (int column = 0; column < m_Size.width; ++column)
		for (int row = 0; row < count; ++row)
		{
			m_Collectables.push_back(m_Supplies->Coins.Get());
			m_Collectables.back()->SetUp({m_StartingPosition + float(column) * UNIT, lowest + float(row) * UNIT, UnitDepth});
		}
}

void PopUpObstacle::CleanUnits()
{
	for (const auto& unit : m_Units) m_Supplies->Blocks.Release(unit.Get());
	m_Units.clear();
}

void PopUpObstacle::CleanCollectables()
{
	for (const auto& collectable : m_Collectables) m_Supplies->Coins.Release(collectable.Get());
	m_Collectables.clear();
}

}
