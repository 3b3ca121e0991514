#pragma once
#include "../Locales/Locale.h"
#include <engine/files/Unicode.h>
#include <engine/text/Font.h>

namespace Radaz::Localization::Assets
{

// Something that each locale may have another one of.
template <class T>
class Localized
{
public:
	const T* Get(const Locales::Locale& locale) const // none when it has none
	{
		const auto found = m_Content.find(ToLower(locale.ID()));
		return found == m_Content.end() ? nullptr : &found->second;
	}
	void Set(const Locales::Locale& locale, T value) { m_Content.insert_or_assign(ToLower(locale.ID()), std::move(value)); }

private:
	std::map<std::string, T> m_Content;
};

// The font for languages that other fonts have no letters for: <font Font="Fonts/Thai" Locales="th" Scale="0.9"/>. It takes the
// place of those that it names, or of all.
struct LocalizedFont
{
	Ref<Engine::Font> Font;
	glm::vec3 Offset{0}; // of a text that changes to it
	float Scale = 1;     // of its letters
	std::vector<std::string> Locales;
	std::vector<Ref<Engine::Font>> ReplacedFonts;

	bool Replaces(const Engine::Font* font) const;

	FIELDS(Font, Offset, Scale, Locales, ReplacedFonts)
};

}
