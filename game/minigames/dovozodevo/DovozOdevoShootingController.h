#pragma once
#include "DovozOdevoPiece.h"
#include <engine/drawing/Camera.h>
#include <game/frame/turning/DiveruVivarGameplayButton.h>

namespace RadazTrovapark::DovozOdevo
{

// A tap bursts the block below it. It shines while the finger is down.
class DovozOdevoShootingController : public Component
{
public:
	using TouchEvent = Radaz::TouchInput::TouchEvent;

	void Fire(TouchEvent touch);

protected:
	void OnWake() override;

private:
	void Press(TouchEvent touch);
	void Release(TouchEvent touch);
	DovozOdevoPiece* PieceAt(glm::vec2 pixel) const;

	Ref<Camera> m_GameCamera;
	Ref<DiveruVivar::DiveruVivarGameplayButton> m_InputHandler;
	Ref<Material> m_Material; // of the blocks

	Ref<Material> m_LitMaterial;
	Ref<DovozOdevoPiece> m_Pressed;

	FIELDS(m_GameCamera, m_InputHandler, m_Material)
};

}
