#pragma once
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark::MainMenu
{

class GameScrollController;

// Streaks of light that rush along the wheel while it flies.
class WheelStreaks : public Component
{
protected:
	void OnWake() override;
	void OnFrame() override;

private:
	struct Streak
	{
		Ref<Radaz::Sprites::RadazSprite> sprite;
		float x, angle, radius, speed;
	};

	Ref<GameScrollController> m_Wheel;
	Ref<Radaz::Sprites::RadazSprite> m_Template;
	std::vector<Streak> m_Streaks;
	bool m_IsShown = true;

	FIELDS(m_Wheel, m_Template)
};

}
