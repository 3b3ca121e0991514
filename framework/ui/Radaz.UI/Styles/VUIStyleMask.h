#pragma once
#include <Radaz.Types/SerializableContainers.h>

namespace Radaz::UI::Styles
{

// What a control takes from the style of its screen: DefaultStyleMask="Background Text".
enum class VUIStyleMask { None = 0, Background = 1, SoundEffects = 2, Text = 4, Default = 2147483647 };

constexpr bool ShouldStyleBackground(VUIStyleMask mask) { return int(mask) & int(VUIStyleMask::Background); }
constexpr bool ShouldStyleText(VUIStyleMask mask) { return int(mask) & int(VUIStyleMask::Text); }

enum class Platform { MacEditor = 0, Android = 11 }; // as stored tables number them

class PlatformUtility
{
public:
	static Platform GetTargetPlatform();
};

using PlatformStyleMaskPair = Types::SerializableKeyValuePair<Platform, VUIStyleMask>;

// Of two pairs for one platform the second counts for another one: its number plus the pair's place in the list.
class PlatformStyleMaskDictionary : public Types::EditableSerializableDictionary<PlatformStyleMaskPair>
{
public:
	void OnAfterDeserialize() override;
	VUIStyleMask ForThisPlatform(VUIStyleMask otherwise) const;
};

}

template <> struct Engine::Value<Radaz::UI::Styles::VUIStyleMask> : PlainValue<Radaz::UI::Styles::VUIStyleMask>
{
	static void Read(Radaz::UI::Styles::VUIStyleMask& mask, const ValueSource& source);
	static std::string Write(const Radaz::UI::Styles::VUIStyleMask& mask);
};
