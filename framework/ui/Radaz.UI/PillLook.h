#pragma once
#include "ButtonSpring.h"
#include "VUIText.h"
#include <engine/canvas/Button.h>
#include <engine/canvas/Image.h>

namespace Radaz::UI
{

// What a screen says about a button of the interface kit that stands on a canvas; the templates in assets/templates/canvas/ know
// the rest. It looks and gives way like the buttons in the world.
//
//     <copy of="Prefabs/canvas/Pill" id="yes"><PillLook color="amber" icon="tick" key="COMMON_OK"/></copy>      in the player's language
//     <copy of="Prefabs/canvas/Round" id="close"><PillLook icon="cross"/></copy>
class PillLook : public Component
{
public:
	void SetColor(const std::string& color); // amber, white, pink, violet, coral: as the form is drawn
	void SetText(const std::string& text);   // the same in all languages
	void SetKey(const std::string& key);     // of the string tables
	void SetIcon(const std::string& icon);   // ui/icon-NAME; empty: none
	VUIText* Text() const { return m_Text; }

protected:
	void OnWake() override;

private:
	void Show();
	void ShowState(Selectable::State state);
	Sprite* FaceNow() const;

	std::string form = "grownups/pill"; // its drawings are called FORM-COLOR-up and -down, and FORM-disabled
	std::string color = "amber", text, key, icon;
	float edge = 12;                    // below the face, in units

	Ref<Selectable> m_Control;
	Ref<Image> m_Face, m_Icon;
	Ref<SceneObject> m_Print;
	Ref<VUIText> m_Text;
	ButtonSpring m_Spring;
	Selectable::State m_State = Selectable::State::Normal;

	FIELDS(form, color, text, key, icon, edge, m_Control, m_Face, m_Icon, m_Print, m_Text)
};

}
