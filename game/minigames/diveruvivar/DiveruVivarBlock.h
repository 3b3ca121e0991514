#pragma once
#include "DiveruVivarConstants.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/physics3d/Body3D.h>
#include <engine/physics3d/Colliders3D.h>

namespace RadazTrovapark::DiveruVivar
{

class DiveruVivarController;

// A block of the tower, with a face. It sleeps until its row is in play. From then on it falls when nothing holds it, and pops
// when a ball of its colour hits it or a neighbour of that colour has popped.
class DiveruVivarBlock : public Component
{
public:
	static DiveruVivarBlock* Of(const Collider& collider); // none: it belongs to something else
	static std::vector<DiveruVivarBlock*> AllOf(const Colliders& colliders); // each once

	void Stand(DiveruVivarController& controller, int index, glm::vec3 place, glm::quat rotation); // asleep, and as new
	void PutAway() { Owner().SetActive(false); }

	bool GetHit(TOWER_COLOR color, bool fromBall); // whether it pops
	void BallImpact(glm::vec3 position);
	void ClearBlock();
	void Blast(glm::vec3 centre);
	void CancelPop() { m_PopTimer = 0; }
	void SinkToTarget(glm::vec3 target);

	void ChangeColor(TOWER_COLOR color);
	void SetBodyActive();
	bool IsBodyActive() const { return !m_Body->IsKinematic(); }
	void SetToInactiveMesh();
	void SetAsPowerUp(PowerUpType type);

	void SetPicked(bool isPicked); // a finger is on it
	void ShowFace(BLOCK_EXPRESSION expression);
	void StartFaceChangeTimer(BLOCK_EXPRESSION expression);
	void Look(glm::vec3 camera, glm::vec3 ball); // a face that looks away needs no drawing, the others follow the ball
	void Lean(float degrees);

	TOWER_COLOR Color() const { return m_ColorEnum; }
	bool HasBeenHit() const { return m_HasBeenHit; }
	bool IsInPlay() const { return Owner().IsActive() && !m_HasBeenHit && IsBodyActive(); }
	float GetColliderHeight() const { return m_OuterCollider->Size().y; }
	float Top() const { return Owner().Position().y + GetColliderHeight() / 2; }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	void UpdateMotion();
	void StopFalling();
	void Pop();
	void Shiver();
	void Vanish();
	void HitPowerUp(TOWER_COLOR color);
	void HitBombPowerUp();
	void ChangeFaceVisual();

	Ref<SceneObject> m_Picture; // mesh and face
	Ref<SceneObject> m_Face;
	Ref<Radaz::Sprites::RadazSprite> m_FaceSprite, m_PowerFront;
	Ref<SceneObject> m_Pupils;
	Ref<BoxCollider3D> m_InnerCollider, m_OuterCollider; // narrower inside the ring, or neighbours would push each other

	Ref<DiveruVivarController> m_Controller;
	Ref<Body3D> m_Body;
	int m_BlockIndex = 0;
	TOWER_COLOR m_ColorEnum = TOWER_COLOR::COLOR_0;
	bool m_HasBeenHit = false, m_IsFalling = false, m_IsPowerUp = false, m_IsBombLit = false;
	PowerUpType m_PowerUpType = PowerUpType::LAYER;
	float m_PopTimer = 0; // seconds until it pops; 0: it doesn't
	std::vector<DiveruVivarBlock*> m_BombVictims;

	BLOCK_EXPRESSION m_Expression = BLOCK_EXPRESSION::SLEEPING;
	float m_FaceChangeTimer = 0; // seconds until it shows; 0: it does
	int m_PowerPicture = -1;
	glm::vec3 m_Ahead{0}; // where its pupils are when it looks straight ahead

	FIELDS(m_Picture, m_Face, m_FaceSprite, m_PowerFront, m_Pupils, m_InnerCollider, m_OuterCollider)
};

}
