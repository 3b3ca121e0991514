#include "SpriteName.h"
#include <algorithm>
#include <engine/core/Resources.h>
#include <fmt/format.h>

using Radaz::Sprites::SpriteName;

const Radaz::Sprites::SpriteData& SpriteName::Data() const
{
	return *atlas->Resolutions()[atlas->GetCurrentResolutionIndex()]->SpriteDataList()[name];
}

void Engine::Value<SpriteName>::Read(SpriteName& value, const ValueSource& source)
{
	const std::string text(source.Text());
	const size_t end = text.rfind('/');
	if (end != text.npos)
	{
		const std::string folder = text.substr(0, end), leaf = folder.substr(folder.rfind('/') + 1);
		value.atlas = Resources::Load<Radaz::Sprites::RadazSpriteAtlasData>(fmt::format("SpriteAtlases/{}/{}Data", folder, leaf));
		if (!value.atlas) source.Fail(fmt::format("there are no drawings in art/{}", folder));
	}
	value.name = text.substr(end + 1);
	if (value.name.empty()) return;
	if (!value.atlas) source.Fail(fmt::format("a sprite is named with the folder of its drawing: \"hub/{}\"", value.name));
	const auto& all = value.atlas->Sprites();
	if (std::find(all.begin(), all.end(), value.name) == all.end())
		source.Fail(fmt::format("{} has no sprite \"{}\"", value.atlas->Owner().Name(), value.name));
}

std::string Engine::Value<SpriteName>::Write(const SpriteName& value)
{
	return value.atlas && !value.atlas->AtlasName().empty() ? value.atlas->AtlasName() + "/" + value.name : value.name;
}
