#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::Sprites
{

// Lets its object sway round the place where the scene put it: kelp in the water, a breathing host, a lamp that glows.
// It goes to and fro once in a period; all else says how far it gets on each side. What something else moves too sways on an
// object of its own below that.
//
//     <Sway period="3" angle="3"/>      <Sway period="1.2" scale="0.03 0.03" phase="0.5"/>
class Sway : public Component
{
public:
	float period = 2;      // seconds
	float phase = 0;       // 0 to 1: where in the period it begins, so that neighbours don't move alike
	float angle = 0;       // degrees
	glm::vec2 shift{0};
	glm::vec2 scale{0};    // 0.03: between 97 and 103 %

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	glm::vec3 m_Position{0}, m_Scale{1};
	glm::quat m_Rotation{1, 0, 0, 0};

	FIELDS(period, phase, angle, shift, scale)
};

// Turns its object round and round.
class Turns : public Component
{
public:
	float speed = 90; // degrees a second, counter-clockwise

protected:
	void OnFrame() override;

private:
	FIELDS(speed)
};

// Keeps its object upright, however its parents are turned.
class StaysUpright : public Component
{
protected:
	void OnLateFrame() override;

private:
	FIELDS()
};

}
