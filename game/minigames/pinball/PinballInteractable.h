#pragma once
#include "PinballBall.h"
#include <engine/animation/ClipPlayer.h>
#include <engine/physics/Collider.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::Pinball
{

// A piece of the table that does something with the ball when it comes.
class PinballInteractable : public Component
{
public:
	virtual void OnSpawned() {}
	virtual void OnPlayerTriggerEnter(Collider& /*player*/) {}

protected:
	void OnTriggerEnter(Collider& other) override { if (other.Owner().Tag() == PinballBall::PLAYER_TAG) OnPlayerTriggerEnter(other); }

	FIELDS()
};

// Swallows the ball and fires it out again.
class PinballAutoBarrel : public PinballInteractable
{
public:
	void OnPlayerTriggerEnter(Collider& player) override;

protected:
	void OnPhysicsStep() override;
	void OnDisable() override { m_ControlledBall = nullptr; }

private:
	void Fire();

	bool m_AutoFire = true;
	float m_LaunchForce = 8;      // units a second
	Ref<SceneObject> m_Launcher;  // fires upwards, as it is turned
	Ref<ClipPlayer> m_Moves;

	Ref<PinballBall> m_ControlledBall;
	bool m_LaunchOnNextFrame = false;

	FIELDS(m_AutoFire, m_LaunchForce, m_Launcher, m_Moves)
};

// The ball comes out somewhere else, as fast as it went in. One of them leads to the next level.
class PinballTeleporter : public PinballInteractable
{
public:
	static constexpr const char* ON_LEVEL_COMPLETE_EVENT_KEY = "ON_LEVEL_COMPLETE_EVENT_KEY";

	void OnPlayerTriggerEnter(Collider& player) override;

private:
	bool m_IsLevelEnd = false;
	Ref<SceneObject> m_Exit;
	Ref<Burst> m_Whirl; // where it enters

	FIELDS(m_IsLevelEnd, m_Exit, m_Whirl)
};

}
