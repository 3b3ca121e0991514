#pragma once
#include "Values.h"
#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace Engine
{

// The layers in use, by number: Default, GUI, Overlay, and those that assets/XML/Layers.xml adds. Cameras draw and collisions
// test by them, as bits of a mask.
class Layers
{
public:
	static constexpr int Default = 0;
	static constexpr int Count = 32;

	static int Number(std::string_view name);      // -1 for an unknown name
	static std::string_view Name(int number);      // empty for one without a name
	static constexpr uint32_t All = ~0u;

	// Unknown names match nothing: Mask({"GUI", "Obstacles"}).
	static uint32_t Mask(std::initializer_list<std::string_view> names);
	static constexpr uint32_t Bit(int number) { return number >= 0 && number < Count ? 1u << number : 0; }
};

// A mask as a field. Files name its layers: layers="Default Obstacles", "All", or "All -GUI" for all but one.
struct LayerMask
{
	uint32_t bits = Layers::All;

	LayerMask() = default;
	LayerMask(uint32_t bits) : bits(bits) {}
	operator uint32_t() const { return bits; }
};

template <> struct Value<LayerMask> : PlainValue<LayerMask>
{
	static void Read(LayerMask& value, const ValueSource& source);
	static std::string Write(const LayerMask& value);
};

}
