#pragma once
#include "ButtonFace.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.UI/KitButton.h>

namespace Radaz::UI::Components
{

// A button of the interface kit in the world; the templates in assets/templates/UI/ know how it is drawn.
//
//     <copy of="Prefabs/UI/PillL" name="Again" position="0 -300"><ButtonLook color="amber" width="300" key="PLAY_AGAIN"/></copy>
//     <copy of="Prefabs/UI/RoundM" name="Home" position="314 605"><ButtonLook color="white" icon="home"/></copy>
class ButtonLook : public KitButton
{
public:
	void SetWidth(float width);
	void SetWidthBeside(float width); // 0: nothing stands there

protected:
	void OnStart() override;
	void Show() override;

private:
	struct Ink // of the icon, across
	{
		float middle, width;
	};

	void ShowText();
	void Arrange();
	Ink InkOfIcon() const;
	float GapBeforeText() const;
	float RoomBeside() const;

	float width = 0;          // of the face, which the text has to fit into; 0: as drawn
	Ref<SceneObject> beside;  // what else is printed on it, behind the text
	float widthBeside = 0;

	Ref<ButtonFace> m_Face;
	Ref<Text::LocalizedText> m_Text;
	Ref<Sprites::RadazSprite> m_Icon;
	bool m_HasStarted = false;

	FIELDS(width, beside, widthBeside, m_Face, m_Text, m_Icon)
};

}
