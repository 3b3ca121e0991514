#pragma once
#include <Radaz.Sprites/Plate.h>
#include <engine/text/TextMesh.h>

namespace Radaz::UI::Components
{

// Keeps the plate on its object as wide as a text that lies on it, in every language.
//
//     <object name="Tag"><Plate _currentSprite="siblings/ad-tag"/><PlateRoundText m_Text="#word" m_Margin="15"/>
//       <object id="word"><TextMesh .../></object></object>
class PlateRoundText : public Component
{
public:
	float grows = 0; // where to: 1 means that its left end stays, -1 its right one, 0 its middle

protected:
	void OnWake() override { m_Place = Owner().LocalPosition(); }
	void OnLateFrame() override;

private:
	Ref<TextMesh> m_Text;
	float m_Margin = 30; // units on each side of the text

	glm::vec3 m_Place{0};

	FIELDS(grows, m_Text, m_Margin)
};

}
