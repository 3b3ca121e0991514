#pragma once
#include "Arm.h"
#include "FacePlace.h"

namespace RadazTrovapark::Tangram
{

// Who a figure becomes: asleep until pieces lie below its eyes, then it wants whatever is in the hand.
class Friend : public Component
{
public:
	void SleepAt(const FacePlace& place, glm::vec2 middleOfFigure); // in squares
	void SetIsAwake(bool isAwake);
	bool IsAwake() const { return m_IsAwake; }

	// -1: left, 1: right
	glm::vec2 Eye(int side) const { return glm::vec2(Owner().ToWorld({EyeDistance * float(side), EyeHeight, 0})); }
	glm::vec2 Shoulder(int side) const { return glm::vec2(Side(side).Position()); }
	Arm& ArmAt(int side) const { return *(side < 0 ? m_Left : m_Right); }

	void ReachFor(SceneObject* piece); // none: it waits
	void LookSurprised();
	bool IsSurprised() const { return m_IsSurprised; }
	void Sneeze();
	void CalmDown();                   // from both
	void Cheer();
	void TakeBalloons();

private:
	void ShowOwnMood();
	static constexpr float EyeDistance = 64, EyeHeight = 24;

	SceneObject& Side(int side) const { return *ArmAt(side).Owner().Parent(); }

	Ref<Mood> m_Face;
	Ref<Arm> m_Left, m_Right;
	bool m_IsAwake = false, m_WantsPiece = false, m_IsSurprised = false;

	FIELDS(m_Face, m_Left, m_Right)
};

}
