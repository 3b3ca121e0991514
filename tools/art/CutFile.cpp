/*
 * Keeps the cut parts of a drawing as raw bytes in the machine's own layout: the key first, then
 * for each scale a count and its parts. Nothing in the file names a field, so WriteCut and ReadCut
 * must go through the same fields in the same order and types. ReadCutKey relies on the key
 * standing at the very start.
 */
#include "CutFile.h"
#include <cstring>
#include <engine/drawing/PixelRuns.h>
#include <engine/files/FileAccess.h>
#include <fstream>

namespace
{

class Writer
{
public:
	template <class T> void Add(const T& value) { m_Bytes.append(reinterpret_cast<const char*>(&value), sizeof value); }
	// The count is in elements, not bytes: two mesh lines give 4 + 2 * 8 bytes. Elements are
	// copied as they lie in memory, so they may hold no pointers.
	template <class T> void AddAll(const T& list)
	{
		Add(uint32_t(list.size()));
		m_Bytes.append(reinterpret_cast<const char*>(list.data()), list.size() * sizeof list[0]);
	}
	const std::string& Bytes() const { return m_Bytes; }

private:
	std::string m_Bytes;
};

class Reader
{
public:
	explicit Reader(const std::filesystem::path& file) : m_File(file), m_Bytes(ReadFile(file)) {}
	template <class T> void Take(T& value) { Copy(&value, sizeof value); }
	template <class T> void TakeAll(T& list)
	{
		uint32_t count = 0;
		Take(count);
		// An element takes at least one byte, so a larger count is damage, found before memory is
		// taken for it.
		if (count > m_Bytes.size()) Fail();
		list.resize(count);
		Copy(list.data(), count * sizeof list[0]);
	}

private:
	[[noreturn]] void Fail() const { throw std::runtime_error("a kept file is damaged; delete it: " + m_File.string()); }

	void Copy(void* to, size_t count)
	{
		// Subtracted, as m_At never passes the end, while m_At + count could overflow.
		if (count > m_Bytes.size() - m_At) Fail();
		if (count == 0) return; // an empty list has no place to copy to
		std::memcpy(to, m_Bytes.data() + m_At, count);
		m_At += count;
	}

	const std::filesystem::path m_File;
	const std::string m_Bytes;
	size_t m_At = 0;
};

}

void WriteCut(const std::filesystem::path& file, uint64_t key, const CutDrawing& cut)
{
	Writer writer;
	writer.Add(key);
	// The number of scales is not written; it follows from Scales. The field source is left out
	// too and is 0 after reading.
	for (const auto& parts : cut)
	{
		writer.Add(uint32_t(parts.size()));
		for (const CutPart& part : parts)
		{
			writer.AddAll(part.name);
			writer.Add(part.isLink);
			writer.AddAll(part.apart);
			writer.Add(part.isPlate);
			writer.Add(part.pixels.width);
			writer.Add(part.pixels.height);
			writer.AddAll(Engine::ToPixelRuns(part.pixels.data));
			writer.AddAll(part.columns);
			writer.AddAll(part.rows);
			writer.AddAll(part.solid);
		}
	}
	WriteContentFile(file, writer.Bytes());
}

CutDrawing ReadCut(const std::filesystem::path& file)
{
	Reader reader(file);
	uint32_t count = 0;
	uint64_t key = 0;
	reader.Take(key);
	CutDrawing cut;
	std::vector<uint32_t> runs;
	for (auto& parts : cut)
	{
		reader.Take(count);
		for (uint32_t i = 0; i < count; ++i)
		{
			CutPart& part = parts.emplace_back();
			reader.TakeAll(part.name);
			reader.Take(part.isLink);
			reader.TakeAll(part.apart);
			reader.Take(part.isPlate);
			reader.Take(part.pixels.width);
			reader.Take(part.pixels.height);
			reader.TakeAll(runs);
			// The runs are unpacked into this buffer, so it gets its size first.
			part.pixels.data.resize(size_t(part.pixels.width) * part.pixels.height);
			Engine::FromPixelRuns(runs, part.pixels.data);
			reader.TakeAll(part.columns);
			reader.TakeAll(part.rows);
			reader.TakeAll(part.solid);
		}
	}
	return cut;
}

std::optional<uint64_t> ReadCutKey(const std::filesystem::path& file)
{
	std::ifstream stream(file, std::ios::binary);
	uint64_t key = 0;
	// Fails for a missing file as for one shorter than eight bytes.
	if (!stream.read(reinterpret_cast<char*>(&key), sizeof key)) return std::nullopt;
	return key;
}
