#include "DovozOdevoShootingController.h"
#include "DovozOdevoPiece.h"
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoShootingController)

void DovozOdevoShootingController::OnWake() { m_InputHandler->ButtonFiredCallback.Add(this, &DovozOdevoShootingController::Fire); }

void DovozOdevoShootingController::Fire(TouchEvent touch)
{
	if (!IsActiveAndEnabled()) return;
	if (auto* piece = PieceAt(touch.Position)) piece->OnPieceShot();
}

DovozOdevoPiece* DovozOdevoShootingController::PieceAt(glm::vec2 pixel) const
{
	static const uint32_t SHOOT_MASK = Layers::Mask({"PS_Cube"});
	const auto hits = Physics3D::RayCast(m_GameCamera->ScreenRay(pixel), 1000, {.layers = SHOOT_MASK, .most = 1});
	return hits.empty() ? nullptr : hits.front().Object().Get<DovozOdevoPiece>();
}

}
