/*
 * Puts the camera at the anchor whose screen shape is nearest to its own aspect, on waking and
 * after each change of the screen's size.
 */
#include "RidazEdizoCameraRepositioner.h"
#include <engine/device/Device.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoCameraRepositioner)

void RidazEdizoCameraRepositioner::OnWake() { Reposition(); }
void RidazEdizoCameraRepositioner::OnStart() { Screen::SizeChanged().Add(this, &RidazEdizoCameraRepositioner::Reposition); } // after the camera has been fitted

void RidazEdizoCameraRepositioner::Reposition()
{
	const auto difference = [&](const AnchorInfo& info) { return std::abs(info.ScreenSize.x / info.ScreenSize.y - m_Camera->Aspect()); };
	// The list needs at least one anchor. With an aspect of 1.6, 16:9 is 0.18 away and 4:3 is
	// 0.27, so 16:9 wins.
	const auto& nearest = *std::min_element(m_AnchorInfo.begin(), m_AnchorInfo.end(), [&](const auto& a, const auto& b) { return difference(a) < difference(b); });
	m_Camera->Owner().SetPosition(nearest.Anchor->Position());
	m_Camera->Owner().SetRotation(nearest.Anchor->Rotation());
}

}
