/*
 * Reads WAV files without copying their samples, and writes the mixer's output into one. A file is
 * mapped into memory, and the recording holds the mapping together with a span that points into
 * it; Make does the same with a vector. Read picks the reader by the file's ending. WavWriter puts
 * a header in front at first and writes it again at the end, when the length is known.
 */
#include "Recording.h"
#include <algorithm>
#include <cmath>
#include <cstring>
#include <fcntl.h>
#include <stdexcept>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine
{

namespace
{

constexpr size_t ReadAhead = 1 << 18; // the first second or so, for which the sound thread mustn't wait

struct Bytes
{
	std::shared_ptr<const void> memory;
	size_t size = 0;
	const char* At(size_t offset) const { return static_cast<const char*>(memory.get()) + offset; }
	// Copied, because a number may lie at an address that doesn't suit its type. The bytes are
	// taken in the machine's order, and the caller makes sure that they lie within the file.
	template <class T> T Number(size_t offset) const
	{
		T number;
		std::memcpy(&number, At(offset), sizeof number);
		return number;
	}
};

Bytes Map(const std::filesystem::path& path)
{
	const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
	if (file < 0) throw std::runtime_error("cannot open " + path.string());
	struct stat facts{};
	const size_t size = fstat(file, &facts) == 0 ? size_t(facts.st_size) : 0;
	// An empty file can't be mapped, so it fails like one that can't be read.
	void* memory = size ? mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0) : MAP_FAILED;
	// The mapping stays when the file is closed.
	close(file);
	if (memory == MAP_FAILED) throw std::runtime_error("cannot read " + path.string());
	madvise(memory, std::min(size, ReadAhead), MADV_WILLNEED);
	return {std::shared_ptr<const void>(memory, [size](const void* mapped) { munmap(const_cast<void*>(mapped), size); }), size};
}

}

std::shared_ptr<const Recording> Recording::Read(const std::filesystem::path& file)
{
	// Anything but exactly ".wav" is read as Vorbis.
	return file.extension() == ".wav" ? ReadWav(file) : ReadVorbis(file);
}

void Recording::WaitFor(double count) const
{
	// Sleeps until the number differs from the one just seen, then looks again. The smaller of the
	// two counts, so asking for 16384 of a sound with 5000 ends at 5000.
	for (size_t unpacked = m_Unpacked; double(unpacked) < std::min(count, double(Count())); unpacked = m_Unpacked) m_Unpacked.wait(unpacked);
}

std::shared_ptr<const Recording> Recording::ReadWav(const std::filesystem::path& path)
{
	const Bytes file = Map(path);
	const auto fail = [&](const char* what) { throw std::runtime_error(path.string() + ": " + what); };
	if (file.size < 12 || std::memcmp(file.At(0), "RIFF", 4) || std::memcmp(file.At(8), "WAVE", 4)) fail("this is no WAV file");

	auto recording = std::make_shared<Recording>();
	bool hasFormat = false;
	for (size_t at = 12; at + 8 <= file.size;)
	{
		const size_t begin = at + 8, size = file.Number<uint32_t>(at + 4);
		// Compared with what is left of the file; begin can't lie behind its end here, so the
		// subtraction doesn't wrap around.
		if (size > file.size - begin) fail("the file is cut off");
		if (!std::memcmp(file.At(at), "fmt ", 4) && size >= 16)
		{
			recording->m_Channels = file.Number<uint16_t>(begin + 2);
			recording->m_Rate = int(file.Number<uint32_t>(begin + 4));
			// The format must be 1, plain PCM. The bits a sample are the last two of the 16 bytes
			// asked for above.
			hasFormat = file.Number<uint16_t>(begin) == 1 && file.Number<uint16_t>(begin + 14) == 16
				&& (recording->m_Channels == 1 || recording->m_Channels == 2) && recording->m_Rate >= 4000 && recording->m_Rate <= 192000;
			if (!hasFormat) fail("only 16-bit samples in one or two channels can be played");
		}
		else if (!std::memcmp(file.At(at), "data", 4))
		{
			if (!hasFormat) fail("the samples come before their format");
			// An incomplete last frame is left out: 10 bytes in stereo make 2 frames, and 2 bytes
			// remain.
			const size_t frames = size / 2 / size_t(recording->m_Channels);
			if (!frames) fail("there are no samples");
			recording->m_Samples = {reinterpret_cast<const int16_t*>(file.At(begin)), frames * size_t(recording->m_Channels)};
			// Keeps the file mapped for as long as the recording lives, since the samples are
			// still in it.
			recording->m_Memory = file.memory;
			return recording;
		}
		// Chunks are filled up to an even length, so one of 5 bytes takes 6. This also keeps the
		// 16-bit samples at even addresses.
		at = begin + size + size % 2;
	}
	fail("there are no samples");
	return nullptr;
}

std::shared_ptr<const Recording> Recording::Make(std::vector<int16_t> samples, int channels, int rate)
{
	if (samples.empty() || (channels != 1 && channels != 2) || samples.size() % size_t(channels) || rate <= 0)
		throw std::invalid_argument("these are no samples of one or two channels");
	const auto kept = std::make_shared<const std::vector<int16_t>>(std::move(samples));
	auto recording = std::make_shared<Recording>();
	recording->m_Memory = kept;
	// Points into the shared vector, which is constant and so never moves its samples.
	recording->m_Samples = *kept;
	recording->m_Channels = channels;
	recording->m_Rate = rate;
	return recording;
}

WavWriter::WavWriter(const std::filesystem::path& file, int rate) : m_File(std::fopen(file.c_str(), "wb")), m_Rate(rate)
{
	if (!m_File) throw std::runtime_error("cannot write " + file.string());
	// Takes up the room that the final header will need.
	WriteHeader();
}

WavWriter::~WavWriter()
{
	std::rewind(m_File.get());
	WriteHeader(); // now with its length
}

void WavWriter::WriteHeader()
{
	// Each number is written with the size of its type, so the casts below decide the layout.
	const auto write = [this](const char* name, auto... numbers)
	{
		std::fwrite(name, 1, std::strlen(name), m_File.get());
		(std::fwrite(&numbers, sizeof numbers, 1, m_File.get()), ...);
	};
	// 36 bytes of header follow this number: 4 for "WAVE", 24 for the format and 8 in front of the
	// samples.
	write("RIFF", m_Bytes + 36);
	write("WAVEfmt ", uint32_t(16), uint16_t(1), uint16_t(2), uint32_t(m_Rate), uint32_t(m_Rate * 4), uint16_t(4), uint16_t(16));
	write("data", m_Bytes);
}

void WavWriter::Write(std::span<const float> stereo)
{
	std::vector<int16_t> samples(stereo.size());
	// Clamped before scaling, since a sample beyond 1 would not fit into 16 bits.
	std::transform(stereo.begin(), stereo.end(), samples.begin(), [](float sample) { return int16_t(std::lround(std::clamp(sample, -1.f, 1.f) * 32767)); });
	// Counts what was really written, so the length in the header stays right when the disk is
	// full.
	m_Bytes += uint32_t(2 * std::fwrite(samples.data(), 2, samples.size(), m_File.get()));
}

}
