#include "Layers.h"
#include <fmt/format.h>

namespace Engine
{

namespace
{

constexpr std::string_view Names[Layers::Count] = {"Default", "Ignore Raycast", "GUI", "Screenshot", "Obstacles", "Walls",
	"Collectables", "NoSelfCollision", "TT_Block", "TT_Projectile", "BurgerPan", "DM_Dart", "DM_Wheel", "PS_Scoop", "PS_Cube",
	"Background", {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, "Overlay", "RadazNetworkHub"};

}

int Layers::Number(std::string_view name)
{
	for (int i = 0; i < Count; ++i) if (!name.empty() && Names[i] == name) return i;
	return -1;
}

std::string_view Layers::Name(int number) { return number >= 0 && number < Count ? Names[number] : std::string_view(); }

uint32_t Layers::Mask(std::initializer_list<std::string_view> names)
{
	uint32_t mask = 0;
	for (const std::string_view name : names) mask |= Bit(Number(name));
	return mask;
}

void Value<LayerMask>::Read(LayerMask& value, const ValueSource& source)
{
	value = 0;
	for (const std::string_view word : Words(source.Text()))
	{
		const std::string_view name = word.substr(word.front() == '-');
		const int number = Layers::Number(name);
		if (number < 0 && name != "All") source.Fail(fmt::format("there is no layer \"{}\"", name));
		const uint32_t named = number < 0 ? Layers::All : Layers::Bit(number);
		value.bits = word.front() == '-' ? value.bits & ~named : value.bits | named;
	}
}

std::string Value<LayerMask>::Write(const LayerMask& value)
{
	if (value == Layers::All) return "All";
	std::string names;
	for (int i = 0; i < Layers::Count; ++i)
		if (value & Layers::Bit(i)) names += (names.empty() ? "" : " ") + std::string(Layers::Name(i));
	return names;
}

}
