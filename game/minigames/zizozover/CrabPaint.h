#pragma once
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark::ZizoZover
{

// Crabs are drawn in greys. This stands on a drawn crab and gives its grey parts, named "Gray...", a colour out of a ramp:
// red for the lead crab, pink and violet for the small ones.
class CrabPaint : public Component
{
public:
	void SetRampIndex(int index); // the row, from 1 on

protected:
	void OnWake() override;

private:
	Ref<Material> m_Material;
	int m_RampIndex = 1;

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_GrayParts;

	FIELDS(m_Material, m_RampIndex)
};

}
