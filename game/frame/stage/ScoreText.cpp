/*
 * Keeps a number and rewrites the whole text when it changes.
 */
#include "ScoreText.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark
{

REGISTER(ScoreText)

void ScoreText::OnWake()
{
	m_Text = &Need<TextMesh>();
	Write();
}

void ScoreText::SetNumber(int number)
{
	if (number == m_Number) return;
	if (number > m_Number) Tween::PunchScale(&Owner(), glm::vec3(0.15f, 0.15f, 0), 0.25f, 2);
	m_Number = number;
	Write();
}

void ScoreText::Write()
{
	const std::string digits = std::to_string(m_Number);
	// 815 with m_Digits 6 gets three zeros; for a longer number the difference is negative, and
	// max makes it none.
	const std::string zeros(std::max(m_Digits - int(digits.size()), 0), '0');
	m_Text->text = zeros.empty() ? digits : "<color=#FFFFFF66>" + zeros + "</color>" + digits;
}

}
