#pragma once
#include "DavoVuvuLevel.h"
#include <Radaz.Sprites/Plate.h>

namespace RadazTrovapark::DavoVuvu
{

// Water in the largest hole of the floor, with somebody who swims there. A hole narrower than two tiles stays dry.
class Pond : public Component
{
public:
	void Fill(const Radaz::Sprites::Tilemap& floor);

private:
	Ref<Radaz::Sprites::Plate> m_Water;
	Ref<SceneObject> m_Swimmer;

	FIELDS(m_Water, m_Swimmer)
};

}
