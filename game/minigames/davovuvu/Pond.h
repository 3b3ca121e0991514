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
	void Fill(const Radaz::Sprites::Tilemap& floor);

protected:
	void OnFrame() override;

private:
	Ref<Radaz::Sprites::Plate> m_Water;
	Ref<SceneObject> m_Swimmer, m_Beak, m_Ball; // the swimmer quacks when the ball comes by
	Ref<AudioClip> m_QuackSfx;

	float m_Quiet = 0; // seconds until the next quack

	FIELDS(m_Water, m_Swimmer, m_Beak, m_Ball, m_QuackSfx)
};

}
