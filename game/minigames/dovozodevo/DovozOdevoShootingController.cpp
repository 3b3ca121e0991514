/*
 * Finds the block under a touch by a ray from the camera, lights it while it is pressed and bursts
 * it when the button fires. Lighting and firing each cast their own ray, so the shot hits what is
 * under the finger at that moment, not the block that was lit.
 */
#include "DovozOdevoShootingController.h"
#include <engine/physics3d/Physics3D.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoShootingController)

namespace { constexpr float Brighter = 1.35f; }

void DovozOdevoShootingController::OnWake()
{
	// Lighting swaps a block's shared material for this one, so the other blocks keep their
	// brightness.
	m_LitMaterial = Material::New(*m_Material);
	m_LitMaterial->SetColor({Brighter, Brighter, Brighter, 1});
	m_InputHandler->TouchBeginCallback.Add(this, &DovozOdevoShootingController::Press);
	m_InputHandler->ButtonFiredCallback.Add(this, &DovozOdevoShootingController::Fire);
	m_InputHandler->TouchEndedCallback.Add(this, &DovozOdevoShootingController::Release);
}

void DovozOdevoShootingController::Press(TouchEvent touch)
{
	// A second touch may begin before the first has ended; without this the earlier block would
	// stay lit.
	Release(touch);
	m_Pressed = PieceAt(touch.Position);
	if (m_Pressed) m_Pressed->SetMaterial(m_LitMaterial);
}

void DovozOdevoShootingController::Release(TouchEvent)
{
	if (m_Pressed) m_Pressed->SetMaterial(m_Material);
	m_Pressed = nullptr;
}

void DovozOdevoShootingController::Fire(TouchEvent touch)
{
	if (!IsActiveAndEnabled() || Owner().GetAbove<TrovaparkView>()->IsPlayPressedAgain()) return;
	if (auto* piece = PieceAt(touch.Position)) piece->OnPieceShot();
}

DovozOdevoPiece* DovozOdevoShootingController::PieceAt(glm::vec2 pixel) const
{
	static const uint32_t SHOOT_MASK = Layers::Mask({"PS_Cube"});
	const auto hits = Physics3D::RayCast(m_GameCamera->ScreenRay(pixel), 1000, {.layers = SHOOT_MASK, .most = 1});
	// Null means that the ray met nothing or something that isn't a block; both callers check for
	// it.
	return hits.empty() ? nullptr : hits.front().Object().Get<DovozOdevoPiece>();
}

}
