/*
 * Joins the parts of a ride, so that bike, course, score and obstacles needn't know each other.
 * The view calls Initialize once, then StartGame, StopGame and ResetGame round by round.
 * RideIsOver goes out to the view, which answers by stopping the round and so comes back here
 * through StopGame. Obstacles enter and remove themselves as they wake and are destroyed.
 */
#pragma once
#include "ParcelPile.h"
#include "PostBird.h"
#include "RiderCameraController.h"
#include "RiderCarController.h"
#include "RiderColorController.h"
#include "RiderLevelController.h"
#include "RiderObstacleColorController.h"
#include "RiderScoreController.h"

namespace RadazTrovapark::Rider
{

// Hears from bike, course and colours what happens in a ride, and tells the others.
class RiderGameController : public Component
{
public:
	Event<> RideIsOver;

	void Initialize();
	void StartGame();
	void StopGame() { m_CarController->StopGame(); } // in the middle of it
	void ResetGame();

	void CarCollided();
	void CarLanded(bool hasFlown);
	void CompletedFlip();
	// One step of the way: the score controller counts it and pays its points in the same call.
	void GrantTravelPoint() { m_ScoreController->IncreaseDistanceScore(); }
	void CollectCollectable(const RiderCollectable& collectable);
	void ArriveAtPostOffice();
	void DoColourChange();

	const RiderColorController& Colors() const { return *m_ColorController; }
	bool IsNight() const { return m_ColorController->IsNight(); }
	void ChangePlayerColor(bool isNight) { m_CarController->ChangeColor(isNight); }
	void AddObstacle(RiderObstacleColorController& obstacle) { m_Obstacles.push_back(&obstacle); }
	// Compares by address; an obstacle that isn't in the list changes nothing.
	void RemoveObstacle(RiderObstacleColorController& obstacle) { std::erase(m_Obstacles, Ref<RiderObstacleColorController>(&obstacle)); }

private:
	static void ResetTelemetry();

	Ref<RiderCarController> m_CarController;
	Ref<RiderScoreController> m_ScoreController;
	Ref<RiderCameraController> m_CameraController;
	Ref<RiderLevelController> m_LevelController;
	Ref<RiderColorController> m_ColorController;
	Ref<PostBird> m_Bird;
	Ref<ParcelPile> m_Pile;
	Ref<Animator> m_Host; // who looks on

	std::vector<Ref<RiderObstacleColorController>> m_Obstacles;

	FIELDS(m_CarController, m_ScoreController, m_CameraController, m_LevelController, m_ColorController, m_Bird, m_Pile, m_Host)
};

}
