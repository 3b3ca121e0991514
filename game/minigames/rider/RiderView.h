#pragma once
#include "RiderGameController.h"
#include "RidingLesson.h"
#include <engine/core/Claims.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::Rider
{

// Parcel Rider: a post bird who can't fly rides his bike over the hills, turns in the air and brings parcels.
class RiderView : public CustomCameraView
{
public:
	static constexpr const char* CAMERA_TAG = "VozozovuvCamera";

	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewOpened() override;
	void OnViewClosed() override;
	std::string CameraTag() const override { return CAMERA_TAG; }
	const eGames* GameKey() const override { return &eGames::VOZOZOVUV; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::BUTTON_DOWN_TO_START; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;
	bool IsBeginner() const override; // who has never got past the first wide gaps

	RiderGameController* GameController() const { return m_GameController; }

private:
	void OnRideIsOver();

	Ref<RiderGameController> m_GameController;
	Ref<RiderScoreController> m_ScoreController;
	Ref<RiderLevelController> m_LevelController;
	Ref<RidingLesson> m_Lesson;

	Claim m_IsContinuous, m_Units;

	FIELDS(m_GameController, m_ScoreController, m_LevelController, m_Lesson)
};

}
