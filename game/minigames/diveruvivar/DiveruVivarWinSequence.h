#pragma once
#include "DiveruVivarBlock.h"
#include "DiveruVivarWinObject.h"
#include <engine/animation/ClipPlayer.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DiveruVivar
{

class DiveruVivarController;

// The prize falls from the sky when enough blocks have gone, and hangs before the tower. Hit, it blows up the rest, and milk rises
// over the screen. Without a ball left it stays, the ants carry a block home, and the last ball goes for a swim.
class DiveruVivarWinSequence : public Component
{
public:
	void Reset();
	void PlaySequence();
	void HitWinObject(const std::vector<DiveruVivarBlock*>& blocks);
	void PanSplashAway(Callback<> onComplete);
	void ShowLost();

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	void OnHit();

	Ref<DiveruVivarController> m_Controller;
	Ref<SceneObject> m_BombStartLocation, m_BombEndLocation;
	Ref<DiveruVivarWinObject> m_Bomb;
	Ref<Mood> m_BombFace;
	Ref<SceneObject> m_Splash;                    // over the whole screen
	Ref<Burst> m_WinParticle;
	Ref<ClipPlayer> m_Lost;                       // hidden until then
	std::vector<Ref<Mood>> m_Ants;

	bool m_IsFalling = false;
	float m_CurrentSpeed = 0;

	FIELDS(m_Controller, m_BombStartLocation, m_BombEndLocation, m_Bomb, m_BombFace, m_Splash, m_WinParticle, m_Lost, m_Ants)
};

}
