#pragma once
#include "PinballConfigs.h"
#include "PinballInput.h"
#include "PinballSection.h"
#include <Radaz.Patterns/Pooling/Pool.h>
#include <Radaz.Types/MinMax.h>
#include <game/frame/random/Random.h>

namespace RadazTrovapark::Pinball
{

// Builds the tower upwards, level by level, and takes away what has been left below.
class PinballLevelController : public Component
{
public:
	void Init(Radaz::SeededRandom::Random& random, const PinballConfigData& configs, PinballInput& inputs);
	void OnLevelCompleted();
	void OnPreviousLevelHidden(); // nobody sees it any more
	float LevelStart() const { return m_LevelStart; }
	float GeneratedPosition() const { return m_GeneratedPosition; } // the top of it

protected:
	void OnPhysicsStep() override;

private:
	using Sections = std::vector<Ref<PinballSection>>;
	using SectionPool = Radaz::Patterns::Pooling::Generic::Pool<PinballSection*>;

	void InitBags();
	bool IsDrawn(const PinballLevel& level) const { return level.Difficulty >= m_CurrentDifficulty.Min && level.Difficulty <= m_CurrentDifficulty.Max; }
	void RefillBag();
	void ResetLevels();
	void AddStartingLevel();
	void SetLevel(const PinballLevel& level);
	void AddPool(const std::string& key);
	void Release(Sections& sections);

	std::map<std::string, std::unique_ptr<SectionPool>> m_SectionPool; // none for a section that doesn't exist
	std::vector<PinballLevel> m_OriginalBag;
	std::vector<const PinballLevel*> m_CurrentBag, m_UsedBag;
	Radaz::Types::MinMaxInt m_CurrentDifficulty{0, 0}; // of the levels that are drawn; any of them may begin a round
	const PinballLevel* m_CurrentLevel = nullptr;
	Sections m_CurrentSections, m_SectionsAwaitingRemoval;
	float m_LevelStart = 0, m_GeneratedPosition = 0;
	Radaz::SeededRandom::Random* m_Random = nullptr;
	PinballConfigData m_Configs;
	Ref<PinballInput> m_Inputs;

	FIELDS()
};

}
