/*
 * Keeps the level number and the bag of picture numbers in the saved data, so that a restart goes
 * on with the same picture. Initialize loads the bag, or fills it if nothing usable was saved, and
 * must run before the front of the bag is read.
 */
#include "RidazEdizoGlobalProgressHandler.h"
#include <Radaz.Saving/SaveManager.h>
#include <charconv>
#include <engine/core/Numbers.h>
#include <game/frame/scores/HighScoreManager.h>
#include <numeric>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoGlobalProgressHandler)

using Radaz::Saving::SaveManager;

// Saved from 0 but counted from 1 here: a stored 0 is level 1, and SetLevel takes the 1 off again.
int RidazEdizoGlobalProgressHandler::Level() const { return HighScoreManager::Instance().LoadCurrentLevelID(eGames::DEDER_EZER) + 1; }
void RidazEdizoGlobalProgressHandler::SetLevel(int level) { HighScoreManager::Instance().Save(eGames::DEDER_EZER, level - 1); }

void RidazEdizoGlobalProgressHandler::Initialize()
{
	if (!m_Random) m_Random = Radaz::SeededRandom::Root::GetRandomInstance(*this);
	LoadBag();
	if (m_CurrentBag.empty()) FillBag(Level() != 1, -1);
	m_ProgressBar->SetLevelNumber(Level());
}

// What is no picture's number is left out.
void RidazEdizoGlobalProgressHandler::LoadBag()
{
	m_CurrentBag.clear();
	const std::string saved = SaveManager::Instance().Load(BAG_SAVE_KEY, "");
	for (const std::string_view part : SplitAtCommas(saved))
	{
		int index = -1;
		const auto [end, error] = std::from_chars(part.data(), part.data() + part.size(), index);
		// The whole part must be a number: "12" passes, "12x" stops before its end and is dropped.
		if (error == std::errc() && end == part.data() + part.size() && index >= 0 && index < m_LevelPictures->Count()) m_CurrentBag.push_back(index);
	}
}

void RidazEdizoGlobalProgressHandler::SaveBag() const
{
	if (!m_CurrentBag.empty()) SaveManager::Instance().Save(BAG_SAVE_KEY, fmt::format("{}", fmt::join(m_CurrentBag, ",")));
}

void RidazEdizoGlobalProgressHandler::FillBag(bool shouldRandomize, int invalidFirstIndex)
{
	m_CurrentBag.resize(size_t(m_LevelPictures->Count()));
	std::iota(m_CurrentBag.begin(), m_CurrentBag.end(), 0);
	if (shouldRandomize) Radaz::SeededRandom::SeededRandomExtentions::Shuffle(m_CurrentBag, *m_Random);
	// After picture 4 a shuffle to 4, 1, 3 becomes 1, 3, and 4 goes back in at index 1 or later,
	// so it doesn't come twice running.
	if (m_CurrentBag.front() == invalidFirstIndex) // it has just been played
	{
		m_CurrentBag.erase(m_CurrentBag.begin());
		m_CurrentBag.insert(m_CurrentBag.begin() + m_Random->Range(1, int(m_CurrentBag.size())), invalidFirstIndex);
	}
	SaveBag();
}

void RidazEdizoGlobalProgressHandler::IncrementLevel()
{
	const int done = m_CurrentBag.front();
	m_CurrentBag.erase(m_CurrentBag.begin());
	// Both ways save the bag, for FillBag does so itself.
	if (m_CurrentBag.empty()) FillBag(true, done);
	else SaveBag();
	SetLevel(Level() + 1);
}

}
