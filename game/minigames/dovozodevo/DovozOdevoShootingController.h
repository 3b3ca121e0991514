#pragma once
#include <engine/drawing/Camera.h>
#include <game/frame/turning/DiveruVivarGameplayButton.h>

namespace RadazTrovapark::DovozOdevo
{

class DovozOdevoPiece;

// A tap bursts the block below it. While the finger is down, that one is pressed in a little.
class DovozOdevoShootingController : public Component
{
public:
	using TouchEvent = Radaz::TouchInput::TouchEvent;

	void Fire(TouchEvent touch);

protected:
	void OnWake() override;

private:
	DovozOdevoPiece* PieceAt(glm::vec2 pixel) const;

	Ref<Camera> m_GameCamera;
	Ref<DiveruVivar::DiveruVivarGameplayButton> m_InputHandler;

	FIELDS(m_GameCamera, m_InputHandler)
};

}
