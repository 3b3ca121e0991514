/*
 * Counts the distance and sends points out through PointsWon, while flips and parcels wait in two
 * sums of their own. Paying out a sum empties it, and ClearBufferScore drops both. The text beside
 * the bike serves both sums, and its fades share one tag, so that a new fade ends the one before.
 * EndGame saves the distances, and the marker moves to the last one at the next ResetScore.
 */
#include "RiderScoreController.h"
#include <Radaz.Saving/SaveManager.h>
#include <fmt/format.h>

namespace RadazTrovapark::Rider
{

REGISTER(RiderScoreController)

using Radaz::Saving::SaveManager;
using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

constexpr const char* BestDistanceKey = "RIDER_BEST_DISTANCE_REACHED";
constexpr const char* LastDistanceKey = "RIDER_LAST_DISTANCE_REACHED";
constexpr const char* DistancesKey = "RIDER_DISTANCES_REACHED";
constexpr float DeliveryTextTime = 1; // seconds

}

void RiderScoreController::Initialize()
{
	m_LastDistance = SaveManager::Instance().Load(LastDistanceKey, 0);
	m_BestDistance = SaveManager::Instance().Load(BestDistanceKey, 0);
	ClearBufferScore();
	UpdateMarkers();
}

void RiderScoreController::ResetScore()
{
	ClearBufferScore();
	m_CurrentDistance = 0;
	m_BeatBestDistance = false;
	UpdateMarkers();
}

// ---- points

void RiderScoreController::IncreaseDistanceScore()
{
	++m_CurrentDistance;
	PointsWon(VozozovuvConfig::Values().ScoreValueForTravelDistance);
	// With a best of 50 the message comes at step 51 and not again at 52. Without an earlier best
	// there is no record to beat.
	if (m_BeatBestDistance || m_BestDistance <= 0 || m_BestDistance >= m_CurrentDistance) return;
	m_BeatBestDistance = true;
	m_PulseText->PulseText(LocalizedTextUtility::GetLocalizedText(NEW_RECORD_KEY, ""), NEW_RECORD_PULSE_TIME);
}

void RiderScoreController::AddBufferPoint()
{
	// Only the first waiting flip fades the text in; later ones just change the number.
	if (m_BufferScore == 0) FadeText(1, FADE_IN_TEXT_TIME);
	m_BufferScore += VozozovuvConfig::Values().ScoreValueForFlip;
	m_BufferScoreText->UpdateText(fmt::format("+{}", m_BufferScore));
}

void RiderScoreController::AwardBufferScore()
{
	if (m_BufferScore == 0) return;
	// The sum is zero before PointsWon goes out, so its listeners can't find the same points still
	// waiting.
	PayOut(std::exchange(m_BufferScore, 0));
	FadeText(0, FADE_OUT_TEXT_TIME);
}

// Pays at once and also notes the points for the post office: three parcels bring 15 now and 15
// more on delivery.
void RiderScoreController::CollectPoints()
{
	m_CollectablesBufferScore += COLLECTABLE_POINTS;
	PointsWon(COLLECTABLE_POINTS);
}

void RiderScoreController::AwardCollectablePoints()
{
	if (m_CollectablesBufferScore == 0) return;
	PayOut(std::exchange(m_CollectablesBufferScore, 0));
	FadeText(1, FADE_OUT_TEXT_TIME);
	// Must come after the fade in, which kills everything under the tag and would take this delay
	// with it.
	Tween::Delay(this, DeliveryTextTime, [this] { FadeText(0, FADE_OUT_TEXT_TIME); }).Id(VOZOZOVUV_SCORE_DISPLAY_TAG);
}

void RiderScoreController::ClearBufferScore()
{
	m_BufferScore = m_CollectablesBufferScore = 0;
	// A fade still running would bring the text back after it has been hidden.
	Tweens::Kill(VOZOZOVUV_SCORE_DISPLAY_TAG);
	m_BufferScoreText->SetMainColor(m_BufferTextColor.WithAlpha(0));
}

// ---- the text beside the bike

void RiderScoreController::PayOut(int points)
{
	PointsWon(points);
	m_BufferScoreText->UpdateText(fmt::format("+{}", points));
	// Ends an earlier punch on this text first, so that two don't scale it at once.
	Tweens::Kill(&m_BufferScoreText->Owner(), true);
	Tween::PunchScale(&m_BufferScoreText->Owner(), glm::vec3(1), PULSE_TEXT_TIME, 4, 1);
}

void RiderScoreController::FadeText(float alpha, float seconds)
{
	Tweens::Kill(VOZOZOVUV_SCORE_DISPLAY_TAG);
	Tween::To(this, [this] { return m_BufferScoreText->TextColor(); }, [this](const Color& color) { m_BufferScoreText->SetMainColor(color); }, m_BufferTextColor.WithAlpha(alpha), seconds)
		.Ease(Ease::Linear).Id(VOZOZOVUV_SCORE_DISPLAY_TAG);
}

void RiderScoreController::OnLateFrame()
{
	// Column 3 of the matrix is the place alone, so the text goes with the bike but doesn't turn
	// with it.
	m_BufferScoreText->Owner().SetPosition(glm::vec3(m_CarController->DrawnMatrix()[3]) + PULSE_SCORE_TEXT_OFFSET);
	const glm::vec3 marker = m_LastDistanceMarker->Position();
	// Only the height follows the camera: at a camera height of 20 the marker is at 13.
	m_LastDistanceMarker->SetPosition({marker.x, m_CameraTransform->DrawnMatrix()[3].y * MARKER_CAMERA_HEIGHT_MULTIPLIER, marker.z});
}

// ---- distances

void RiderScoreController::UpdateMarkers()
{
	// Steps turned back into units: 30 steps of 5 units put the marker at 150. With no last
	// distance it stays hidden.
	const float x = VozozovuvConfig::Values().TravelDistanceBeforeScoreIncrease * float(m_LastDistance);
	const glm::vec3 place = m_LastDistanceMarker->Position();
	m_LastDistanceMarker->SetPosition({x, place.y, place.z});
	m_LastDistanceMarker->SetActive(x > 1);
}

void RiderScoreController::EndGame()
{
	if (m_CurrentDistance > m_BestDistance)
	{
		m_BestDistance = m_CurrentDistance;
		SaveManager::Instance().Save(BestDistanceKey, m_BestDistance);
	}
	SaveDistance();
	m_LastDistance = m_CurrentDistance;
	SaveManager::Instance().Save(LastDistanceKey, m_LastDistance);
}

// Behind the latest ones. The list begins with an empty entry, which goes like any other when there are too many.
void RiderScoreController::SaveDistance()
{
	std::string distances = SaveManager::Instance().Load(DistancesKey, "");
	// The limit counts commas: ten of them mean eleven entries, so the first goes before the new
	// one is added behind.
	if (size_t(std::count(distances.begin(), distances.end(), ',')) >= MAX_AVERAGE_SCORES_LENGTH) distances.erase(0, distances.find(',') + 1);
	SaveManager::Instance().Save(DistancesKey, fmt::format("{},{}", distances, m_CurrentDistance));
}

}
