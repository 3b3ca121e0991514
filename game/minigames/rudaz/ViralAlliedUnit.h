#pragma once
#include "GermLook.h"
#include "ViralUnit.h"

namespace RadazTrovapark::Rudaz
{

// A germ: loose in its soap bubble, or one of the swarm, where it has a place of its own.
class ViralAlliedUnit : public ViralUnit
{
public:
	void Dress(eVirus skin); // for life
	eVirus Skin() const { return m_CurrentType; }
	GermLook& Look() { return *m_Look; }
	bool IsPartOfFlock() const { return m_State == eUnitState::FLOCKING; }

	void JoinFlock(glm::vec2 flock, float secondsToPlace);
	void SetFlockLocation(glm::vec2 place);        // as seen from the swarm; it glides there
	glm::vec2 FlockPosition() const { return m_FlockPosition; } // where it is on its way
	void MoveToFlockLocation(glm::vec2 flock, float heading);
	void Hug(glm::vec2 newcomer); // squashes towards it
	void Cheer(float seconds, float jump);

	void OnSpawned(glm::vec2 place, float heading) override;
	void Step() override;
	void DestroyUnit() override; // it sulks off in a bubble
	bool HasGone() const { return !IsAlive() && m_TimeLeft <= 0; }

private:
	void ShowBubble(bool isWhole);

	Ref<SceneObject> m_VisualAnchor;
	Ref<SceneObject> m_Bubble; // has a picture of how it is, and one of how it pops

	Ref<GermLook> m_Look;
	eVirus m_CurrentType{};
	glm::vec2 m_FlockLocation{0}, m_FlockStartPosition{0}, m_FlockPosition{0};
	float m_FlockToLocationDuration = 1, m_FlockTime = 0;
	float m_TimeLeft = 0;   // until the sulking one is forgotten
	glm::vec2 m_Drift{0};   // away from the others, units a second

	FIELDS(m_VisualAnchor, m_Bubble)
};

}
