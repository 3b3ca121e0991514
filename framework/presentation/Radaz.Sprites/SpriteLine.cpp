/*
 * Gives a Line the picture corners, proportions and material of an atlas sprite. It looks on
 * waking and in each late frame, but only does the work when the sprite's name or the screen's
 * scale has changed.
 */
#include "SpriteLine.h"
#include "RadazSprite.h"
#include "SpriteData.h"
#include <engine/lines/Line.h>

namespace Radaz::Sprites
{

REGISTER(SpriteLine)

void SpriteLine::OnWake() { ShowIfChanged(); }
void SpriteLine::OnLateFrame() { ShowIfChanged(); }

void SpriteLine::ShowIfChanged()
{
	auto* line = Get<Line>();
	// SetSprite empties m_Shown, which makes the next look go through even for the same name.
	if (!line || !sprite.atlas || (m_ScreenScale == RadazSprite::ScreenScale() && m_Shown == sprite.name)) return;
	m_ScreenScale = RadazSprite::ScreenScale();
	m_Shown = sprite.name;

	const SpriteData& data = sprite.Data();
	Bounds bounds;
	for (const glm::vec3& point : data.Vertices) bounds.Add(point);
	const auto placeAt = [&](float x, float y) // of a corner: -1 is left or below, 1 right or above
	{
		// A positive product means the same side of the centre: for x = -1, a point 10 to the left
		// gives 10. The first point in the wanted quarter serves as the corner.
		const auto isThere = [&](const glm::vec3& point) { return (point.x - bounds.Centre().x) * x > 0 && (point.y - bounds.Centre().y) * y > 0; };
		return data.Uvs.at(size_t(std::find_if(data.Vertices.begin(), data.Vertices.end(), isThere) - data.Vertices.begin()));
	};
	const glm::vec3 size = bounds.Size();
	// For Y the corners go from the lower edge to the upper, otherwise from left to right. The
	// last number is length by width: a Y strip 20 wide and 60 high gives 3, and a drawing that
	// isn't a strip gives 0.
	if (strip == Strip::Y) line->picture = {placeAt(-1, -1), placeAt(1, -1), placeAt(-1, 1), placeAt(1, 1), size.y / size.x};
	else line->picture = {placeAt(-1, 1), placeAt(-1, -1), placeAt(1, 1), placeAt(1, -1), strip == Strip::X ? size.x / size.y : 0};
	line->hasRoundEnds = false;
	line->SetSharedMaterial(Resources::Load<Material>(data.Material));
}

}
