#pragma once
#include "PinballPickup.h"
#include <Radaz.Utilities/Timer.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::Pinball
{

// Hovers over the table and waits for ten seconds to be hit.
class PinballTarget : public PinballPickup
{
public:
	static constexpr const char* FAILED_TO_GET_TARGET_EVENT = "FAILED_TO_GET_TARGET_EVENT";
	static constexpr const char* ON_TARGET_HIT_EVENT = "ON_TARGET_HIT_EVENT";

	void Init(Callback<PinballPickup*> onCollected) override;
	void OnSpawned() override;
	void OnCollected() override;
	void OnReleased() override;
	void StopTimer() { m_Timer.Pause(); }

protected:
	void OnPhysicsStep() override;

private:
	void OnTimerExpired();
	void ShowTime();

	Ref<TextMesh> m_Display;
	Ref<MeshRenderer> m_TimerVisual;

	Radaz::Utilities::Timer m_Timer{10};
	Ref<Material> m_TimerMaterial;
	int m_ShownSeconds = -1;

	FIELDS(m_Display, m_TimerVisual)
};

}
