/*
 * Draws lids, faces, trails and shadows for the spawner's loose cubes, building the sprites anew
 * in each late frame. OnLateFrame empties two lists, fills them from the cubes that are shown and
 * hands them to the two crowds. Lid and face share one matrix, so they lie on the same side of a
 * cube.
 */
#include "CubeLooks.h"

namespace RadazTrovapark::RidazEdizo
{

REGISTER(CubeLooks)

namespace
{

// Indices into the sprites of m_Faces. The values of RidazEdizoCube::Face take 1 (Asleep) to 6
// (Dizzy), so one more face would have to move Trail up.
constexpr size_t Lid = 0, FirstFace = 1, Trail = 7;
constexpr float PerUnit = CUBE_SIZE / DRAWN_CELL; // of the drawings
constexpr float AboveSide = 0.002f;               // or it would sink into the cube here and there
constexpr float FastEnough = 5;                   // units a second, for a trail
constexpr float TrailTime = 0.07f;                // seconds of its way that it shows
constexpr float TrailLength = 120;                // as drawn
constexpr float ShadowReach = 1.5f;               // units above the floor, where a shadow ends

glm::mat4 Placed(glm::vec3 right, glm::vec3 up, glm::vec3 at) { return {glm::vec4(right, 0), glm::vec4(up, 0), glm::vec4(glm::cross(right, up), 0), glm::vec4(at, 1)}; }

}

void CubeLooks::OnLateFrame()
{
	m_ShownFaces.clear();
	m_ShownShadows.clear();
	const auto& cubes = m_CubeSpawner->LooseCubes();
	for (const auto* cube : cubes) if (cube->IsShown() && !cube->IsStanding()) AddTrail(cube->Owner().DrawnMatrix()[3], cube->Body().Velocity());
	for (const auto* cube : cubes)
	{
		if (!cube->IsShown()) continue;
		const glm::mat4 placed = cube->Owner().DrawnMatrix();
		AddShadow(placed[3]);
		AddFace(*cube, placed);
	}
	m_Faces->Show(m_ShownFaces);
	m_Shadows->Show(m_ShownShadows);
}

void CubeLooks::AddFace(const RidazEdizoCube& cube, const glm::mat4& placed)
{
	const auto mostAlong = [&](auto along) // of the six ways out of the cube
	{
		glm::vec3 best(0);
		for (int axis = 0; axis < 3; ++axis)
			for (const glm::vec3 way : {glm::vec3(placed[axis]), -glm::vec3(placed[axis])}) if (along(way) > along(best)) best = way;
		return best;
	};
	const glm::vec3 out = mostAlong([](glm::vec3 way) { return way.y; });
	// The penalty rules out the side that looks up and its opposite: they score at most 1 - 10 =
	// -9, below the 0 that best starts with.
	const glm::vec3 up = mostAlong([&](glm::vec3 way) { return way.z - 10 * std::abs(glm::dot(way, out)); });
	const glm::vec3 right = glm::cross(out, up);
	const glm::mat4 side = Placed(right * PerUnit, up * PerUnit, glm::vec3(placed[3]) + out * (CUBE_SIZE / 2 + AboveSide));
	m_ShownFaces.push_back({Lid, side, Blend(Color::White, m_BlinkColor, m_CubeSpawner->BlinkRatio())});
	m_ShownFaces.push_back({FirstFace + size_t(cube.FaceNow()), side, Color::White});
}

void CubeLooks::AddTrail(glm::vec3 place, glm::vec3 velocity)
{
	const float speed = glm::length(velocity);
	if (speed < FastEnough) return;
	// Square to the line of sight, so the strip turns its broad side to the camera.
	const glm::vec3 way = velocity / speed, aside = glm::cross(way, place - m_Camera->Position());
	if (glm::length(aside) < 0.01f) return; // straight at the camera
	// At 7 units a second the trail is 7 * 0.07 = 0.49 units long with an alpha of 0.4; from 9 on
	// the alpha stays at 0.8.
	m_ShownFaces.push_back({Trail, Placed(glm::normalize(aside) * PerUnit, way * (speed * TrailTime / TrailLength), place), Color::White.WithAlpha(std::min((speed - FastEnough) / FastEnough, 0.8f))});
}

void CubeLooks::AddShadow(glm::vec3 place)
{
	const float height = std::max(place.y - CUBE_SIZE / 2, 0.f);
	if (height >= ShadowReach) return;
	// Full size on the floor, half of it 0.75 units up.
	const float scale = PerUnit * (1 - height / ShadowReach);
	m_ShownShadows.push_back({0, Placed({scale, 0, 0}, {0, 0, scale}, {place.x + 0.03f, 0, place.z - 0.05f}), Color::White.WithAlpha(0.35f)});
}

}
