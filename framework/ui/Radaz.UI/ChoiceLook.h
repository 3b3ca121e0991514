#pragma once
#include "ButtonSpring.h"
#include "VUIToggleButton.h"
#include <engine/canvas/Image.h>

namespace Radaz::UI
{

// One of several choices: the one that is on turns mint and gets a tick.
//
//     <copy of="Prefabs/canvas/Choice" name="fr"><VUIToggleButton group="#languages"/><in path="Face/Print/Text"><VUIText text="Français"/></in></copy>
class ChoiceLook : public Component
{
protected:
	void OnWake() override;

private:
	void OnChanged(bool isOn);
	void OnStateChanged(Selectable::State state);

	Ref<VUIToggleButton> m_Toggle;
	Ref<Image> m_Face;
	Ref<SceneObject> m_Print, m_Tick;
	Ref<VUIText> m_Text;
	ButtonSpring m_Spring;

	FIELDS(m_Toggle, m_Face, m_Print, m_Tick, m_Text)
};

}
