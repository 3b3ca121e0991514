/*
 * Asks the level each frame for the next waiting target to the right, and points the beam, the
 * pupils and the free arm at it. Pupils and colour are set only when the target or the capped
 * combo changes; the beam's angle is blended anew each frame.
 */
#include "LampBeam.h"
#include <engine/core/Numbers.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(LampBeam)

namespace
{

constexpr float TurnSpeed = 9;       // share of the way that it turns in a second
constexpr float IdleAngle = 8;           // degrees, when there is no target
constexpr float Steepest = 65;
constexpr float FarthestTarget = 9;  // units
constexpr float ReachesFrom = 5, ReachesFully = 3;
constexpr uint32_t ComboColors[] = {0xFFFFFF, 0xFFF2A8, 0xA8FFD8, 0x5CFFC4};

}

void LampBeam::OnLateFrame()
{
	const glm::vec2 place = Owner().Position();
	Target* target = m_Level->NextTarget(place.x);
	if (target && target->Owner().Position().x > place.x + FarthestTarget) target = nullptr;
	if (m_Target != target)
	{
		m_Target = target;
		for (Gaze* pupil : m_Pupils) pupil->LookAt(target ? &target->Owner() : nullptr);
	}
	float angle = IdleAngle;
	if (target)
	{
		const glm::vec2 way = glm::vec2(target->Owner().Position()) - place;
		angle = std::clamp(glm::degrees(std::atan2(way.y, way.x)), -Steepest, Steepest);
		// 0 from 5 units away and 1 within 3, so at 4 units the arm is halfway between hanging and
		// pointing.
		const float reach = std::clamp((ReachesFrom - glm::length(way)) / (ReachesFrom - ReachesFully), 0.f, 1.f);
		m_Arm->SetAngles({0, 0, BlendAngles(m_Arm->Angles().z, angle + 90, reach)}); // it hangs down by itself
	}
	Owner().SetAngles({0, 0, BlendAngles(Owner().Angles().z, angle, TurnSpeed * Time::Frame())});

	// A combo of 3 or more keeps the last colour.
	const int combo = std::min(m_ScoreController->Combo(), int(std::size(ComboColors)) - 1);
	if (std::exchange(m_Combo, combo) != combo) m_Beam->SetColor(Color::FromHex(ComboColors[combo]));
}

}
