#pragma once
#include "Climber.h"
#include "RodeZererCamera.h"
#include "RodeZererLevelController.h"
#include "RodeZererPlayerState.h"
#include <game/frame/faces/Onlookers.h>

namespace RadazTrovapark::RodeZerer
{

// The climber: two hands on a frame as wide as his arms. One holds a peg, the frame swings round it, and with it the free
// hand, which a tap lets grab. What he does at the moment is one of his states.
class RodeZererPlayerContext : public Radaz::Patterns::States::Context
{
public:
	static constexpr const char* SAVE_KEY_LEVEL_COUNT = "RodeZererLevelCount";

	Event<> Failed;     // he falls
	bool NeedsHint = false; // a beginner, until he has seen it

	void Initialize();
	void StartGame(bool isBeginner);
	void Reset();       // to where he came onto this level
	void ChangeLevel();
	void Excite(std::string_view mood, float seconds = 1.5f); // all who watch

	int CurrentRotationDirection() const { return m_CurrentRotationDirection; } // 1 is counter-clockwise
	void ChangeDirection() { m_CurrentRotationDirection = -m_CurrentRotationDirection; }
	SceneObject& GrabHand() const { return m_CurrentRotationDirection > 0 ? *m_RightHand : *m_LeftHand; } // the free one
	SceneObject& HoldingHand() const { return m_CurrentRotationDirection > 0 ? *m_LeftHand : *m_RightHand; }
	void Swing(float degrees); // round the holding hand
	float RotationSpeed() const { return m_RotationSpeed; } // degrees a second

	SceneObject& PlayerTransform() const { return *m_PlayerTransform; }
	RodeZererLevelController& Levels() const { return *m_LevelController; }
	glm::vec2 CameraAbovePlayer() const { return m_CameraAbovePlayer; } // while he stands on a ledge
	RodeZererCamera& CameraTransform() const { return *m_CameraTransform; }
	Climber& Figure() const { return *m_Figure; }

private:
	void CalmDown();
	void SetState(const eRodeZererPlayerState& state) { SetCurrentState(state.Value()); }

	Ref<SceneObject> m_PlayerTransform, m_LeftHand, m_RightHand;
	Ref<Climber> m_Figure;
	Ref<RodeZererLevelController> m_LevelController;
	Ref<RodeZererCamera> m_CameraTransform;
	Ref<Onlookers> m_Onlookers;
	Ref<Animator> m_Host;

	int m_CurrentRotationDirection = -1;
	float m_RotationSpeed = 0;
	glm::vec2 m_CameraAbovePlayer{0};

	FIELDS(m_PlayerTransform, m_LeftHand, m_RightHand, m_Figure, m_LevelController, m_CameraTransform, m_Onlookers, m_Host)
};

}
