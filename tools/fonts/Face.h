#pragma once
#include <engine/text/FontFile.h>
#include <filesystem>
#include <memory>
#include <vector>

// A letter with its field, before it has a place on a page.
struct DrawnGlyph
{
	char32_t character = 0;
	Engine::Glyph glyph;
	std::vector<float> distances; // pixelWidth x pixelHeight; how far inside the letter, in pixels
};

// One font file.
class Face
{
public:
	explicit Face(const std::filesystem::path& file);

	std::vector<char32_t> Characters() const;
	bool Has(char32_t character) const;
	float UnitsPerSize() const;

	// Heavier by a part of the font's size; character 0 gives the sign for missing letters. Not for two threads at once.
	DrawnGlyph Draw(char32_t character, float heavier) const;

private:
	std::shared_ptr<struct FT_LibraryRec_> m_Library;
	std::shared_ptr<struct FT_FaceRec_> m_Face;
};
