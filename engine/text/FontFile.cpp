/*
 * Keeps a font in a binary file: a head with the counts, then the glyphs, then the kerning pairs,
 * read back in the same order. Records are copied as they lie in memory, so a change to their
 * fields or to Glyph changes the format and needs a new version number. For the same reason the
 * byte order is that of the machine.
 */
#include "FontFile.h"
#include <cstring>
#include <engine/files/FileAccess.h>
#include <fstream>

namespace Engine
{

namespace
{

struct Head
{
	char magic[4] = {'F', 'O', 'N', 'T'};
	uint32_t version = 1;
	float ascent = 0, descent = 0, lineHeight = 0;
	uint32_t glyphs = 0, pairs = 0;
};

struct GlyphRecord
{
	uint32_t character;
	Glyph glyph;
};

struct PairRecord
{
	uint32_t first, second;
	float closer;
};

template <class T> void Put(std::string& bytes, const T& record)
{
	bytes.append(reinterpret_cast<const char*>(&record), sizeof record);
}

}

FontFile FontFile::Read(const std::filesystem::path& file)
{
	std::ifstream stream(file, std::ios::binary);
	const auto get = [&](auto& record)
	{
		if (!stream.read(reinterpret_cast<char*>(&record), sizeof record)) throw std::runtime_error(file.string() + " ends too early");
	};
	Head head;
	// A fresh Head carries the right magic and version, so reading and writing can't disagree
	// about them.
	const Head expected;
	get(head);
	if (std::memcmp(head.magic, expected.magic, sizeof head.magic) != 0 || head.version != expected.version)
		throw std::runtime_error(file.string() + " is no font file of version 1");

	FontFile font;
	font.ascent = head.ascent;
	font.descent = head.descent;
	font.lineHeight = head.lineHeight;
	for (uint32_t i = 0; i < head.glyphs; ++i)
	{
		GlyphRecord record;
		get(record);
		// If a character occurs twice, the first record stays.
		font.glyphs.emplace(record.character, record.glyph);
	}
	for (uint32_t i = 0; i < head.pairs; ++i)
	{
		PairRecord record;
		get(record);
		font.kerning.emplace(Pair(record.first, record.second), record.closer);
	}
	return font;
}

void FontFile::Write(const std::filesystem::path& file) const
{
	Head head;
	head.ascent = ascent;
	head.descent = descent;
	head.lineHeight = lineHeight;
	head.glyphs = uint32_t(glyphs.size());
	head.pairs = uint32_t(kerning.size());
	std::string bytes;
	Put(bytes, head);
	for (const auto& [character, glyph] : glyphs) Put(bytes, GlyphRecord{character, glyph});
	// Takes the key of Pair() apart: for characters 65 and 86, the upper half gives 65 and the
	// lower 86.
	for (const auto& [pair, closer] : kerning) Put(bytes, PairRecord{uint32_t(pair >> 32), uint32_t(pair), closer});
	WriteContentFile(file, bytes);
}

}
