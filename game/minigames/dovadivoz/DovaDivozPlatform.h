#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::DovaDivoz
{

// A ring of the tower. It swings round the tower's axis until it stands in front, or until somebody lands on it. The ring
// itself is a child, and its object turns.
class DovaDivozPlatform : public Component
{
public:
	void Initialize(int index, bool comesFromRight, float speed); // it waits, unseen
	void StartMoving();
	void StopMoving(); // where it is

	void PulsePlatformGlow(); // as long as the material for it glows
	void StopPulsePlatformGlow();
	void SetLit(bool isLit); // its lamps
	void Nudge(glm::vec3 by, float delay); // it gives way and swings back

	bool IsMoving() const { return m_IsMoving; }
	float MovementSpeed() const { return m_MovementSpeed; } // degrees a second, with its sign
	float Yaw() const { return m_Yaw; }                     // -60 to 60
	void SetYaw(float yaw);
	float SecondsToFront() const;
	float SecondsToHop() const; // who hops then lands as soon as the ring is below
	SceneObject& Ring() const { return m_MainRenderer->Owner(); }

protected:
	void OnPhysicsStep() override;

private:
	Ref<MeshRenderer> m_MainRenderer;
	Ref<SceneObject> m_LitLamps, m_SpeedLines;
	std::vector<Ref<Mesh>> m_Meshes;                // its colours, in turn
	Ref<Material> m_BaseMaterial, m_GlowMaterial;   // shared by all rings

	bool m_IsMoving = false;
	float m_MovementSpeed = 0;
	float m_Yaw = 0;

	FIELDS(m_MainRenderer, m_LitLamps, m_SpeedLines, m_Meshes, m_BaseMaterial, m_GlowMaterial)
};

}
