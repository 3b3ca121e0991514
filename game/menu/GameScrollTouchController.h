#pragma once
#include "GameScrollController.h"
#include <Radaz.TouchInput/Components/TouchArea.h>
#include <engine/core/Claims.h>
#include <game/host/HostManager.h>

namespace RadazTrovapark::MainMenu
{

// Hands the wheel all that fingers do on it, as long as nothing lies on the menu. When nobody touches anything for a while, the
// host says something; later the menu takes fewer pictures a second, and what moves behind the wheel comes to rest.
class GameScrollTouchController : public Radaz::TouchInput::Components::TouchArea
{
public:
	void StartInactivityTimer();
	void StopInactivityTimer();

	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent& touch) override;

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnDestroy() override;

private:
	void SetNextInactivityTime();
	void CalmDown(bool isCalm);

	Ref<Dialogue::DialogueSequence> m_InactivityDialogue;
	Ref<GameScrollController> m_GameScroller;
	Ref<Host::StandIn> m_Host;
	Ref<SceneObject> m_Backdrop;
	Radaz::TouchInput::TouchPriority m_TouchPriority = Radaz::TouchInput::TouchPriority::Interface6;

	bool m_UpdateInactivity = false, m_IsCalm = false;
	float m_CurrentInactiveTime = 0, m_NextInactiveTime = 0; // seconds
	float m_Stillness = 0;
	Claim m_FewFrames;

	FIELDS(m_InactivityDialogue, m_GameScroller, m_Host, m_Backdrop, m_TouchPriority)
};

}
