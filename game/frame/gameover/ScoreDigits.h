#pragma once
#include <engine/core/Class.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::GameOver
{

// A number as a scoreboard shows it: one text for each digit, so that each can roll and have its own colour. The scene has
// the first six; a longer number gets more, and all of them move closer together.
class ScoreDigits : public Component
{
public:
	static std::string Written(int number);          // 42: "000042"
	static size_t LeadingZeros(std::string_view text);

	void Prepare(size_t count);
	size_t Count() const { return m_Digits.size(); }
	void Show(size_t index, char character);
	void Punch(size_t index, float delay = 0); // it has found its place
	void SetColor(size_t index, const Color& color) { m_Digits[index]->color = color; }

	void Show(const std::string& text, const Color& color, const Color& zeroColor); // zeroColor: of the leading ones

private:
	std::vector<Ref<TextMesh>> m_Digits;

	FIELDS(m_Digits)
};

}
