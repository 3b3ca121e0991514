#pragma once
#include "Touchable.h"
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark::Gallery
{

// A button of the interface kit: its face sinks as long as it is held, with all that is printed on it.
//
//     <object name="Next"><PushButton m_Size="96 104"/><RadazSprite _currentSprite="ui/round-m-pink-up"/>
//       <object name="Arrow"> ... </object>
//     </object>
class PushButton : public Touchable
{
public:
	void SetColor(std::string_view color); // one of those that its face is drawn in

protected:
	void OnWake() override;
	void OnPress() override;
	void OnLetGo() override;

private:
	void Show();

	float m_Depth = 6; // that it sinks by

	Ref<Radaz::Sprites::RadazSprite> m_Face;
	std::string m_Form, m_Color, m_State; // round-m, pink, up: the three parts of its sprite's name

	FIELDS(m_Depth)
};

}
