#pragma once
#include <Radaz.UI.Components.Text/LocalizedText.h>

// A text with a second one behind it that always says the same: its shadow, somewhat beside it. Most texts need none, for a
// TextMesh has a rim.
class LocalizedTextShadow : public Radaz::UI::Components::Text::LocalizedText
{
public:
	void SetShadow(); // takes everything over; happens by itself
	void SetMainColor(const Color& color) { SetTextColor(color); }
	void SetShadowColor(const Color& color) { if (m_ShadowText) m_ShadowText->color = color; }
	Color ShadowTextColor() const { return m_ShadowText ? m_ShadowText->color : Color::Clear; }

protected:
	void OnWake() override;

private:
	Ref<TextMesh> m_ShadowText;
	glm::vec3 m_Offset{0};

	FIELDS(m_ShadowText, m_Offset)
};
