/*
 * Passes events between the parts of the game, so that bike, score, colours, bird, pile and host
 * needn't know each other. The bike reports what happened, and each handler here hands it on to
 * those concerned. Initialize comes once before play, StartGame sets the bike riding, and
 * ResetGame makes ready for another ride.
 */
#include "RiderGameController.h"
#include "RiderAudioController.h"
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::Rider
{

REGISTER(RiderGameController)

void RiderGameController::Initialize()
{
	// Colours come before the car, which asks whether it is night when it is reset; the camera
	// comes after it, as it jumps to the bike's place.
	m_ColorController->ResetColorController();
	m_CarController->InitializeCar();
	m_LevelController->Initialize();
	m_ScoreController->Initialize();
	m_CameraController->ResetCamera();
}

void RiderGameController::StartGame()
{
	m_CarController->StartGame();
	ResetTelemetry();
}

void RiderGameController::ResetGame()
{
	m_ColorController->ResetColorController();
	m_CarController->ResetCar();
	m_ScoreController->ResetScore();
	m_CameraController->ResetCamera();
	m_LevelController->ResetLevels();
	m_Bird->Reset();
	m_Pile->Clear();
	m_Host->SetTrigger("Neutral");
	ResetTelemetry();
}

void RiderGameController::ResetTelemetry()
{
	Telemetry::SetExtraGameProperty(Telemetry::VOZOZOVUV_DISTANCE_TELEMETRY_PROPERTY, "0");
	Telemetry::SetExtraGameProperty(Telemetry::VOZOZOVUV_POST_CLEARED_TELEMETRY_PROPERTY, "0");
}

void RiderGameController::CarCollided()
{
	// Points of a flight that ended in a crash are dropped before the score is closed.
	m_ScoreController->ClearBufferScore();
	m_ScoreController->EndGame();
	Telemetry::SetExtraGameProperty(Telemetry::VOZOZOVUV_DISTANCE_TELEMETRY_PROPERTY, std::to_string(m_ScoreController->CurrentDistance()));
	m_ColorController->StopChangingColors();
	for (const auto& obstacle : m_Obstacles) obstacle->StopChangingColors();
	m_Host->SetTrigger("Surprised");
	RideIsOver();
}

void RiderGameController::CarLanded(bool hasFlown)
{
	m_ScoreController->AwardBufferScore();
	if (hasFlown) m_Bird->Land();
}

void RiderGameController::CompletedFlip()
{
	// Only held for now: CarLanded awards it, CarCollided clears it.
	m_ScoreController->AddBufferPoint();
	m_Bird->Flip();
	m_Host->SetTrigger("Excited");
}

void RiderGameController::CollectCollectable(const RiderCollectable& collectable)
{
	m_ScoreController->CollectPoints();
	m_Pile->Catch(collectable.Owner().Position());
}

void RiderGameController::ArriveAtPostOffice()
{
	m_ScoreController->AwardCollectablePoints();
	m_Pile->Deliver();
	m_Host->SetTrigger("Excited");
	RiderAudioController::PlayPostOfficeGate();
	Telemetry::IncreaseExtraGameProperty(Telemetry::VOZOZOVUV_POST_CLEARED_TELEMETRY_PROPERTY);
}

void RiderGameController::DoColourChange()
{
	const bool willBeNight = !IsNight();
	m_ColorController->StartColorChange();
	// Obstacles are told at the start of the change which time it leads to, while the player's
	// colour waits for its middle.
	for (const auto& obstacle : m_Obstacles) obstacle->ChangeColor(willBeNight);
}

}
