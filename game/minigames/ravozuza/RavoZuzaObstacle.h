#pragma once
#include "RavoZuzaConstants.h"
#include <Radaz.Sprites/Plate.h>
#include <engine/animation/Curve.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::RavoZuza
{

// A saw. It stands or travels to and fro, cuts the slab, and is sorry when it has met the piece.
class RavoZuzaObstacle : public Component
{
public:
	SceneObject& Saw() const { return *m_MovementTransform; }
	glm::vec2 Place() const { return CellOf(m_MovementTransform->Position()); }
	ObstacleType Type() const { return m_ObstacleType; }
	float Radius() const { return m_Radius; }
	float Duration() const { return m_Duration; }
	glm::vec2 TravelFrom() const { return CellOf(Owner().Position() + m_MovementMin); }
	glm::vec2 TravelTo() const { return CellOf(Owner().Position() + m_MovementMax); }
	float DistanceTo(glm::vec2 middle, float halfWidth) const; // of a square; 0 and less when the teeth are in it

	void Travel(glm::vec2 way, float seconds); // from where it stands and back, instead of what its template says
	void InitForPlayMode(); // as at first
	void Bite();
	void BeSorry();         // stops, and hides its teeth
	void BeGlad();

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	void SetUpMovementVisual();
	void Spin(float degrees);

	ObstacleType m_ObstacleType = ObstacleType::SmallSaw;
	float m_Radius = 1.62f;                             // of the teeth that bite
	float m_Speed = 300;                                // degrees a second
	glm::vec3 m_MovementMin{0}, m_MovementMax{0};       // ends of its way, from where it stands
	float m_Duration = 0;                               // seconds, one way
	Curve m_Curve;                                      // how it spreads over that time; none: evenly
	Ref<Radaz::Sprites::Plate> m_MovementVisual;        // the groove that it travels in
	Ref<SceneObject> m_MovementTransform, m_Body, m_Blade, m_Ring;
	Ref<Mood> m_Face;

	float m_CurrentMovement = 0;                        // seconds into this way
	bool m_Forward = true, m_IsPlaying = true;
	float m_Angle = 0;
	glm::vec3 m_RingSize{1};

	FIELDS(m_ObstacleType, m_Radius, m_Speed, m_MovementMin, m_MovementMax, m_Duration, m_Curve, m_MovementVisual, m_MovementTransform, m_Body, m_Blade, m_Ring, m_Face)
};

}
