#include "CaughtCubes.h"
#include <engine/animation/Tween.h>
#include <glm/gtc/matrix_transform.hpp>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(CaughtCubes)

namespace
{

constexpr size_t BodySprite = 0, LightSprite = 1;
constexpr float LowHop = 0.1f, HighHop = 0.3f, HopTime = 0.3f;

// From the drawing to the cube that it shows, whose sides the drawing has, too: it lies in the middle of the cube.
const glm::mat4 LiesFlat = glm::scale(glm::mat4(RotationFromAngles({90, 0, 0})), glm::vec3(CUBE_SIZE / DRAWN_CELL));

bool IsBehind(glm::ivec2 a, glm::ivec2 b) { return a.y != b.y ? a.y > b.y : a.x < b.x; }

}

void CaughtCubes::OnWake() { m_UsualPlace = Owner().Position(); }

void CaughtCubes::Clear()
{
	m_Pixels.clear();
	Rest();
}

void CaughtCubes::Add(RidazEdizoBlockCatcher& catcher)
{
	const auto place = std::find_if(m_Pixels.begin(), m_Pixels.end(), [&](const auto& each) { return IsBehind(catcher.Position(), each.position); });
	m_Pixels.insert(place, {&catcher.GetPlacedCube()->Owner(), catcher.Position(), catcher.BlockColor()});
}

void CaughtCubes::Hop(float strength) { Tween::PunchMove(&m_Crowd->Owner(), {0, glm::mix(LowHop, HighHop, strength), 0}, HopTime, 1, 0); }

void CaughtCubes::ShowInFrontOf(glm::vec3 place)
{
	Tweens::Kill(&m_Crowd->Owner(), true); // it may still hop
	Owner().SetPosition(place);
	m_Crowd->Owner().SetPosition(glm::vec3(0));
}

void CaughtCubes::Rest() { ShowInFrontOf(m_UsualPlace); }

// Another number as soon as any of them has moved.
uint64_t CaughtCubes::Look() const
{
	uint64_t look = m_Pixels.size();
	for (const auto& pixel : m_Pixels)
	{
		pixel.cube->WorldMatrix(); // or its version stands still
		look = look * 31 + pixel.cube->PlacementVersion();
	}
	return look;
}

void CaughtCubes::OnLateFrame()
{
	if (std::exchange(m_ShownLook, Look()) == m_ShownLook) return;
	m_Shown.clear();
	for (const auto& pixel : m_Pixels)
	{
		const glm::mat4 placed = pixel.cube->DrawnMatrix() * LiesFlat;
		m_Shown.push_back({BodySprite, placed, pixel.color});
		m_Shown.push_back({LightSprite, placed, Color::White});
	}
	m_Crowd->Show(m_Shown);
}

}
