/*
 * Gives pickups a cycle of spawning, collection and release in which one flag lets the ball
 * collect them just once.
 */
#pragma once
#include "PinballInteractable.h"

namespace RadazTrovapark::Pinball
{

// Something that the ball collects.
class PinballPickup : public PinballInteractable
{
public:
	virtual void Init(Callback<PinballPickup*> onCollected) { m_OnCollected = std::move(onCollected); }
	void OnSpawned() override { m_IsCollected = false; Owner().SetActive(true); }
	virtual void OnReleased() { m_IsCollected = true; Owner().SetActive(false); }
	// The flag is set before the callback, which may release this pickup at once.
	virtual void OnCollected() { m_IsCollected = true; m_OnCollected(this); }
	void OnPlayerTriggerEnter(Collider&) override { if (!m_IsCollected) OnCollected(); }

protected:
	bool m_IsCollected = false;
	Callback<PinballPickup*> m_OnCollected;

	FIELDS()
};

}
