#pragma once
#include "ViralConfig.h"

namespace RadazTrovapark::Rudaz
{

enum class eVirus
{
	COMMON_COLD, E_COLI, LISTERIA, DENGUE_FEVER, SALMONELLA, LEPROSY, EBOLA, CHICKEN_POX, TETANOS, ZIKA, PLAGUE, TUBERCULOSIS, HEPATITIS_A, HEPATITIS_B,
	HEPATITIS_C, HEPATITIS_E, PAPILLOMA, TORO, MUMPS, POLIO, RABIES, MEASLES, VARIOLA
};

const char* PictureOf(eVirus virus); // its template, below Prefabs/rudaz/

// The skins that a player has won with points, one a round at most. The newest one leads the swarm, the others come loose.
class ViralProgression
{
public:
	static constexpr int NumberOfViruses = 23;

	void Init(const ViralConfigData& configs); // as it was saved
	void AddPoints(int points);
	bool OnGameOver();                         // keeps the points; whether they are enough for the next skin
	eVirus UnlockNextVirus();

	eVirus CurrentVirusSelected() const { return m_CurrentlySelectedVirus; }
	void SelectVirus(eVirus virus);
	eVirus NextVirusToUnlock() const;          // the first one when there is none any more
	eVirus GetRandomUnlockedVirus() const;
	int NumberOfUnlockedViruses() const { return int(m_UnlockedViruses.size()); }
	bool IsVirusUnlocked(eVirus virus) const;
	int CurrentProgression() const { return m_CurrentProgressionToNextVirus; }
	int NextUnlockAt() const { return m_NextUnlockAt; } // points; -1: all are unlocked

private:
	void LoadUnlockedViruses();
	void FindNextUnlock();
	bool HasReachedNextUnlock() const { return m_NextUnlockAt > 0 && m_CurrentProgressionToNextVirus >= m_NextUnlockAt; }

	ViralConfigData m_Configs;
	int m_CurrentProgressionToNextVirus = 0;
	int m_NextUnlockAt = -1;
	eVirus m_CurrentlySelectedVirus{};
	std::vector<eVirus> m_UnlockedViruses; // in the order in which they were won
};

}
