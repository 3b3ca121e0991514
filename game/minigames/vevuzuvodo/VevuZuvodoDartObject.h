#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::VevuZuvodo
{

// What sticks in a planet: a rocket that has been thrown there, or a thorn that was there before.
class VevuZuvodoDartObject : public Component
{
public:
	static constexpr float HalfWidth = 25; // that others must keep clear of: the fins may overlap a little
	static constexpr float Tip = 74;       // above a rocket's middle

	void ResetDart(SceneObject& parent);   // out of sight, as new
	void Launch(float speed, bool willCombo);
	void Rise();                           // a physics step of its flight
	void StickAt(SceneObject& planet, float angle, float distance, bool looksOut);
	void FlyOn();                          // upwards, and out of the picture
	void FlingDartAway(glm::vec3 from, float speedMultiplier); // and down
	void LoseCrew();

	bool IsLaunching() const { return m_IsLaunching; }
	bool WillCombo() const { return m_WillCombo; }
	float AngleOnWheel() const { return m_AngleOnWheel; }
	Mood& Face() const { return *m_Face; }

	// Seconds that a rocket needs for a way straight up.
	static float FlightTime(float way, float speed);

protected:
	void OnPhysicsStep() override;

private:
	void StopFlight();

	Ref<Mood> m_Face;
	Ref<SceneObject> m_Flame; // none: it doesn't fly

	bool m_IsLaunching = false;
	bool m_WillCombo = false;     // was thrown quickly after the one before
	float m_LaunchSpeed = 0;      // by which its rise grows, units per physics step in a second
	float m_LerpValue = 0;        // its rise, units per physics step
	float m_AngleOnWheel = 0;     // degrees counter-clockwise from the planet's own lower edge

	bool m_IsLoose = false;
	glm::vec2 m_Velocity{0};
	float m_Spin = 0;

	FIELDS(m_Face, m_Flame)
};

}
