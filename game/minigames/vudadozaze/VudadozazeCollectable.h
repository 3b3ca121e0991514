#pragma once
#include "VudadozazeConfig.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <engine/physics/Collider.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Vudadozaze
{

// An imp on the path. It looks the way he comes from, and is startled at the last moment; then the knight sends it flying.
class VudadozazeCollectable : public Component
{
public:
	void OnSpawned(bool isFacingRight, int difficulty, eBiome biome);
	void Startle();
	void OnCollected(bool hitFromLeft, int playerLevel); // flies farther the higher his level

protected:
	void OnWake() override;

private:
	void Face(bool isFacingRight);
	void Colour(float ownColours); // the rest is white

	Ref<SceneObject> m_Visuals;   // what flies away
	Ref<SceneObject> m_Patch;     // pirates have one
	Ref<SceneObject> m_Stars;
	Ref<Mood> m_Face;
	std::vector<Ref<SceneObject>> m_OnDeathDisabledObjects;

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Sprites; // that take their colour from the ramp
	Ref<Collider> m_Collider;
	float m_RampRow = 0;

	FIELDS(m_Visuals, m_Patch, m_Stars, m_Face, m_OnDeathDisabledObjects)
};

}
