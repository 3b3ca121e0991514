#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::VevuZuvodo
{

// Who stands on the ice: the boss of the penguins beats the button that lets rockets go, his guests and the host cheer, and none
// of them can look when one is lost. Above them the show's lamps go on, one for each quick hit.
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
	void Play(std::string_view clip, std::string_view hostClip);

	Ref<Animator> m_Boss, m_Host;
	std::vector<Ref<Animator>> m_Guests;
	Ref<SceneObject> m_Pad;
	Ref<Burst> m_Smoke;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Lamps;
	int m_LitLamps = 0;

	FIELDS(m_Boss, m_Host, m_Guests, m_Pad, m_Smoke, m_Lamps)
};

}
