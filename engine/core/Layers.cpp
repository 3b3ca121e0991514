/*
 * Keeps the table of layer names and translates between names, numbers and mask bits. The table is
 * filled on first use with three fixed names and then the entries of Layers.xml, and stays
 * unchanged afterwards. Masks are read and written as lists of names through the same table.
 */
#include "Layers.h"
#include "Resources.h"
#include <algorithm>
#include <engine/files/NumberText.h>
#include <engine/files/Xml.h>
#include <fmt/format.h>

namespace Engine
{

namespace
{

using LayerNames = std::array<std::string, Layers::Count>;

LayerNames ReadLayerNames()
{
	LayerNames names;
	names[Layers::Default] = "Default";
	names[2] = "GUI";
	names[30] = "Overlay";
	const XmlDocument document = XmlDocument::FromFile(AssetFiles::OwnRoots().back() / "XML/Layers.xml");
	for (const XmlElement layer : document.Root().Children("layer"))
	{
		const auto number = ReadNumber(layer["number"]);
		// A layer without a number takes the first free place: 1, then 3, as 2 is GUI. In a full
		// table the search ends at 32, which fails below like a number that is too high or taken.
		const size_t place = number ? size_t(*number) : size_t(std::ranges::find(names, "") - names.begin());
		if (place >= names.size() || !names[place].empty()) layer.Fail("there is no room for another layer");
		names[place] = layer["name"];
	}
	return names;
}

const LayerNames& AllLayerNames()
{
	static const LayerNames s_Names = ReadLayerNames(); // numbers are kept in statics, so they hold as long as the program
	return s_Names;
}

}

int Layers::Number(std::string_view name)
{
	const LayerNames& names = AllLayerNames();
	// An empty name would otherwise match the first place without a name.
	const auto found = name.empty() ? names.end() : std::find(names.begin(), names.end(), name);
	return found == names.end() ? -1 : int(found - names.begin());
}

std::string_view Layers::Name(int number) { return number >= 0 && number < Count ? AllLayerNames()[number] : std::string_view(); }

uint32_t Layers::Mask(std::initializer_list<std::string_view> names)
{
	uint32_t mask = 0;
	// An unknown name has the number -1, for which Bit gives 0.
	for (const std::string_view name : names) mask |= Bit(Number(name));
	return mask;
}

void Value<LayerMask>::Read(LayerMask& value, const ValueSource& source)
{
	// Words apply from left to right to an empty mask: "All -GUI" leaves out GUI, "-GUI All" is
	// everything, and "-GUI" alone is nothing.
	value = 0;
	for (const std::string_view word : Words(source.Text()))
	{
		// The comparison counts as 0 or 1, so it cuts off just a leading minus.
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
