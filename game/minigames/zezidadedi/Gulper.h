#pragma once
#include <engine/animation/ClipPlayer.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::ZeziDadedi
{

// The big fish of space, who only wants to taste. It swims below the disc, with its mouth where the next marble may come down.
class Gulper : public Component
{
public:
	void WaitBelow(const SceneObject& center) { m_Center = &center; }
	void Swallow(std::string_view who);
	void SwallowHero(); // who is too large, and is sucked like a sweet
	void Reset();

protected:
	void OnLateFrame() override;

private:
	void ShowSucking(bool isSucking);
	void SpitOut(std::string_view who, std::string_view way); // on a parachute

	Ref<SceneObject> m_Camera;
	std::vector<Ref<SceneObject>> m_Marbles; // as they are seen
	Ref<SceneObject> m_Full, m_Gulps, m_Sucks; // it, with the player's marble in its mouth

	Ref<Mood> m_Flier;
	Ref<ClipPlayer> m_Flight;

	Ref<const SceneObject> m_Center;
	glm::vec3 m_Velocity{0};
	float m_Side = 1; // where it was last wanted: left or right

	FIELDS(m_Camera, m_Marbles, m_Full, m_Gulps, m_Sucks, m_Flier, m_Flight)
};

}
