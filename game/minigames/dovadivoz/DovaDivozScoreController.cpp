/*
 * Keeps the combo, the count of rings and the line that marks the best score, and picks the texts
 * for records and milestones. RaiseCombo or BreakCombo has to come before CountLanding, which
 * shows the points of the combo as it stands. CountLanding then counts the ring, looks for a
 * record or milestone and aims the line anew, and OnFrame lets the line glide there. ResetGame
 * clears the counts, so it belongs before StartGame.
 */
#include "DovaDivozScoreController.h"
#include "DovaDivozValueController.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozScoreController)

using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

constexpr int LAND_ON_PLATFORM_VALUE = 10;
constexpr int HighestCombo = 11;
constexpr float COMBO_TEXT_PULSE_TIME = 0.5f;
constexpr float THRESHOLD_LINE_LERP_SPEED = 7;
constexpr float PulseTime = 1;
constexpr int LineAhead = 2; // rings; it hangs above the hopper's head, not in its way

constexpr const char* DOVA_DIVOZ_HIGH_SCORE_LOCALIZED_KEY = "DOVADIVOZ_NEWRECORD";

struct Threshold
{
	int platforms; // more than these
	const char* textKey;
};
// These have to rise, since only the next entry is looked at. The first text is due at the 21st
// ring.
constexpr Threshold POINT_THRESHOLDS[] = {{20, "DOVADIVOZ_MILESTONE_02"}, {30, "DOVADIVOZ_MILESTONE_03"}, {40, "DOVADIVOZ_MILESTONE_04"},
	{50, "DOVADIVOZ_MILESTONE_05"}, {60, "DOVADIVOZ_MILESTONE_06"}, {100, "DOVADIVOZ_MILESTONE_07"}};

int HighScore() { return TruncateToInt(HighScoreManager::Instance().LoadHighScore(eGames::ZUZIVI_VEDUZ)); }

}

void DovaDivozScoreController::ResetGame()
{
	m_CurrentPlatforms = 0;
	m_NextPointThreshold = 0;
	m_CrossedHighScore = false;
	BreakCombo();
	HideHighScoreLine();
}

void DovaDivozScoreController::StartGame()
{
	AimHighScoreLine(0, 0);
	const glm::vec3 place = m_HighScoreLine->Position();
	// Put there at once, so that it doesn't glide in from where the last round left it.
	m_HighScoreLine->SetPosition({place.x, m_HighScoreLineTarget, place.z});
	m_HighScoreLine->SetActive(HighScore() > 0);
}

void DovaDivozScoreController::OnFrame()
{
	if (!m_HighScoreLine->IsActive()) return;
	const glm::vec3 place = m_HighScoreLine->Position();
	m_HighScoreLine->SetPosition({place.x, Blend(place.y, m_HighScoreLineTarget, THRESHOLD_LINE_LERP_SPEED * Time::Frame()), place.z});
}

// As many rings up as it takes with plain landings.
void DovaDivozScoreController::AimHighScoreLine(float height, int score)
{
	// With a best of 150, a score of 50 and rings 1.5 apart the line hangs (10 + 2) * 1.5 = 18
	// above the given height. A landing worth 30 takes away three landings while the hopper climbs
	// one ring, so the line comes down by two.
	const float landings = float(HighScore() - score) / LAND_ON_PLATFORM_VALUE;
	m_HighScoreLineTarget = height + (landings + LineAhead) * Values().PLATFORM_HEIGHT_OFFSET;
}

// ---- points

void DovaDivozScoreController::RaiseCombo() { m_CurrentCombo = std::min(m_CurrentCombo + 1, HighestCombo); }

void DovaDivozScoreController::BreakCombo()
{
	m_CurrentCombo = 1;
	ShowCombo();
}

void DovaDivozScoreController::ShowCombo()
{
	m_ComboText->UpdateText(m_CurrentCombo > 1 ? fmt::format("+{}", Points()) : "");
}

int DovaDivozScoreController::Points() const { return m_CurrentCombo * LAND_ON_PLATFORM_VALUE; }

void DovaDivozScoreController::CountLanding(const DovaDivozPlatform& platform, int score)
{
	ShowCombo();
	if (m_CurrentCombo > 1) Tween::PunchScale(&m_ComboText->Owner(), glm::vec3(1), COMBO_TEXT_PULSE_TIME, 1, 1);
	++m_CurrentPlatforms;
	CheckForPointThreshold(score);
	AimHighScoreLine(platform.Owner().Position().y, score);
}

// One text for a landing at most: what comes second waits for the next one.
void DovaDivozScoreController::CheckForPointThreshold(int score)
{
	const int best = HighScore();
	const char* textKey = nullptr;
	// Equalling the best isn't enough. The flag keeps the record from being cheered again at each
	// later landing.
	if (!m_CrossedHighScore && best > 0 && best < score)
	{
		m_CrossedHighScore = true;
		m_AudioController->PlayHighScore();
		m_SnappedLine->At(m_HighScoreLine->Position());
		HideHighScoreLine();
		textKey = DOVA_DIVOZ_HIGH_SCORE_LOCALIZED_KEY;
	}
	else if (m_NextPointThreshold < std::size(POINT_THRESHOLDS) && POINT_THRESHOLDS[m_NextPointThreshold].platforms < m_CurrentPlatforms)
		textKey = POINT_THRESHOLDS[m_NextPointThreshold++].textKey;
	if (textKey) m_PulseText->PulseText(LocalizedTextUtility::GetLocalizedText(textKey, ""), PulseTime);
}

}
