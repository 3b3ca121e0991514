#pragma once
#include "DavoVuvuLevel.h"
#include <Radaz.Sprites/Plate.h>
#include <engine/audio/AudioClip.h>

namespace RadazTrovapark::DavoVuvu
{

// Water in the largest hole of the floor, with somebody who swims there. A hole narrower than two tiles stays dry.
class Pond : public Component
{
public:
	Radaz::Sprites::CellBounds Fill(const Radaz::Sprites::Tilemap& floor); // answers where it lies
	bool CatchHat(const SceneObject& hat); // false when nobody swims there
	void DropHat() { m_Hat->SetActive(false); }

protected:
	void OnWake() override { m_HatsPlace = m_Hat->LocalPosition(); }
	void OnFrame() override;

private:
	void Quack();

	Ref<Radaz::Sprites::Plate> m_Water;
	Ref<SceneObject> m_Swimmer, m_Beak, m_Hat, m_Ball; // the swimmer quacks when the ball comes by
	Ref<AudioClip> m_QuackSfx;

	glm::vec3 m_HatsPlace{0};
	float m_Quiet = 0; // seconds until the next quack

	FIELDS(m_Water, m_Swimmer, m_Beak, m_Hat, m_Ball, m_QuackSfx)
};

}
