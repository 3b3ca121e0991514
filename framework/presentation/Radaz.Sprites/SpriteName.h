#pragma once
#include "RadazSpriteAtlasData.h"

namespace Radaz::Sprites
{

// A sprite and the atlas it lies in. Files name it by the folder of its drawing, "hub/lamp-cyan", or alone where the atlas is
// known already: in clips, and in changes of a template.
struct SpriteName
{
	Ref<RadazSpriteAtlasData> atlas;
	std::string name;

	static SpriteName At(std::string_view path); // without an atlas where the folder has none, or none is named

	const SpriteData& Data() const; // as it was cut for this screen
	std::string Fault() const;      // what to tell when the atlas has no such sprite; else empty
};

}

template <> struct Engine::Value<Radaz::Sprites::SpriteName> : PlainValue<Radaz::Sprites::SpriteName>
{
	static void Read(Radaz::Sprites::SpriteName& value, const ValueSource& source);
	static std::string Write(const Radaz::Sprites::SpriteName& value);
};
