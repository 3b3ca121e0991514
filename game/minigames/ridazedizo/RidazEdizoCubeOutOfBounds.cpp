#include "RidazEdizoCubeOutOfBounds.h"
#include "RidazEdizoAudioPlayer.h"
#include <engine/animation/Tween.h>
#include <engine/core/Whims.h>
#include <engine/device/Device.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoCubeOutOfBounds)

namespace
{

constexpr float LandingWidth = 1.2f; // they come down within so many units round the middle
constexpr float FlightHeight = 3.5f, FlightTime = 1.6f;
constexpr float Nearest = 1.2f;      // times as large as on the floor, where it is high up

}

void RidazEdizoCubeOutOfBounds::OnStart()
{
	LayEdges();
	Screen::SizeChanged().Add(this, &RidazEdizoCubeOutOfBounds::LayEdges);
}

void RidazEdizoCubeOutOfBounds::OnDestroy() { Screen::SizeChanged().RemoveAllOf(this); }

// The stage ends where the picture does, whatever its shape.
void RidazEdizoCubeOutOfBounds::LayEdges()
{
	for (const float side : {0.f, 1.f})
	{
		const auto placeAt = [&](float height) { return *m_GameCamera->PlaceOnFloor(glm::vec2(m_GameCamera->ViewportToScreen({side, height, 0}))); };
		const glm::vec3 near = placeAt(0.01f), way = placeAt(0.7f) - near;
		SceneObject& edge = side == 0 ? *m_LeftEdge : *m_RightEdge;
		edge.SetPosition(near);
		edge.SetAngles({0, glm::degrees(std::atan2(way.x, way.z)), 0});
	}
}

void RidazEdizoCubeOutOfBounds::Reset()
{
	for (const auto& umbrella : m_Umbrellas)
	{
		Tweens::Kill(umbrella);
		umbrella->SetActive(false);
	}
}

// Out of sight, too: a last cube beside the picture would never be found.
bool RidazEdizoCubeOutOfBounds::IsOut(glm::vec3 place) const
{
	const glm::vec3 seen = m_GameCamera->WorldToViewport(place);
	return place.y < -1 || place.z > m_FarEnd || seen.x < 0 || seen.x > 1 || seen.y < 0;
}

void RidazEdizoCubeOutOfBounds::OnPhysicsStep()
{
	const auto& held = m_Scoop->Load();
	for (auto* cube : m_CubeSpawner->LooseCubes())
	{
		if (cube->IsAway() || cube->IsPlaced() || cube->IsStanding() || !IsOut(cube->Owner().Position()) || std::find(held.begin(), held.end(), cube) != held.end()) continue;
		Rescue(*cube);
		OnCubeLost();
	}
}

void RidazEdizoCubeOutOfBounds::Rescue(RidazEdizoCube& cube)
{
	const glm::vec2 aside = Whims().InCircle() * LandingWidth;
	const glm::vec3 place = m_RespawnPosition + glm::vec3(aside.x, 0, aside.y * 0.5f);
	const auto umbrella = std::find_if(m_Umbrellas.begin(), m_Umbrellas.end(), [](const auto& each) { return !each->IsActive(); });
	if (umbrella == m_Umbrellas.end()) return cube.ComeBack(place);

	RidazEdizoAudioPlayer::OnCubeLost();
	cube.TakeAway();
	SceneObject* flight = *umbrella;
	flight->SetActive(true);
	flight->SetPosition(place + glm::vec3(0, FlightHeight, 0));
	flight->ShowHereAtOnce();
	flight->SetLocalScale(Nearest);
	Tween::Scale(flight, 1, FlightTime).Ease(Ease::InQuad);
	Tween::Move(flight, {place.x, CUBE_SIZE, place.z}, FlightTime).Ease(Ease::Linear).OnComplete(this, [this, flight, &cube, place]
	{
		flight->SetActive(false);
		cube.ComeBack({place.x, CUBE_SIZE, place.z});
	});
}

}
