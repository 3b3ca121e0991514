/*
 * Recolours objects on the track and the room around it by turning the hue of their colours. Both
 * ways end in Wear, which starts from the Coat noted when an object was first met, so turns
 * replace one another and don't add up. The walls and the fog are turned from what OnWake noted,
 * which must therefore run before ChangeColor.
 */
#include "DidadAvuroColorChanger.h"
#include <Radaz.Colors/HSLColor.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroColorChanger)

namespace
{

Color Turned(const Color& color, float hue)
{
	if (hue == 0) return color;
	Radaz::Colors::HSLColor turned(color);
	// The 360 keeps the sum positive when a turn begins below zero: 5 with a turn of -10 gives
	// 355.
	turned.SetH(std::fmod(turned.H() + hue + 360, 360.f));
	return turned;
}

Gradient Turned(Gradient colors, float hue)
{
	for (auto& key : colors.keys) key.color = Turned(key.color, hue);
	return colors;
}

void Turn(Mesh& mesh, float hue)
{
	std::vector<Color> colors = mesh.Colors();
	for (Color& color : colors) color = Turned(color, hue);
	mesh.SetColors(std::move(colors));
}

}

void DidadAvuroColorChanger::OnWake()
{
	for (const auto& wall : m_Walls) m_WallColors.push_back(wall->Colors());
	m_FogColor = m_Fog->color;
}

// ---- what stands on the track

void DidadAvuroColorChanger::Paint(SceneObject& thing, int level) { Wear(CoatOf(thing), HueOf(level)); }

DidadAvuroColorChanger::Coat& DidadAvuroColorChanger::CoatOf(SceneObject& thing)
{
	const auto [found, isNew] = m_Coats.try_emplace(&thing);
	Coat& coat = found->second;
	// An object is looked through once. What is put below it later isn't in its coat and keeps its
	// colour.
	if (!isNew) return coat;
	for (auto* body : thing.GetAllBelow<MeshFilter>(true))
		if (!body->Get<Radaz::Sprites::RadazSprite>()) coat.bodies.emplace_back(body, body->SharedMesh());
	for (auto* sprite : thing.GetAllBelow<Radaz::Sprites::RadazSprite>(true))
		if (Radaz::Colors::HSLColor(sprite->Color()).S() > 0) coat.sprites.emplace_back(sprite, sprite->Color());
	return coat;
}

void DidadAvuroColorChanger::Wear(const Coat& coat, float hue)
{
	for (const auto& [body, mesh] : coat.bodies) body->SetMesh(Painted(*mesh, hue));
	for (const auto& [sprite, color] : coat.sprites) sprite->SetColor(Turned(color, hue));
}

Mesh* DidadAvuroColorChanger::Painted(Mesh& mesh, float hue)
{
	if (hue == 0) return &mesh;
	// A first request leaves an empty entry here, which is filled below. Objects with the same
	// mesh and hue share the painted copy.
	Ref<Mesh>& painted = m_Painted[{&mesh, hue}];
	if (painted) return painted;
	painted = mesh.Copied();
	Turn(*painted, hue);
	for (const Mesh::Leaner& leaner : mesh.LeanerOnes())
	{
		const auto lean = std::make_shared<Mesh>();
		lean->Append(*leaner.mesh);
		Turn(*lean, hue);
		painted->AddLeaner({lean, leaner.difference});
	}
	return painted;
}

// ---- the room

void DidadAvuroColorChanger::ChangeColor(int level, float seconds)
{
	Tweens::Kill(this);
	// From 350 to 10 the difference of -340 becomes 20, so the tween runs from -10 to 10 and ends
	// exactly on the new hue.
	const float hue = HueOf(level), way = std::remainder(hue - m_RoomHue, 360.f); // the shorter one
	if (seconds == 0) ShowRoom(hue);
	else Tween::Run(this, hue - way, hue, seconds, [this](float between) { ShowRoom(between); });
}

void DidadAvuroColorChanger::ShowRoom(float hue)
{
	m_RoomHue = hue;
	for (size_t i = 0; i < m_Walls.size(); ++i) m_Walls[i]->SetColors(Turned(m_WallColors[i], hue));
	Wear(CoatOf(*m_Town), hue);
	m_Fog->SetColor(Turned(m_FogColor, hue));
}

}
