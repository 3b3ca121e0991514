#pragma once
#include "VozozovuvConfig.h"
#include <engine/animation/Tween.h>
#include <game/frame/texts/LocalizedPulseText.h>
#include <game/frame/texts/LocalizedTextShadow.h>

namespace RadazTrovapark::Rider
{

// Counts the way, flips and parcels. Flips count when the bike has landed, parcels a second time at a post office; until then
// a crash costs them.
class RiderScoreController : public Component
{
public:
	Event<int> PointsWon;

	void Initialize();
	void ResetScore();
	void EndGame(); // remembers how far it was

	void AddBufferPoint(); // a flip
	void AwardBufferScore();
	void CollectPoints();  // a parcel
	void AwardCollectablePoints();
	void ClearBufferScore();
	void IncreaseDistanceScore();

	int CurrentDistance() const { return m_CurrentDistance; }
	int BestDistance() const { return m_BestDistance; }

protected:
	void OnLateFrame() override;

private:
	static constexpr int COLLECTABLE_POINTS = 5;
	static constexpr glm::vec3 PULSE_SCORE_TEXT_OFFSET{3.5f, 3, -5};
	static constexpr float PULSE_TEXT_TIME = 0.5f;
	static constexpr float FADE_IN_TEXT_TIME = 0.1f, FADE_OUT_TEXT_TIME = 0.75f;
	static constexpr float NEW_RECORD_PULSE_TIME = 2;
	static constexpr float MARKER_CAMERA_HEIGHT_MULTIPLIER = 0.65f;
	static constexpr size_t MAX_AVERAGE_SCORES_LENGTH = 10;
	static constexpr const char* NEW_RECORD_KEY = "INGAME_NEWDISTANCE_01";
	static constexpr const char* VOZOZOVUV_SCORE_DISPLAY_TAG = "VOZOZOVUV_SCORE_DISPLAY";

	void UpdateMarkers();
	void PayOut(int points);
	void FadeText(float alpha, float seconds);
	void SaveDistance();

	Ref<SceneObject> m_LastDistanceMarker;
	Ref<LocalizedTextShadow> m_BufferScoreText; // what waits for a landing, and what has just been paid
	Color m_BufferTextColor;
	Ref<SceneObject> m_CarController, m_CameraTransform;
	Ref<LocalizedPulseText> m_PulseText;

	int m_BufferScore = 0, m_CollectablesBufferScore = 0;
	int m_BestDistance = 0, m_CurrentDistance = 0, m_LastDistance = 0; // in steps
	bool m_BeatBestDistance = false;

	FIELDS(m_LastDistanceMarker, m_BufferScoreText, m_BufferTextColor, m_CarController, m_CameraTransform, m_PulseText)
};

}
