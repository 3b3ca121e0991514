#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.Types/MinMax.h>
#include <game/frame/random/Random.h>

namespace RadazTrovapark::DovozOdevo
{

// Single things on the wall of the hive, which come again from below as others: other pictures, places and sizes.
class ScrollingObjectGroup : public Component, public Radaz::SeededRandom::ISeed
{
public:
	void Reset();               // all as at the beginning of the round
	void Scroll(float distance); // that the bee has gone down, in all

	void SeedRandom(Radaz::SeededRandom::Random& random) override { m_Random = random.GetRandomInstance(*this); }

protected:
	void OnWake() override;

private:
	struct ScrollingObjectData
	{
		Ref<Radaz::Sprites::RadazSprite> Sprite;
		std::vector<std::string> SpriteNames;
		Radaz::Types::MinMaxFloat Sizing{1, 1};

		FIELDS(Sprite, SpriteNames, Sizing)
	};

	void PlaceObject(const ScrollingObjectData& data);

	std::vector<ScrollingObjectData> m_Objects;
	float m_ScrollSpeed = 100; // units for each unit of the tower
	Radaz::Types::MinMaxFloat m_VerticalDistanceBetweenObjects{200, 300};
	float m_Reach = 400;       // to both sides
	float m_Top = 800;         // from where on it isn't seen

	std::shared_ptr<Radaz::SeededRandom::Random> m_Random;
	const SceneObject* m_LastSpawnedObject = nullptr;
	float m_PrevDistance = 0;

	FIELDS(m_Objects, m_ScrollSpeed, m_VerticalDistanceBetweenObjects, m_Reach, m_Top)
};

// The hive behind the tower passes upwards as the bee goes down.
class DovozOdevoBackgroundVerticalScroller : public Component
{
public:
	void ResetGame();

protected:
	void OnWake() override { m_StartingHeight = m_ReferenceObject->Position().y; }
	void OnLateFrame() override;

private:
	Ref<SceneObject> m_ReferenceObject;   // that goes down with her
	std::vector<Ref<SceneObject>> m_Walls; // whose pattern repeats
	float m_WallPeriod = 592;
	float m_WallSpeed = 100;              // units for each unit of the tower
	std::vector<Ref<ScrollingObjectGroup>> m_ScrollingGroups;

	float m_StartingHeight = 0;

	FIELDS(m_ReferenceObject, m_Walls, m_WallPeriod, m_WallSpeed, m_ScrollingGroups)
};

}
