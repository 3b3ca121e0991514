/*
 * Steers a fish sideways from a pad, with a speed that grows and fades smoothly, and replays its
 * flip in the wrap mode of the button that was turned.
 */
#include "FishTrainer.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

using Radaz::Animations::WrapMode;
using Radaz::UI::Components::UIButtonDirection;

namespace RadazTrovapark::Gallery
{

REGISTER(FishTrainer)

namespace
{

constexpr WrapMode WrapModes[] = {WrapMode::Once, WrapMode::Loop, WrapMode::PingPong};
constexpr float Fastest = 500, Gain = 2000, Room = 260; // units a second, how soon it is so fast, and to each side

}

void FishTrainer::OnStart()
{
	// The index of a button picks its mode, so m_Modes can't hold more entries than WrapModes.
	for (size_t i = 0; i < m_Modes.size(); ++i)
		m_Modes[i]->Turned.Add(this, [this, i] { m_Fish->Play("Flip", {.WrapMode = WrapModes[i]}); });
}

void FishTrainer::OnFrame()
{
	const UIButtonDirection direction = m_Pad->CurrentDirection();
	const float wanted = direction == UIButtonDirection::None ? 0 : direction == UIButtonDirection::Left ? -Fastest : Fastest;
	// From rest to 500 takes a quarter of a second at 2000 a second; from full speed left to full
	// speed right takes half a second.
	m_Speed = MoveTowards(m_Speed, wanted, Gain * Time::Frame());
	// A resting fish is left alone and so keeps looking the way it last swam.
	if (m_Speed == 0) return;
	SceneObject& fish = m_Fish->Owner();
	glm::vec3 place = fish.LocalPosition();
	place.x = std::clamp(place.x + m_Speed * Time::Frame(), -Room, Room);
	fish.SetLocalPosition(place);
	fish.SetLocalScale({m_Speed < 0 ? -1 : 1, 1, 1}); // looks where it swims
}

}
