#pragma once
#include "PattyPieceCollisionListener.h"
#include "ZazuRazarConfigurationValues.h"
#include "ePattyType.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.Sprites/SpriteLine.h>
#include <Radaz.Types/MinMax.h>
#include <engine/audio/AudioClip.h>
#include <engine/lines/Line.h>
#include <engine/physics2d/Hinge2D.h>

namespace RadazTrovapark::DirizodOvo
{

// Which way a patty may fly that left the pan so far from its tip: the x of a direction of length 1.
struct FlipData
{
	float Distance = 0;
	Radaz::Types::MinMaxFloat XSpeedRange;

	FIELDS(Distance, XSpeedRange)
};

// A soft slice: a row of small boxes, hinged to each other, and one thick line through them. The pan throws it, and so that
// it can be aimed, its flight is set right the moment it leaves: always as fast, a little more to the right or to the left.
class Patty : public Component
{
public:
	enum class eState { ACTIVE, PLACED };

	void Initialize(ePattyType type, SceneObject& flipperTip);
	void Flip();                      // the pan goes up
	void Place(SceneObject& parent);  // it lies there for good, and goes along with the parent
	void ChangePhysicsMaterial(const Collider& like); // it is as slippery and bouncy as that one
	bool IsAtRest() const;

	ePattyType Type() const { return m_Type; }
	glm::vec2 Position() const;
	glm::vec2 Velocity() const;
	glm::vec2 GetHighestPosition() const;
	float DistanceFromTip() const;    // of its front end; below 0 it hangs over
	bool IsFlying() const { return m_IsFlying; }
	bool WasFlipped() const { return m_WasFlipped; }

	glm::mat4 DrawnCenter() const;    // where its face belongs
	const std::vector<glm::vec3>& DrawnPoints() const { return m_Points; }
	SceneObject& Picture() const { return m_Visual->Owner(); }
	void Flash();
	void ShowSnug(bool isSnug) { m_Snug->Owner().SetActive(isSnug); }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnLateFrame() override;

private:
	bool IsOnPan(const Body2D& body) const;
	void ShapeThrow();
	Radaz::Types::MinMaxFloat GetSpeedRangeForDistance(float distance) const;
	void CapSpeed(size_t body);
	void NoticeLanding();
	void OnPieceCollision(eCollisionType type);
	void UpdateVisual();

	std::vector<Ref<Body2D>> m_Rigidbodies; // from its left end to its right one
	std::vector<Ref<Hinge2D>> m_Hinges;
	std::vector<Ref<PattyPieceCollisionListener>> m_CollisionListeners;
	std::vector<FlipData> m_FlipData;
	Ref<Line> m_Visual;
	Ref<Radaz::Sprites::SpriteLine> m_Sprite;
	Ref<Radaz::Sprites::RadazSprite> m_Snug;
	Ref<AudioClip> m_BunHitSFX, m_PattyHitSFX;
	float m_PieceWidth = 0.9f;
	float m_LyingWidth = 1.14f, m_FlyingWidth = 2.1f; // of the line: in the air it is drawn fatter

	eState m_State = eState::ACTIVE;
	ePattyType m_Type = ePattyType::MEAT;
	Ref<SceneObject> m_FlipperTip;
	std::vector<float> m_MaxVelocityMultiplier;
	std::vector<size_t> m_CachedFlipData; // the pieces that the pan throws, from left to right
	float m_AudioDelayTimer = 0;
	bool m_CanPlayContactSFX = true;
	bool m_IsFlying = true, m_WasFlipped = false;
	bool m_IsTurnedOver = false; // it lies on its back, and is drawn the other way round
	float m_Fatness = 0.3f;      // 0 lying, 1 flying
	std::vector<glm::vec3> m_Points;

	FIELDS(m_Rigidbodies, m_Hinges, m_CollisionListeners, m_FlipData, m_Visual, m_Sprite, m_Snug, m_BunHitSFX, m_PattyHitSFX, m_PieceWidth, m_LyingWidth, m_FlyingWidth)
};

}
