#pragma once
#include "ButtonFace.h"
#include <engine/text/TextMesh.h>

namespace Radaz::UI::Components
{

// What a screen says about a button of the interface kit; the templates in assets/templates/UI/ know the rest.
//
//     <copy of="Prefabs/UI/PillL" name="Again" position="0 -300"><ButtonLook color="amber" width="300" text="Again"/></copy>
//     <copy of="Prefabs/UI/RoundM" name="Home" position="314 605"><ButtonLook color="white" icon="home"/></copy>
class ButtonLook : public Component
{
public:
	void SetColor(const std::string& color); // amber, white, pink, violet, coral
	void SetText(const std::string& text);
	void SetIcon(const std::string& icon);   // ui/icon-NAME; empty: none

protected:
	void OnStart() override;

private:
	void Show();
	void Arrange();

	std::string color = "amber", text, icon;
	float width = 0; // of the face; 0: as drawn

	Ref<ButtonFace> m_Face;
	Ref<TextMesh> m_Text;
	Ref<Sprites::RadazSprite> m_Icon;
	bool m_HasStarted = false;

	FIELDS(color, text, icon, width, m_Face, m_Text, m_Icon)
};

}
