#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Rider
{

class RiderGameController;

// What stands by the road looks otherwise by night: a second picture fades in over the first.
class RiderObstacleColorController : public Component
{
public:
	void ChangeColor(bool isNight);
	void StopChangingColors() { m_Fade.Kill(); }

protected:
	void OnWake() override;
	void OnDestroy() override;

private:
	static constexpr float FadeTime = 10; // seconds

	void Show(float alpha);

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_NightSprite;

	Ref<RiderGameController> m_GameController;
	Tween m_Fade;
	float m_Darkness = 0;

	FIELDS(m_NightSprite)
};

}
