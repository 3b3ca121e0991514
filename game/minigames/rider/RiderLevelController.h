#pragma once
#include "RiderLevel.h"
#include "VozozovuvConfig.h"
#include <game/frame/random/Random.h>

namespace RadazTrovapark::Rider
{

// The course: three pieces at a time, and a post office now and then. The same seed gives every ride the same pieces.
class RiderLevelController : public Component
{
public:
	void Initialize();
	void ResetLevels();
	void UpdateCarPosition(float xPosition);
	std::string CurrentLevel() const; // its name
	const std::vector<Ref<RiderLevel>>& Levels() const { return m_Levels; }

private:
	static constexpr const char* LEVEL_PATH_PREFIX = "Prefabs/Rider/Level";
	static constexpr const char* POST_OFFICE_LEVEL_NAME = "PO";
	static constexpr const char* INVALID_LEVEL = "INVALID_LEVEL";
	static constexpr int MAX_LOADED_LEVELS = 3;

	void StartProgression();
	void SpawnNextLevel();
	std::string NextId();
	int DrawId();
	void LevelComplete();
	void UnlockLevels();
	static std::string PathOf(const std::string& id) { return LEVEL_PATH_PREFIX + id; }

	Ref<SceneObject> m_LevelStartAnchor;
	int m_DebugTestLevel = 0; // comes every time, for whoever works on it

	std::vector<Ref<SceneObject>> m_Templates; // read before the ride
	std::vector<Ref<RiderLevel>> m_Levels;     // oldest first
	int m_CurrentLevel = 0;                    // in which the bike is
	int m_LevelsSinceLastPostOffice = 0;
	std::vector<int> m_AllLevels, m_SpawnableLevels, m_LockedLevels;
	int m_DebugCurrentLevel = 0;
	Radaz::SeededRandom::Random m_Random;

	FIELDS(m_LevelStartAnchor, m_DebugTestLevel)
};

}
