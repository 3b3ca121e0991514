#pragma once
#include <array>
#include <engine/audio/AudioSource.h>

namespace RadazTrovapark::VeruVuv
{

// How loud a piece of music is just now, from its bass (first) to its cymbals: each band from 0 to 1, measured by how loud
// it has been lately.
class MusicBands
{
public:
	static constexpr int Count = 16;

	const std::array<float, Count>& Listen(const AudioSource& music); // once a frame

private:
	using Bands = std::array<float, Count>;
	Bands m_Low{}, m_Band{}; // what each filter remembers
	Bands m_Usual{}, m_Levels{};
};

}
