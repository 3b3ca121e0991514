#pragma once
#include "ArrowsConfig.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Event.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/particles/ParticleSystem.h>

namespace RadazTrovapark::Direde
{

// The arrow. It flies to where somebody has aimed, and the wind carries it off more and more on its way.
class ProjectileController : public Component
{
public:
	Event<glm::vec2> Arrived; // in the plane of the target

	void FireArrow(glm::vec3 from, glm::vec2 aim, glm::vec2 wind);
	void Stick();  // it stays in the board
	void Vanish();
	void SetGolden(bool isGolden); // from the next shot on; then it sparkles on its way

	SceneObject& Anchor() const { return *m_Anchor; } // for who follows it

protected:
	void OnPhysicsStep() override;

private:
	glm::vec3 PlaceAt(float part) const;

	Ref<SceneObject> m_Arrow, m_Anchor;
	Ref<Mesh> m_Usual, m_Golden;
	Ref<ParticleSystem> m_Sparkles;

	glm::vec3 m_StartPosition{0};
	glm::vec2 m_Aim{0}, m_Wind{0};
	float m_Part = 0; // of its way to the target
	bool m_CanMove = false, m_IsGolden = false;

	FIELDS(m_Arrow, m_Anchor, m_Usual, m_Golden, m_Sparkles)
};

}
