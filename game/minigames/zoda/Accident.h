#pragma once
#include "NodeController.h"

namespace RadazTrovapark::Zoda
{

// No move is left: the pots tip over, and all who swam in them giggle in one brown puddle.
class Accident : public Component
{
public:
	void Happen(const NodeController& board);
	void CleanUp();

private:
	Ref<SceneObject> m_Puddle; // waits below the picture
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Swimmers; // by colour

	bool m_HasHappened = false;
	std::vector<Ref<ColourChangeButton>> m_Pots;

	FIELDS(m_Puddle, m_Swimmers)
};

}
