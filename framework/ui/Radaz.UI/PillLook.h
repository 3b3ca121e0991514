#pragma once
#include "ButtonSpring.h"
#include "KitButton.h"
#include "VUIText.h"
#include <engine/canvas/Button.h>
#include <engine/canvas/Image.h>

namespace Radaz::UI
{

// A button of the interface kit on a canvas; the templates in assets/templates/canvas/ know how it is drawn. It looks and gives way
// like the buttons in the world.
//
//     <copy of="Prefabs/canvas/Pill" id="yes"><PillLook color="amber" icon="tick" key="COMMON_OK"/></copy>      in the player's language
//     <copy of="Prefabs/canvas/Round" id="close"><PillLook icon="cross"/></copy>
class PillLook : public KitButton
{
public:
	VUIText* Text() const { return m_Text; }
	void SetPressedIcon(const std::string& name); // as long as it is held; empty: the same

protected:
	void OnWake() override;
	void Show() override;

private:
	void ShowState(Selectable::State state);
	Sprite* FaceNow() const;
	void ShowIcon();

	std::string form = "grownups/pill"; // its drawings are called FORM-COLOR-up and -down, and FORM-disabled
	float edge = 12; // below the face, in units
	std::string pressedIcon;

	Ref<Selectable> m_Control;
	Ref<Image> m_Face, m_Icon;
	Ref<SceneObject> m_Print;
	Ref<VUIText> m_Text;
	ButtonSpring m_Spring;
	Selectable::State m_State = Selectable::State::Normal;

	FIELDS(form, edge, pressedIcon, m_Control, m_Face, m_Icon, m_Print, m_Text)
};

}
