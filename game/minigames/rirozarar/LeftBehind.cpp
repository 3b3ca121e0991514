/*
 * Swells what the drill has passed, by the square of the distance, and switches it off one unit
 * behind.
 */
#include "LeftBehind.h"
#include "PipeGenerator.h"

namespace RadazTrovapark::RiroZArar
{

REGISTER(LeftBehind)

namespace
{

constexpr float Gone = 1; // units behind the drill
constexpr float Swelling = 2.2f;

}

void LeftBehind::OnWake()
{
	if (const auto* tunnel = Owner().GetAbove<PipeGenerator>()) m_Drill = tunnel->Drill();
	else SetEnabled(false);
}

void LeftBehind::OnLateFrame()
{
	const float behind = m_Drill->DrawnMatrix()[3].y - Owner().Position().y;
	// Half a unit behind, the scale is 1 + 2.2 * 0.25 = 1.55.
	if (behind > Gone) Owner().SetActive(false);
	else if (behind > 0) Owner().SetLocalScale(1 + Swelling * behind * behind);
}

}
