#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::VevuZuvodo
{

// The penguins on the ice: their boss beats the button that lets rockets go, his guests cheer, and none of them can look when one
// is lost. Above them the show's lamps go on, one for each quick hit.
class GroundCrew : public Component
{
public:
	void Press();
	void Cheer();
	void Hide();
	void Rest();
	void LightUp(int quickHits);

protected:
	void OnFrame() override;

private:
	void Play(std::string_view clip);

	Ref<Animator> m_Boss;
	std::vector<Ref<Animator>> m_Guests;
	Ref<SceneObject> m_Pad;
	Ref<Burst> m_Smoke;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Lamps;
	int m_LitLamps = 0;

	FIELDS(m_Boss, m_Guests, m_Pad, m_Smoke, m_Lamps)
};

}
