#pragma once
#include "FruitPositionController.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DizuZidid
{

// What is seen of a catch: the fruit rides along in the hoop and laughs, its juice splashes about and runs down the screen,
// and the next one is of another kind. A fruit that nearly is in the hoop holds its breath and leans towards it.
class CatchEffects : public Component
{
public:
	void Play(eFruitType type, glm::vec3 place);
	void Reset();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void Ride(std::string_view body, std::string_view face, glm::vec3 from);
	void Splash(const Color& juice, glm::vec3 place);

	Ref<Hoop> m_Hoop;
	Ref<Mood> m_FruitBody, m_FruitFace; // of the fruit that floats about
	Ref<SceneObject> m_Rider;
	Ref<Mood> m_RiderBody, m_RiderFace;
	Ref<SceneObject> m_Rays, m_Shades; // of a golden one
	Ref<SceneObject> m_Splash;
	Ref<MeshRenderer> m_Light;
	Ref<Burst> m_Drops, m_GoldenDrops;

	size_t m_Kind = 0;
	bool m_IsNear = false;
	float m_Lean = 0; // degrees
	glm::vec3 m_Seat{0}, m_ShadesUp{0};
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_SplashLayers; // the outermost first

	FIELDS(m_Hoop, m_FruitBody, m_FruitFace, m_Rider, m_RiderBody, m_RiderFace, m_Rays, m_Shades, m_Splash, m_Light, m_Drops, m_GoldenDrops)
};

}
