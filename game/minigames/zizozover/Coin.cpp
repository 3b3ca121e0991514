/*
 * Fakes a turning coin by narrowing its front, and swaps in the edge when that gets too thin.
 */
#include "Coin.h"
#include <engine/core/Time.h>
#include <numbers>

namespace RadazTrovapark::ZizoZover
{

REGISTER(Coin)

namespace
{

constexpr double TurnTime = 1.2;
constexpr float LaterByUnit = 0.1f / 53; // seconds
constexpr float EdgeWidth = 0.22f;       // from there on its edge is seen

}

void Coin::SetUp(glm::vec3 position)
{
	Owner().SetPosition(position);
	Owner().SetActive(true);
}

void Coin::OnFrame()
{
	// A coin 53 units further right runs 0.1 s later.
	const double turn = (Time::SinceStart() - double(Owner().Position().x * LaterByUnit)) / TurnTime;
	// Each 1.2 s covers half a turn: the width goes from 1 to 0 and back, so it repeats without a
	// jump.
	const float width = std::abs(std::cos(float(std::fmod(turn, 1.) * std::numbers::pi)));
	m_Front->SetActive(width > EdgeWidth);
	m_Edge->SetActive(width <= EdgeWidth);
	m_Front->SetLocalScale({width, 1, 1});
}

}
