#pragma once
#include "LevelPictures.h"
#include <game/frame/random/Random.h>
#include <game/frame/texts/ProgressBarWithBest.h>

namespace RadazTrovapark::RidazEdizo
{

// Which level it is, and which picture it has. A new player meets them in their order; after that they come from a bag that is
// shuffled anew whenever it is empty.
class RidazEdizoGlobalProgressHandler : public Component, public Radaz::SeededRandom::ISeed
{
public:
	static constexpr const char* BAG_SAVE_KEY = "RidazEdizo_Bag";

	void Initialize();
	void IncrementLevel(); // this picture is done
	Picture LoadCurrentLevelTexture() const { return m_LevelPictures->Load(m_CurrentBag.front()); }

	int Level() const; // 1 for the first one
	const std::vector<int>& CurrentBag() const { return m_CurrentBag; }

	void SeedRandom(Radaz::SeededRandom::Random& random) override { m_Random = random.GetRandomInstance(*this); }

private:
	void SetLevel(int level);
	void LoadBag();
	void SaveBag() const;
	void FillBag(bool shouldRandomize, int invalidFirstIndex);

	Ref<LevelPictures> m_LevelPictures;
	Ref<ProgressBarWithBest> m_ProgressBar;

	std::vector<int> m_CurrentBag; // pictures that are still to come; the first is this level's
	std::shared_ptr<Radaz::SeededRandom::Random> m_Random;

	FIELDS(m_LevelPictures, m_ProgressBar)
};

}
