#pragma once
#include "Headings.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::Rudaz
{

enum class eUnitState { STATIC, WANDERING, FLOCKING, CHASING, DEAD };
enum class eUnitType { STATIC, BACTERIA, WATER_BEAR, VIRUS };

// Whoever is in the drop: germs and those who are after them. Each is as long as it is drawn, and round at both ends. The
// level steps them, so that who meets whom doesn't depend on who came first.
class ViralUnit : public Component
{
public:
	eUnitType UnitType() const { return m_Type; }
	bool IsAlive() const { return m_State != eUnitState::DEAD; }
	float Heading() const { return m_Heading; }
	glm::vec2 Place() const { return Owner().Position(); }
	float Distance(const ViralUnit& other) const; // between their skins; below 0 they touch
	float Distance(glm::vec2 place) const;

	virtual void OnSpawned(glm::vec2 place, float heading);
	virtual void Step();        // of physics
	virtual void DestroyUnit(); // caught
	virtual void OnReturnedToPool() { Owner().SetActive(false); }

protected:
	void StartWander() { StartWander(m_Heading); }
	void StartWander(float heading);
	void MoveAndRotate(float angle); // somewhat towards it, and on

	eUnitState m_State = eUnitState::DEAD;
	float m_CurrentTurnRate = 0;      // part of the way in a second
	float m_CurrentMovementSpeed = 0; // units a second

private:
	glm::vec2 HalfLength() const;

	eUnitType m_Type = eUnitType::VIRUS;
	float m_Radius = 12.5f;
	float m_Length = 0;               // from end to end; 0: it is round
	Ref<SceneObject> m_RotationAnchor; // turns to where it swims; none: it shows that itself

	float m_Heading = 0;
	float m_CurrentWanderHeading = 0;
	float m_WanderTime = 0;           // until it changes its mind

	FIELDS(m_Type, m_Radius, m_Length, m_RotationAnchor)
};

}
