/*
 * Brings cubes that have left the stage back to the respawn place. The side walls are laid along
 * the picture's edges at the start and whenever the screen changes its size. Each physics step
 * then looks through the loose cubes and reports losses once, however many there were.
 */
#include "RidazEdizoCubeOutOfBounds.h"
#include "RidazEdizoAudioPlayer.h"
#include <engine/device/Device.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoCubeOutOfBounds)

void RidazEdizoCubeOutOfBounds::OnStart()
{
	LayEdges();
	Screen::SizeChanged().Add(this, &RidazEdizoCubeOutOfBounds::LayEdges);
}

// The stage ends where the picture does, whatever its shape.
void RidazEdizoCubeOutOfBounds::LayEdges()
{
	for (const float side : {0.f, 1.f})
	{
		// Both heights must meet the floor, as the result is used without a check.
		const auto placeAt = [&](float height) { return *m_GameCamera->PlaceOnFloor(glm::vec2(m_GameCamera->ViewportToScreen({side, height, 0}))); };
		const glm::vec3 near = placeAt(0.01f), way = placeAt(0.7f) - near;
		SceneObject& edge = side == 0 ? *m_LeftEdge : *m_RightEdge;
		edge.SetPosition(near);
		edge.SetAngles({0, glm::degrees(std::atan2(way.x, way.z)), 0});
	}
}

// Out of sight, too: a last cube beside the picture would never be found.
bool RidazEdizoCubeOutOfBounds::IsOut(glm::vec3 place) const
{
	const glm::vec3 seen = m_GameCamera->WorldToViewport(place);
	// Nothing tests the upper edge of the picture, so a cube may fly above it. Being behind the
	// host counts just while the last cubes blink.
	return place.y < -1 || place.z > m_FarEnd || seen.x < 0 || seen.x > 1 || seen.y < 0 || (m_CubeSpawner->AreBlinking() && IsBehindHost(place));
}

bool RidazEdizoCubeOutOfBounds::IsBehindHost(glm::vec3 place) const
{
	const glm::vec3 eye = m_Host->ToLocal(m_GameCamera->Owner().Position()), way = m_Host->ToLocal(place) - eye;
	// Where the line of sight crosses the patch's plane, z = 0, with a radius of 1. From eye (0,
	// 0, -4) along (1, 0, 8) it is (0.5, 0): hidden.
	return glm::length(glm::vec2(eye - way * (eye.z / way.z))) < 1;
}

void RidazEdizoCubeOutOfBounds::OnPhysicsStep()
{
	const auto& held = m_Scoop->Load();
	bool isAnyLost = false;
	for (auto* cube : m_CubeSpawner->LooseCubes())
	{
		// The magnet's load is left alone, even out of sight.
		if (cube->IsPlaced() || cube->IsStanding() || !IsOut(cube->Owner().Position()) || std::find(held.begin(), held.end(), cube) != held.end()) continue;
		cube->ComeBack(m_RespawnPosition);
		isAnyLost = true;
	}
	if (!isAnyLost) return;
	RidazEdizoAudioPlayer::OnCubeLost();
	OnCubesLost();
}

}
