#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::RodeZerer
{

// The ledge above a level. Behind its houses the next level can be guessed through a haze, which lifts as soon as the
// climber is up there; then the houses make way for him.
class RodeZererTopTile : public Component
{
public:
	const glm::vec3& PlayerLandPosition() const { return m_PlayerLandPosition->LocalPosition(); } // as seen from the last peg

	void Reset();
	void StartGradientFade();
	void PanBuildingsOut();

protected:
	void OnWake() override;

private:
	void Slide(SceneObject* houses, glm::vec3 way);

	Ref<SceneObject> m_PlayerLandPosition;
	Ref<SceneObject> m_LeftBuildings, m_RightBuildings;
	Ref<Radaz::Sprites::RadazSprite> m_Haze;

	glm::vec3 m_LeftStart{0}, m_RightStart{0};
	float m_HazeAlpha = 1;

	FIELDS(m_PlayerLandPosition, m_LeftBuildings, m_RightBuildings, m_Haze)
};

}
