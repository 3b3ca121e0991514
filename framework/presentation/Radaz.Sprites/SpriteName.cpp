/*
 * Translates between a sprite's written path and an atlas with a name, and checks that the atlas
 * has that name. Read goes through At to load the atlas and through Fault to check the name; Write
 * puts the path together again.
 */
#include "SpriteName.h"
#include "AtlasDataResolution.h"
#include <algorithm>
#include <engine/core/DidYouMean.h>
#include <engine/core/Resources.h>
#include <fmt/format.h>

using Radaz::Sprites::SpriteName;

const Radaz::Sprites::SpriteData& SpriteName::Data() const
{
	// Needs an atlas with a resolution that has the name; a missing name throws. The reference
	// lasts only as long as the sprite data does.
	return *atlas->Resolutions()[atlas->GetCurrentResolutionIndex()]->SpriteDataList()[name];
}

SpriteName SpriteName::At(std::string_view path)
{
	const size_t end = path.rfind('/');
	if (end == path.npos) return {nullptr, std::string(path)};
	// For "hub/lamp-cyan" the folder is "hub"; it has no slash, so npos + 1 wraps to 0 and the
	// leaf is "hub" too, giving "SpriteAtlases/hub/hubData". A folder "a/hub" gives
	// "SpriteAtlases/a/hub/hubData".
	const std::string_view folder = path.substr(0, end), leaf = folder.substr(folder.rfind('/') + 1);
	return {Resources::Load<Radaz::Sprites::RadazSpriteAtlasData>(fmt::format("SpriteAtlases/{}/{}Data", folder, leaf)), std::string(path.substr(end + 1))};
}

std::string SpriteName::Fault() const
{
	const auto& all = atlas->Sprites();
	// An empty answer means that the sprite exists. The atlas must not be null.
	if (std::find(all.begin(), all.end(), name) != all.end()) return {};
	return fmt::format("{} has no sprite \"{}\"{}", atlas->Owner().Name(), name, DidYouMean(name, all));
}

void Engine::Value<SpriteName>::Read(SpriteName& value, const ValueSource& source)
{
	const std::string_view text = source.Text();
	const SpriteName named = SpriteName::At(text);
	// A bare name leaves the atlas that the value already has, so a sprite can be changed within
	// it.
	if (named.atlas) value.atlas = named.atlas;
	else if (const size_t end = text.rfind('/'); end != text.npos) source.Fail(fmt::format("there are no drawings in art/{}", text.substr(0, end)));
	value.name = named.name;
	if (value.name.empty()) return;
	if (!value.atlas) source.Fail(fmt::format("a sprite is named with the folder of its drawing: \"hub/{}\"", value.name));
	if (const std::string fault = value.Fault(); !fault.empty()) source.Fail(fault);
}

std::string Engine::Value<SpriteName>::Write(const SpriteName& value)
{
	// Without an atlas or an atlas name, only the bare name is written.
	return value.atlas && !value.atlas->AtlasName().empty() ? value.atlas->AtlasName() + "/" + value.name : value.name;
}
