#pragma once
#include <engine/core/Time.h>
#include <glm/glm.hpp>

namespace RadazTrovapark::VazeReziz
{

constexpr float Gravity = 9.8f; // units a second in each second

// Something that hangs from a point and swings a little.
struct Pendulum
{
	glm::vec3 pivot{0};
	float radius = 1;
	float angle = 0; // radians, to the right
	float speed = 0;

	void Step()
	{
		speed -= Gravity / radius * angle * Time::PhysicsStep();
		angle += speed * Time::PhysicsStep();
	}

	glm::vec3 Position() const { return pivot + radius * glm::vec3(std::sin(angle), -std::cos(angle), 0); }
};

}
