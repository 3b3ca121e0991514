#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::VazeReziz
{

class Obstacle;

// A stone where the last round ended. It goes when the ball flies through it.
class TombstoneController : public Component
{
public:
	void Reset();
	void PlacePrevTombstone(const Obstacle& obstacle); // for each new piece of the cave
	void PlaceDeathTombstone(const Obstacle& obstacle);
	void Test(glm::vec2 ball);

private:
	void PutOn(const Obstacle& obstacle);

	Ref<Mood> m_Face;

	int m_PrevDistance = -1; // number of the obstacle; -1: none yet
	bool m_IsSpawned = false, m_IsFadedOut = false; // once in a round

	FIELDS(m_Face)
};

}
