/*
 * Opens a font with FreeType and turns single characters into distance fields with their measures.
 * Draw renders a glyph at Finer times the page's size, sets it into a roomier picture aligned to
 * whole page pixels, and has FieldOf bring that back to page size. Measures come out as parts of
 * the font's size, with the baseline at 0.
 */
#include "Face.h"
#include "Field.h"
#include <algorithm>
#include <ft2build.h>
#include FT_FREETYPE_H
#include <stdexcept>

using Engine::FontFile;

namespace
{

constexpr int Finer = 4; // letters are drawn so much larger than on the page: their edges are exact, and smooth when enlarged

// Rounds towards minus infinity, where plain division would round towards 0: 5 gives 4, and -5
// gives -8.
int RoundDown(int length) { return length >= 0 ? length / Finer * Finer : -((Finer - 1 - length) / Finer * Finer); }

void Check(FT_Error error, const std::string& what)
{
	if (error) throw std::runtime_error(what + ": FreeType error " + std::to_string(error));
}

}

Face::Face(const std::filesystem::path& file)
{
	FT_Library library = nullptr;
	Check(FT_Init_FreeType(&library), "FreeType can't start");
	m_Library.reset(library, FT_Done_FreeType);
	FT_Face face = nullptr;
	Check(FT_New_Face(library, file.c_str(), 0, &face), file.string());
	// The deleter keeps a share of the library, because a face must be released before the library
	// it came from.
	m_Face.reset(face, [keep = m_Library](FT_Face each) { FT_Done_Face(each); });
	Check(FT_Set_Pixel_Sizes(face, 0, uint32_t(FontFile::LetterSize * Finer)), file.string());
}

std::vector<char32_t> Face::Characters() const
{
	std::vector<char32_t> all;
	FT_UInt glyph = 0;
	for (FT_ULong each = FT_Get_First_Char(m_Face.get(), &glyph); glyph; each = FT_Get_Next_Char(m_Face.get(), each, &glyph))
		all.push_back(char32_t(each));
	return all;
}

bool Face::Has(char32_t character) const { return FT_Get_Char_Index(m_Face.get(), character) != 0; }
float Face::UnitsPerSize() const { return float(m_Face->units_per_EM); }

DrawnGlyph Face::Draw(char32_t character, float heavier) const
{
	const std::string name = "character " + std::to_string(uint32_t(character));
	const FT_Face face = m_Face.get();
	Check(FT_Load_Glyph(face, FT_Get_Char_Index(face, character), FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP), name);
	// FreeType has one such slot for each face and overwrites it with the next glyph loaded, so
	// two threads can't share a face.
	const FT_GlyphSlot slot = face->glyph;
	DrawnGlyph drawn;
	drawn.character = character;
	drawn.glyph.advance = float(slot->linearHoriAdvance) / 65536 / (FontFile::LetterSize * Finer);
	if (slot->outline.n_points == 0) return drawn; // a blank

	// Room round the picture for the field, and whole pixels of the page.
	Check(FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL), name);
	const FT_Bitmap& picture = slot->bitmap;
	const int reach = int(FontFile::Reach) * Finer;
	const int left = RoundDown(slot->bitmap_left - reach), top = -RoundDown(-slot->bitmap_top - reach);
	// Minus RoundDown of a negated length rounds up. With a reach of 8, bitmap_left 3 and width
	// 10, left is -8 and the width 32: 11 free pixels on either side.
	GreyPicture roomy{-RoundDown(left - slot->bitmap_left - int(picture.width) - reach), -RoundDown(slot->bitmap_top - top - int(picture.rows) - reach), {}};
	roomy.pixels.resize(size_t(roomy.width) * roomy.height);
	for (int row = 0; row < int(picture.rows); ++row)
		std::copy_n(picture.buffer + row * picture.pitch, picture.width, &roomy.pixels[(row + top - slot->bitmap_top) * roomy.width + slot->bitmap_left - left]);

	const Field field = FieldOf(roomy, Finer);
	const float pixel = 1 / FontFile::LetterSize;
	drawn.glyph.left = float(left / Finer) * pixel;
	drawn.glyph.bottom = float(top / Finer - field.height) * pixel;
	drawn.glyph.width = float(field.width) * pixel;
	drawn.glyph.height = float(field.height) * pixel;
	drawn.glyph.pixelWidth = uint16_t(field.width);
	drawn.glyph.pixelHeight = uint16_t(field.height);
	drawn.distances = field.distances;
	// Raising each distance moves the line of 0 outwards, which makes the strokes thicker; the
	// advance stays as it was.
	for (float& distance : drawn.distances) distance += heavier * FontFile::LetterSize;
	return drawn;
}
