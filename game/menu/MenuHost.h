#pragma once
#include "MenuStage.h"
#include <engine/animation/Animator.h>
#include <engine/core/Claims.h>
#include <game/frame/stage/Audience.h>
#include <game/meta/dialogue/DialogueSequence.h>

namespace RadazTrovapark::MainMenu
{

// The host beside his desk, and the audience, which is as glad as he is.
class MenuHost : public Component
{
public:
	// For long talks he comes forward. What is interrupted by another view he says again afterwards, if something waits for
	// its end.
	void Talk(const Dialogue::DialogueSequence& sequence, const Callback<>& onHidden = {});
	void ForgetTalk() { m_Talk = {}; } // nobody waits for its end any more: he finishes, but doesn't say it again
	void Interrupt();
	void Resume();
	bool HasTalked() const { return m_HasTalked; } // in this visit
	bool IsInterrupted() const { return m_IsInterrupted; } // something lies over the menu
	void SetIsTouchable(bool isTouchable); // the menu; what lies over it always is
	void SetThere(bool isThere, float after = 0); // at his desk, from which he ducks away and comes up again
	bool IsOnHisWay() const;

	void PlayCrowdCheer();
	void SlowDownCrowd() { m_Crowd->SlowDown(); } // it waits for what comes
	void Celebrate(float gridTime); // with the lights of the floor and of the stage
	void OnSpin(); // the wheel flies, and everybody waits for the end
	void OnSpinEnded();
	void CalmDown();

protected:
	void OnWake() override { m_Height = m_Host->Owner().LocalPosition().y; }
	void OnDestroy() override;

private:
	struct HostTalk
	{
		Ref<const Dialogue::DialogueSequence> sequence;
		Callback<> onHidden;
	};

	void UpdateTouches();
	void GetExcited();
	void RiseOrDuck(float after = 0);
	void ShowInFront(bool isInFront);

	Ref<MenuStage> m_Stage;
	Ref<Animator> m_Host;
	Ref<Audience> m_Crowd;
	Ref<SceneObject> m_LightSticks; // that it waves

	float m_Height = 0; // where he stands
	HostTalk m_Talk; // going on, or interrupted
	bool m_HasTalked = false, m_IsInterrupted = false, m_IsTouchable = true, m_IsThere = true;
	Claim m_TouchesOff;

	FIELDS(m_Stage, m_Host, m_Crowd, m_LightSticks)
};

}
