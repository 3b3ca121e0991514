#include "AtlasSprite.h"
#include <algorithm>
#include <engine/core/DidYouMean.h>
#include <engine/core/PerRun.h>
#include <fmt/format.h>

namespace Radaz::Sprites
{

namespace
{

PerRun<std::vector<AtlasSprite*>> s_AtlasSprites; // no Refs, or none of them would ever be free to go

std::unique_ptr<Sprite> LoadDrawing(std::string_view path)
{
	const size_t slash = path.rfind('/');
	if (slash == path.npos || slash == 0) return nullptr;
	const std::string_view folder = path.substr(0, slash), leaf = folder.substr(folder.rfind('/') + 1);
	auto* atlas = Resources::Load<RadazSpriteAtlasData>(fmt::format("SpriteAtlases/{}/{}Data", folder, leaf));
	if (!atlas) return nullptr;
	const std::string name(path.substr(slash + 1));
	const auto& names = atlas->Sprites();
	if (std::find(names.begin(), names.end(), name) == names.end())
		throw std::runtime_error(fmt::format("{} has no sprite \"{}\"{}", folder, name, DidYouMean(name, names)));
	return std::make_unique<AtlasSprite>(SpriteName{atlas, name});
}

const AssetLoader<Sprite> s_DrawingLoader(&LoadDrawing);

}

AtlasSprite::AtlasSprite(SpriteName source) : m_Source(std::move(source))
{
	m_Mesh = Mesh::New(m_Source.name);
	Cut();
	s_AtlasSprites->push_back(this);
}

void AtlasSprite::OnEnd()
{
	std::erase(*s_AtlasSprites, this);
	Sprite::OnEnd();
}

void AtlasSprite::FollowScreen()
{
	for (AtlasSprite* sprite : *s_AtlasSprites) sprite->Cut();
}

void AtlasSprite::Cut()
{
	const SpriteData& data = m_Source.Data();
	m_Mesh->Clear();
	m_Mesh->SetPoints(data.Vertices);
	m_Mesh->SetPlaces(data.Uvs);
	m_Mesh->SetTriangles(data.Indices);
	m_Mesh->SetSolidTriangles(data.SolidIndices);
	m_Mesh->SetColors(data.Colors);
	m_Material = Resources::Load<Material>(data.Material);
	m_Borders = data.Borders;
}

}
