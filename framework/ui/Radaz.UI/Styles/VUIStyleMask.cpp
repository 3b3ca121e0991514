/*
 * Turns style masks into words and back, and picks the mask that a table holds for the running
 * platform. Reading and writing share one word table, so both know the same words. The dictionary
 * is filled anew from its stored pairs after loading, and ForThisPlatform looks only at that
 * result.
 */
#include "VUIStyleMask.h"
#include <engine/device/Device.h>

using Radaz::UI::Styles::VUIStyleMask;

namespace Radaz::UI::Styles
{

namespace
{

constexpr std::pair<std::string_view, VUIStyleMask> MaskWords[] = {
	{"Default", VUIStyleMask::Default}, {"Background", VUIStyleMask::Background}, {"SoundEffects", VUIStyleMask::SoundEffects}, {"Text", VUIStyleMask::Text}, {"None", VUIStyleMask::None}};

}

Platform PlatformUtility::GetTargetPlatform()
{
	static_assert(Device::Platform == "Android");
	return Platform::Android;
}

void PlatformStyleMaskDictionary::OnAfterDeserialize()
{
	clear();
	for (size_t i = 0; i < KeyValuePairList.size(); ++i)
	{
		const Platform platform = KeyValuePairList[i].Key();
		// A second Android pair (11) at place 1 gets the key 12, so lookups for Android still find
		// the first.
		emplace(contains(platform) ? Platform(int(platform) + int(i)) : platform, KeyValuePairList[i].Value());
	}
}

VUIStyleMask PlatformStyleMaskDictionary::ForThisPlatform(VUIStyleMask otherwise) const
{
	const auto found = find(PlatformUtility::GetTargetPlatform());
	return found == end() ? otherwise : found->second;
}

}

void Engine::Value<VUIStyleMask>::Read(VUIStyleMask& mask, const ValueSource& source)
{
	int bits = 0;
	for (const std::string_view word : Words(source.Text()))
	{
		const auto found = std::ranges::find(Radaz::UI::Styles::MaskWords, word, [](const auto& each) { return each.first; });
		if (found == std::end(Radaz::UI::Styles::MaskWords)) source.Fail("a style mask names Background, SoundEffects and Text, or is Default or None: " + std::string(word));
		// "Background Text" gives 1 | 4 = 5; a text without words leaves 0, which is None.
		bits |= int(found->second);
	}
	mask = VUIStyleMask(bits);
}

std::string Engine::Value<VUIStyleMask>::Write(const VUIStyleMask& mask)
{
	std::string text;
	for (const auto& [word, bits] : Radaz::UI::Styles::MaskWords)
	{
		// A whole match wins over collected words. 5 equals no entry and becomes "Background
		// Text"; 0 gets as far as the last entry, "None".
		if (mask == bits) return std::string(word);
		if (bits != VUIStyleMask::None && (int(mask) & int(bits)) == int(bits)) text.append(text.empty() ? "" : " ").append(word);
	}
	return text;
}
