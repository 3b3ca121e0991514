#pragma once
#include "Arm.h"
#include "FacePlace.h"

namespace RadazTrovapark::Tangram
{

// Who a figure becomes: asleep until the squares below the face are laid, then with eyes and arms for whatever is in the hand.
class Friend : public Component
{
public:
	void SleepAt(const FacePlace& place, glm::vec2 middleOfFigure); // in squares
	void WakeUp(const Color& leftColor, const Color& rightColor);
	void FallAsleep();
	bool IsAwake() const { return m_IsAwake; }

	glm::vec2 Shoulder(int side) const { return glm::vec2(Side(side).Position()); } // -1: left, 1: right
	void ReachFor(SceneObject* piece); // none: it waits
	void LookSurprised();
	void Sneeze();
	void CalmDown();                   // from both
	void Cheer();
	void TakeBalloons();

private:
	void ShowOwnMood();
	SceneObject& Side(int side) const { return *(side < 0 ? m_Left : m_Right)->Owner().Parent(); }

	Ref<Mood> m_Face;
	Ref<Arm> m_Left, m_Right;
	bool m_IsAwake = false, m_WantsPiece = false, m_IsSurprised = false;

	FIELDS(m_Face, m_Left, m_Right)
};

}
