/*
 * Declares a car that waits and drives by turns, with OnFrame doing both.
 */
#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/audio/AudioClip.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::DavoVuvu
{

// Passes by now and then.
class DavoVuvuCar : public Component
{
protected:
	void OnWake() override { m_Interval = SomeInterval(); }
	void OnFrame() override;

private:
	float SomeInterval() { return m_Random.Range(5, 10); } // seconds

	Ref<SceneObject> m_Car, m_EndPosition;
	Ref<AudioClip> m_HornSfx;
	RandomGenerator m_Random;
	bool m_IsMoving = false;
	// m_Time grows only while the car waits. The interval is drawn on waking, as 0 would send the
	// car off almost at once.
	float m_Time = 0, m_Interval = 0;

	FIELDS(m_Car, m_EndPosition, m_HornSfx)
};

}
