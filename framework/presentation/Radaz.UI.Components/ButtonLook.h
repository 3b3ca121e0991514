#pragma once
#include "ButtonFace.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>

namespace Radaz::UI::Components
{

// What a screen says about a button of the interface kit; the templates in assets/templates/UI/ know the rest.
//
//     <copy of="Prefabs/UI/PillL" name="Again" position="0 -300"><ButtonLook color="amber" width="300" key="PLAY_AGAIN"/></copy>
//     <copy of="Prefabs/UI/RoundM" name="Home" position="314 605"><ButtonLook color="white" icon="home"/></copy>
class ButtonLook : public Component
{
public:
	void SetColor(const std::string& color); // amber, white, pink, violet, coral
	void SetText(const std::string& text);   // as it stands
	void SetKey(const std::string& key);     // of the string tables
	void SetIcon(const std::string& icon);   // ui/icon-NAME; empty: none

protected:
	void OnStart() override;

private:
	struct Ink // of the icon, across
	{
		float middle, width;
	};

	void Show();
	void ShowText(const Color& print);
	void Arrange();
	Ink InkOfIcon() const;
	float GapBeforeText() const;

	std::string color = "amber", key, text, icon;
	float width = 0; // of the face, which the text has to fit into; 0: as drawn

	Ref<ButtonFace> m_Face;
	Ref<Text::LocalizedText> m_Text;
	Ref<Sprites::RadazSprite> m_Icon;
	bool m_HasStarted = false;

	FIELDS(color, key, text, icon, width, m_Face, m_Text, m_Icon)
};

}
