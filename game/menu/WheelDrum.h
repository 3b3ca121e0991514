#pragma once
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark::MainMenu
{

class GameScrollController;

// The wheel itself, behind its tiles: lamps run along its two rims, and two clickers bend at every tile that passes.
class WheelDrum : public Component
{
public:
	void Click(bool isForwards);
	void LightUp();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	struct Lamp
	{
		Ref<Radaz::Sprites::RadazSprite> sprite;
		float x, angle;
	};

	void Snap(SceneObject* clicker, float angle) const;
	float Flight() const; // 0 to 1
	void ShowLamps(float turn, float speed);

	Ref<GameScrollController> m_Wheel;
	Ref<Radaz::Sprites::RadazSprite> m_LampTemplate;
	Ref<SceneObject> m_LeftClicker, m_RightClicker;
	std::vector<Lamp> m_Lamps;
	float m_ShownTurn = -1, m_ShownLength = 1;

	FIELDS(m_Wheel, m_LampTemplate, m_LeftClicker, m_RightClicker)
};

}
