#pragma once
#include "RodeZererLevel.h"

namespace RadazTrovapark::RodeZerer
{

// The endless wall: of all levels there are only the one that the player is on, the next, which is seen small behind the
// ledge, and the one below.
class RodeZererLevelController : public Component
{
public:
	static constexpr const char* SAVE_KEY_LEVEL = "RodeZererCurrentLevel";
	static constexpr float JumpHeight = 500; // from where he stands to the first peg

	void LoadLevels(glm::vec3 rightHand); // of who stands below the first one; where he got last time
	void SeatGuests();                    // on the ledge above the current level
	void GoOn();                          // the next one is the current one now
	void ResetNodes();

	RodeZererLevel& Current() const { return *m_Levels[m_Current]; }
	glm::vec3 FirstNode() const { return Current().Owner().Position(); }
	const LevelConfigData& Config() const { return RodeZererLevelConfigs::Values(); }
	int CurrentConfigLevel() const { return m_CurrentConfigLevel; }

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	size_t After(size_t level) const { return (level + 1) % m_Levels.size(); }
	void GenerateLevel(size_t level, int configLevel, glm::vec3 firstNode);
	void GenerateNext();
	void SetDepths();

	std::vector<Ref<RodeZererLevel>> m_Levels; // three, which take turns
	Ref<RodeZererNode> m_NodePrefab;
	Ref<SceneObject> m_Guests;                 // who wait for him
	Ref<SceneObject> m_NodeParent;             // of those that aren't in use
	std::vector<ColorRamp> m_ColorRamps;

	NodePool m_NodePool;
	size_t m_Current = 0;
	int m_CurrentConfigLevel = 0;
	size_t m_NextColors = 0; // of the next level to be built; they change beyond the listed ones, too

	FIELDS(m_Levels, m_NodePrefab, m_NodeParent, m_Guests, m_ColorRamps)
};

}
