#pragma once
#include "DovozOdevoEvents.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gains/Gain.h>

namespace RadazTrovapark::DovozOdevo
{

// What blocks and falls are worth, as long as a round lasts. The babies in the wall feel with the player.
class DovozOdevoScoreController : public Component
{
public:
	void StartTrackingScore();
	void StopTrackingScore();

protected:
	void OnWake() override;

private:
	void OnPieceDestroyed(const DovozOdevoPieceDestroyedEvent& piece);
	void OnBallScored(const DovozOdevoBallScoreEvent& fall);
	void Cheer();

	Ref<Gain> m_BlockPoints, m_FallPoints;
	Ref<LocalizedPulseText> m_RewardText;
	Ref<Onlookers> m_Babies;
	Ref<SceneObject> m_Bee; // whom they watch

	bool m_IsTrackingScore = false;
	int m_RewardIndex = -1; // the last one

	FIELDS(m_BlockPoints, m_FallPoints, m_RewardText, m_Babies, m_Bee)
};

}
