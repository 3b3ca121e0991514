#pragma once
#include "ArrowsConfig.h"
#include <Radaz.UI.Components/UIButton.h>

namespace RadazTrovapark::Direde
{

// A finger that comes down takes aim, somewhere on the rim of the target. The aim follows where it goes, as if it lay on a
// string, and when the finger lets go an arrow flies.
class TargetingController : public Component
{
public:
	Event<> AimBegins;
	Event<> AimIsLed;         // the finger has moved it a good way, for the first time since it came down
	Event<glm::vec2> AimEnds; // where

	void Accept(bool doesAccept); // a finger that has waited takes aim at once
	void Reset();

	bool IsAiming() const { return m_IsAiming; }
	bool IsAccepting() const { return m_IsAccepting; }
	glm::vec2 Aim() const { return m_ReticleMoveTarget; } // where the finger wants it
	float FingerForOneUnit() const; // in a picture 768 wide

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void OnPressed();
	void OnReleased();
	void StartAiming();
	void FollowFinger();
	glm::vec2 FingerPlace() const;

	Ref<Radaz::UI::Components::UIButton> m_Button;
	Ref<SceneObject> m_Reticle;
	float m_Rim = 0.74f;
	float m_MinTouchDistance = 2;

	bool m_IsAccepting = false, m_IsFingerDown = false, m_IsAiming = false, m_IsLed = false;
	int m_Finger = -1;
	glm::vec2 m_PreviousTouchPosition{0}, m_ReticleMoveTarget{0}, m_Begin{0};
	glm::vec3 m_Velocity{0};

	FIELDS(m_Button, m_Reticle, m_Rim, m_MinTouchDistance)
};

}
