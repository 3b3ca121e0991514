#include "RiderCarController.h"
#include "RiderView.h"
#include <engine/core/Numbers.h>
#include <engine/core/Scenes.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Rider
{

namespace
{

constexpr float TurnTime = 0.95f;      // seconds, for a whole one
constexpr float Sight = 3;             // seconds of a flight
constexpr float Margin = 0.25f;        // seconds before the landing, when a turn must be over
constexpr float Upright = 35;          // degrees that are near enough

class Courier : public Autopilot
{
protected:
	void OnWake() override { m_Car = Scenes::FindOne<RiderCarController>(); }

	void Play() override
	{
		if (!m_Car->IsPlaying()) return LetGo();
		if (m_Car->IsOnGround()) return Hold();
		const float timeLeft = SecondsToGround() - Ahead() + Mistake() * 0.4f;
		const float angle = Repeat(m_Car->Owner().Angles().z + m_Car->CurrentSpin() * Ahead(), 360); // he turns counter-clockwise
		const float toUpright = 360 - angle;
		if (toUpright < Upright || angle < Upright) return timeLeft > TurnTime + Margin ? Hold() : LetGo();
		if (timeLeft > toUpright / 360 * TurnTime) Hold();
		else LetGo();
	}

private:
	float SecondsToGround() const
	{
		const glm::vec2 place = m_Car->Owner().Position(), speed = m_Car->CurrentVelocity(), gravity = Physics2D::Gravity() * m_Car->Gravity();
		for (float seconds = 0; seconds < Sight; seconds += 0.05f)
		{
			const glm::vec2 there = place + speed * seconds + gravity * (seconds * seconds / 2);
			if (!Physics2D::OverlapCircle(there, BikeRadius, {.layers = Layers::Mask({"Path"}), .most = 1}).empty()) return seconds;
		}
		return Sight;
	}

	static constexpr float BikeRadius = 2.2f;

	Ref<RiderCarController> m_Car;
};

const AutopilotFor<Courier> s_Courier("RIDER");

}

}
