#pragma once
#include <Radaz.Sprites/Sway.h>

namespace RadazTrovapark
{

// Guests, each an object below its own, that bob along with the show and jump when there is something to cheer about.
class Audience : public Component
{
public:
	void Cheer(float strength); // 1: as high as they can
	void SlowDown();            // they hold their breath until they cheer again

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	float m_Period = 1.2f; // seconds, of their bobbing
	float m_Jump = 26;     // units, as high as they can

	std::vector<Ref<Radaz::Sprites::Sway>> m_Guests;
	float m_Joy = 0;
	float m_Speed = 1; // of their bobbing

	FIELDS(m_Period, m_Jump)
};

}
