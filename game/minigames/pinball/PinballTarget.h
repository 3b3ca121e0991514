#pragma once
#include "PinballPickup.h"
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/text/TextMesh.h>
#include <game/frame/faces/Gaze.h>

namespace RadazTrovapark::Pinball
{

// Hovers over the table and waits for ten seconds to be hit.
class PinballTarget : public PinballPickup
{
public:
	static constexpr const char* FAILED_TO_GET_TARGET_EVENT = "FAILED_TO_GET_TARGET_EVENT";
	static constexpr const char* ON_TARGET_HIT_EVENT = "ON_TARGET_HIT_EVENT";
	static constexpr float TIMER_DURATION = 10; // seconds

	void Init(Callback<PinballPickup*> onCollected) override;
	void OnSpawned() override;
	void OnCollected() override;
	void OnReleased() override;
	void Retire(); // the round is over: it counts no more, neither down nor as a hit
	void LookAt(SceneObject& ball) { m_Pupils->LookAt(&ball); }

protected:
	void OnPhysicsStep() override;

private:
	void OnTimerExpired();
	void ShowTime();

	Ref<TextMesh> m_Display;
	Ref<MeshRenderer> m_TimerVisual;
	Ref<ClipPlayer> m_Moves;
	Ref<Gaze> m_Pupils;

	Radaz::Utilities::Timer m_Timer{TIMER_DURATION};
	Ref<Material> m_TimerMaterial;
	int m_ShownSeconds = -1;

	FIELDS(m_Display, m_TimerVisual, m_Moves, m_Pupils)
};

}
