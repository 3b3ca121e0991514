/*
 * Swings a body between two angles, up while a press lasts and down after it. Press and Release
 * choose the direction, OnPhysicsStep carries the swing on and settles it in END or START, and
 * listeners hear of a state only when it differs from the last.
 */
#include "FlipperController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Layers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(FlipperController)

namespace
{

constexpr float PattyAbove = 0.25f; // units: who is so close lies on the pan

// A swing begins at once and gets slower.
float Eased(float time) { return time * (2 - time); }
float TimeOf(float eased) { return 1 - std::sqrt(1 - eased); }

}

void FlipperController::Press()
{
	if (IsPressed()) return;
	// Takes up the swing at the height the pan has now, so that turning round midway makes no
	// jump: Raised 0.75 gives 1 - sqrt(0.25) = 0.5, and Eased(0.5) is 0.75 again.
	m_SwingTime = TimeOf(m_Raised);
	Radaz::Audio::AudioManager::Instance().PlaySFX(HasPatty() ? m_PattyFlipSFX : m_PanFlipSFX);
	SetState(eFlipperState::MOVING_UP);
}

void FlipperController::Release()
{
	if (!IsPressed()) return;
	// Downwards Raised is 1 - Eased(time), hence the 1 here: from 0.75 the fall starts at 1 -
	// sqrt(0.75), about 0.13.
	m_SwingTime = TimeOf(1 - m_Raised);
	SetState(eFlipperState::MOVING_DOWN);
}

bool FlipperController::HasPatty() const
{
	static const uint32_t patties = Layers::Mask({"Default"});
	return !m_Pivot->Cast({0, PattyAbove}, {.layers = patties, .most = 1}).empty();
}

void FlipperController::OnPhysicsStep()
{
	if (m_State != eFlipperState::MOVING_UP && m_State != eFlipperState::MOVING_DOWN) return;
	const bool isGoingUp = m_State == eFlipperState::MOVING_UP;
	m_SwingTime = std::min(m_SwingTime + Time::PhysicsStep() / m_ActivationLength, 1.f);
	m_Raised = isGoingUp ? Eased(m_SwingTime) : 1 - Eased(m_SwingTime);
	m_Pivot->TurnTo(glm::mix(m_StartAngle, m_EndAngle, m_Raised));
	if (m_SwingTime < 1) return;
	if (!isGoingUp) Radaz::Audio::AudioManager::Instance().PlaySFX(m_ClangSFX);
	SetState(isGoingUp ? eFlipperState::END : eFlipperState::START);
}

void FlipperController::SetState(eFlipperState state)
{
	if (m_State == state) return;
	m_State = state;
	OnFlipperStateChange();
}

}
