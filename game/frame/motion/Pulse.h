#pragma once
#include <Radaz.Utilities/Timer.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

// Breathes: its object swells and shrinks like a sine. Once stopped it glides back to its own size.
//
//     <Pulse m_PlayOnAwake="true" m_MinScale="0.97 0.97 1" m_MaxScale="1.03 1.03 1" m_Speed="5"/>
//     m_Pulse->CountedPulse(2, {}, 0, false);        // two times
class Pulse : public Component
{
public:
	Event<float> OnUpdate; // 0 at the smallest, 1 at the largest
	bool IsPaused = false;

	// Whether it pulses. The component itself is switched off while it rests.
	virtual bool IsEnabled() const { return m_IsEnabled; }
	virtual void SetEnabled(bool isEnabled);

	void Play() { SetEnabled(true); }
	void Play(float sinPosition); // from a certain phase, in radians
	void Reset() { m_Timer = 0; }
	void Stop();
	void StopImmediate();
	void SetRatio(float ratio); // shows one moment: 0 and 1 are the smallest, 0.5 the largest

	// With a pause above 0 it rests after so many cycles, and pulses again after the pause. interuptPulse leaves a counted run
	// that is under way alone.
	void CountedPulse(float cycles, Callback<> onComplete, float delayBetweenCycles, bool interuptPulse);

	void SetMinScale(glm::vec3 scale) { m_MinScale = scale; }
	float Speed() const { return m_Speed; }
	void SetSpeed(float speed) { m_Speed = speed; }

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;
	void OnFrame() override;
	virtual void UpdatePulse();

private:
	void BeginCycles();
	void EndCycles();
	void GlideBack();

	bool m_PlayOnAwake = false;
	glm::vec3 m_MinScale{0.9f, 0.9f, 1};
	glm::vec3 m_MaxScale{1.2f, 1.2f, 1};
	float m_Speed = 1;                  // radians a second; a fifth of it is the speed at which it glides back
	float m_TimeBetweenPulseCycles = 0; // above 0 it pulses in counted runs by itself
	float m_NumCycles = 0;
	bool m_HandlePauseManager = true;
	bool m_HandleOnEnable = false;      // pulses whenever the component is switched on
	glm::vec3 m_OriginalScale{1};
	float m_Timer = 0;                  // radians
	bool m_IsEnabled = false;
	bool m_IsResetting = false;         // glides back
	Callback<> m_OnCyclesComplete;
	bool m_IsCycling = false;
	float m_CyclesStartTime = 0;
	Radaz::Utilities::Timer m_TimeBetweenCycles;

	FIELDS(m_PlayOnAwake, m_MinScale, m_MaxScale, m_Speed, m_TimeBetweenPulseCycles, m_NumCycles, m_HandlePauseManager, m_HandleOnEnable)
};
