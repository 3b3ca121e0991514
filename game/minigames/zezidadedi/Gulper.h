#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::ZeziDadedi
{

// The big fish of space. It swims below the disc, with its mouth where the next marble may come down.
class Gulper : public Component
{
public:
	void WaitBelow(const SceneObject& center) { m_Center = &center; }
	void Swallow();
	void SwallowHero(); // who is too large, and is sucked like a sweet
	void Reset();

protected:
	void OnLateFrame() override;

private:
	void ShowSucking(bool isSucking);

	Ref<SceneObject> m_Camera;
	std::vector<Ref<SceneObject>> m_Marbles; // as they are seen
	Ref<SceneObject> m_Full, m_Gulps, m_Sucks; // it, with the player's marble in its mouth

	Ref<const SceneObject> m_Center;
	glm::vec3 m_Velocity{0};
	float m_Side = 1; // where it was last wanted: left or right

	FIELDS(m_Camera, m_Marbles, m_Full, m_Gulps, m_Sucks)
};

}
