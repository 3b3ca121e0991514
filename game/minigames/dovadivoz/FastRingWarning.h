#pragma once
#include "DovaDivozPlatform.h"

namespace RadazTrovapark::DovaDivoz
{

// Arrows at the edge of the picture from where a ring will come that is too fast for those who wait until they see it.
class FastRingWarning : public Component
{
public:
	void Watch(const DovaDivozPlatform& next);
	void Hide() { m_Arrows->SetActive(false); }

private:
	Ref<SceneObject> m_Arrows; // drawn for the right edge

	FIELDS(m_Arrows)
};

}
