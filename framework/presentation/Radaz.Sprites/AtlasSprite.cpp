/*
 * Makes engine sprites out of atlas drawings and cuts them anew when the screen's scale changes.
 * Each one enters a list for the run when it is constructed and leaves it in OnEnd; FollowScreen
 * goes through that list.
 */
#include "AtlasSprite.h"
#include "SpriteData.h"
#include <engine/core/PerRun.h>

namespace Radaz::Sprites
{

namespace
{

PerRun<std::vector<AtlasSprite*>> s_AtlasSprites; // no Refs, or none of them would ever be free to go

std::unique_ptr<Sprite> LoadDrawing(std::string_view path)
{
	const SpriteName source = SpriteName::At(path);
	// A path without an atlas gives null, but one that has an atlas and a fault throws.
	if (!source.atlas) return nullptr;
	if (const std::string fault = source.Fault(); !fault.empty()) throw std::runtime_error(fault);
	return std::make_unique<AtlasSprite>(source);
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
	// Must happen before the sprite is gone, or FollowScreen would call Cut on a dead pointer.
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
	// The mesh is refilled, not replaced, so whoever holds it gets the new cut.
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
