/*
 * Writes a number into a row of text objects, one character each, and adds more when the number is
 * too long. Show calls Prepare first, so the single-digit methods can rely on an index below
 * Count.
 */
#include "ScoreDigits.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::GameOver
{

REGISTER(ScoreDigits)

std::string ScoreDigits::Written(int number) { return fmt::format("{:06}", std::max(number, 0)); }

// Without any other character the search finds nothing and the whole length counts: "000042" gives
// 4, "000000" gives 6.
size_t ScoreDigits::LeadingZeros(std::string_view text) { return std::min(text.find_first_not_of('0'), text.size()); }

void ScoreDigits::Prepare(size_t count)
{
	if (count <= m_Digits.size()) return;
	const size_t before = m_Digits.size();
	const float left = m_Digits.front()->Owner().LocalPosition().x, right = m_Digits.back()->Owner().LocalPosition().x;
	// Going from 6 digits to 8 shrinks them to 0.75, and a row from -5 to 5 gets a pitch of 1.5
	// and runs from -5.25 to 5.25. At least two digits must exist, as their spacing is divided by
	// one less than their count.
	const float shrink = float(before) / float(count), pitch = (right - left) / float(before - 1) * shrink;
	while (m_Digits.size() < count) m_Digits.emplace_back(Copy(*m_Digits.back(), &Owner()));
	for (size_t i = 0; i < count; ++i)
	{
		SceneObject& digit = m_Digits[i]->Owner();
		digit.SetLocalPosition({(left + right) / 2 + (float(i) - float(count - 1) / 2) * pitch, digit.LocalPosition().y, digit.LocalPosition().z});
		digit.SetLocalScale(shrink);
	}
}

void ScoreDigits::Show(size_t index, char character)
{
	m_Digits[index]->text = character;
	m_Digits[index]->characterSize = character >= '0' && character <= '9' ? 1 : 0.66f; // the others are wider
}

void ScoreDigits::Punch(size_t index, float delay)
{
	SceneObject& digit = m_Digits[index]->Owner();
	Tween::PunchScale(&digit, digit.LocalScale() * glm::vec3(0.25f, 0.25f, 0), 0.3f, 2).After(delay);
}

void ScoreDigits::Show(const std::string& text, const Color& color, const Color& zeroColor)
{
	Prepare(text.size());
	for (size_t i = 0; i < text.size(); ++i)
	{
		Show(i, text[i]);
		SetColor(i, i < LeadingZeros(text) ? zeroColor : color);
	}
}

}
