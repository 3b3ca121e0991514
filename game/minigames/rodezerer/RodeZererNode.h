#pragma once
#include "LevelPlan.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/physics3d/Colliders3D.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::RodeZerer
{

// A peg. Once it has been grabbed it stays lit; a cracked one with a face comes off; one with a star is worth the most.
class RodeZererNode : public Component
{
public:
	enum class Size { Small = 1, Medium, Large };

	static constexpr int Points = 5, PointsOfSmall = 10, PointsOfReward = 50;

	void Place(const PlannedNode& plan, const Color& tint);
	void Reset(); // as at the beginning of a round

	bool IsBroken() const { return m_IsBroken; }
	bool IsReward() const { return m_Star->IsActive(); } // until the star has been taken
	float HoldScale() const; // of a claw round it
	bool IsLit() const { return m_Done->IsActive(); }

	int TakePoints(); // what a grab is worth: each peg gives them once, and one with a star again when that has gone
	void LightUp();
	void GoDark();    // but for a star that is still there
	void Flash(float afterSeconds);
	void ComeOff();   // leaves a hole

protected:
	void OnWake() override;

private:
	void SetSize(Size size);

	Ref<Radaz::Sprites::RadazSprite> m_Back, m_Front, m_DoneSprite;
	Ref<SceneObject> m_Done, m_Light, m_Shadow, m_Knob, m_Loose, m_Star;
	Ref<BoxCollider3D> m_Collider;
	glm::vec3 m_DefaultColliderSize{0};

	Size m_Size = Size::Medium;
	bool m_IsBroken = false, m_HasReward = false, m_WasGrabbed = false;

	FIELDS()
};

}
