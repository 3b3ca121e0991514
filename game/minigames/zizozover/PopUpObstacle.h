#pragma once
#include "HungryFish.h"
#include "PopUpGroundSection.h"
#include "PopUpValues.h"
#include "Supplies.h"

namespace RadazTrovapark::ZizoZover
{

// A piece of the course, 1000 units long: a stack of blocks, coins above it, and behind it a hole, if chance wants so.
class PopUpObstacle : public Component
{
public:
	static constexpr float OBSTACLE_WIDTH = 1000;

	struct Size
	{
		int width = 0, height = 0; // in blocks
	};

	void Initialize(Supplies& supplies, SceneObject& lead);
	void BuildObstacle(int index, Size previousSize, bool empty, bool spawnEnding);
	void Reset();

	Size CurrentSize() const { return m_Size; }
	float StackBegin() const { return m_StartingPosition; } // the middle of the first column
	HungryFish& Fish() const { return *m_Fish; }

private:
	void GenerateHole();
	void GenerateObstacle();
	void GenerateCollectables();
	void CleanUnits();
	void CleanCollectables();

	std::vector<Ref<PopUpGroundSection>> m_GroundSections; // from left to right
	Ref<SceneObject> m_EndingTrigger;
	Ref<HungryFish> m_Fish; // in the hole

	Ref<Supplies> m_Supplies;
	std::vector<Ref<Block>> m_Units;
	std::vector<Ref<Coin>> m_Collectables;
	float m_StartingPosition = 0;
	Size m_Size;
	int m_MaxUnitWidth = 0, m_MaxUnitHeight = 0; // never reached

	FIELDS(m_GroundSections, m_EndingTrigger, m_Fish)
};

}
