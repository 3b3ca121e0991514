#include "Layers.h"

namespace Engine
{

namespace
{

constexpr std::string_view Names[Layers::Count] = {"Default", "Ignore Raycast", "GUI", "Screenshot", "Obstacles", "Walls",
	"Collectables", "NoSelfCollision", "TT_Block", "TT_Projectile", "BurgerPan", "DM_Dart", "DM_Wheel", "PS_Scoop", "PS_Cube",
	{}, {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, {}, "Overlay", "RadazNetworkHub"};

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

}
