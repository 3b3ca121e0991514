#pragma once
#include <engine/text/TextMesh.h>

namespace RadazTrovapark
{

// Writes a number as games show it, 000815 with faint zeros, into the text of its object. It swells when the number grows.
//
//     <object name="Score"><Plate _currentSprite="dozevorez/score-plate"/>
//       <object name="Number"><TextMesh fontSize="56" anchor="MiddleCenter"/><ScoreText/></object>
//     </object>
class ScoreText : public Component
{
public:
	int Number() const { return m_Number; }
	void SetNumber(int number);

protected:
	void OnWake() override;

private:
	void Write();

	int m_Number = 0;
	int m_Digits = 6; // at least

	Ref<TextMesh> m_Text;

	FIELDS(m_Number, m_Digits)
};

}
