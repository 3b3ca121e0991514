#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Pinball
{

// Throws back whoever bumps into it, and squeezes its eyes shut.
class Bumper : public Component
{
protected:
	void OnContactBegin(const Contact& contact) override;

private:
	void OpenEyes();

	Ref<SceneObject> m_Look;
	Ref<Radaz::Sprites::RadazSprite> m_Eyes;
	Ref<SceneObject> m_Pupils;  // where they aren't drawn with the eyes
	float m_Push = 7;           // units a second
	std::string m_Sound = "pinball/pin_bumper";

	std::string m_OpenEyes;

	FIELDS(m_Look, m_Eyes, m_Pupils, m_Push, m_Sound)
};

}
