#pragma once
#include <array>
#include <cmath>
#include <cstddef>
#include <limits>

namespace Radaz::UI::Components
{

// How everything that is scrolled moves: exactly with the finger that holds it, on when it is flung, at one speed to a
// place. It stops hard at its ends. Whoever shows it hands over its limits and reads its position.
class ScrollMotion
{
public:
	static constexpr float Endless = std::numeric_limits<float>::infinity();

	float position = 0;
	float least = 0, most = 0;   // Endless for what goes round
	float deceleration = 5000;   // units a second, each second

	bool IsStill() const { return m_State == State::Still; }
	bool IsHeld() const { return m_State == State::Held; }
	bool IsMoving() const { return !IsStill() && !IsHeld(); } // by itself
	bool IsCoasting() const { return m_State == State::Coasting; }
	bool IsGoing() const { return m_State == State::Going; }
	bool IsRunning() const { return m_State == State::Running; }
	float Speed() const { return IsMoving() ? std::abs(m_Velocity) : 0; }

	void Hold();
	void Drag(float way);        // so far has the finger gone since then
	float Release();             // answers the velocity
	void Coast(float velocity);
	void GoTo(float target, float speed);
	void Run(float velocity);    // until it is stopped, or an end is reached
	void Stop() { m_State = State::Still; }
	bool Update(float seconds);  // true when it has just come to rest

	float Limited(float place) const;

private:
	enum class State { Still, Held, Coasting, Going, Running };
	struct Sample
	{
		double time = 0;
		float position = 0;
	};

	float ReleaseVelocity() const;
	bool Arrive(float at);

	State m_State = State::Still;
	float m_Velocity = 0;
	float m_Target = 0;
	float m_HeldAt = 0;
	std::array<Sample, 8> m_Samples; // the latest places while it is held, in turn
	size_t m_SampleCount = 0;
};

}
