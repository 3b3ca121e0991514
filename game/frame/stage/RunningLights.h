#pragma once
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark
{

// The colours of the lamps below its object run on from one to the next.
class RunningLights : public Component
{
protected:
	void OnWake() override;
	void OnFrame() override;

private:
	float m_Step = 0.12f; // seconds

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Lamps;
	std::vector<Color> m_Colors;
	int m_Shown = 0;

	FIELDS(m_Step)
};

}
