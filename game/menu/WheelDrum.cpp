#include "WheelDrum.h"
#include "GameScrollController.h"
#include "WheelShape.h"
#include <Radaz.Colors/Palette.h>
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(WheelDrum)

namespace
{

constexpr float RimRadius = 656, RimX = 195.5f;
constexpr float LampDistance = 7.5f, Behind = 86;       // degrees
constexpr float LampSize = 15, DashAngle = 13;          // units; degrees that a lamp is pulled to
constexpr float DashFrom = 0.25f, DashWholeAt = 0.9f;   // parts of the wheel in a second
const Color LampColors[] = {Radaz::Colors::Palette::Amber, Color::FromHex(0xFFF3D0)};
constexpr float ClickAngle = 24;

}

void WheelDrum::OnWake()
{
	int number = 0;
	for (float angle = -Behind; angle <= Behind + LampDistance; angle += LampDistance, ++number)
		for (const float x : {-RimX, RimX})
		{
			auto* sprite = Copy(*m_LampTemplate, &Owner());
			sprite->SetColor(LampColors[number % 2]);
			m_Lamps.push_back({sprite, x, angle});
		}
}

float WheelDrum::Flight() const { return std::clamp((std::abs(m_Wheel->Speed()) - DashFrom) / (DashWholeAt - DashFrom), 0.f, 1.f); }

void WheelDrum::OnFrame()
{
	const float turn = Repeat(m_Wheel->Turn(), 2 * LampDistance), speed = Flight();
	if (speed == 0 && m_ShownLength > 0) // perhaps a finger has stopped it: no tile will come and let them go
		for (SceneObject* clicker : {m_LeftClicker.Get(), m_RightClicker.Get()}) Snap(clicker, clicker->LocalAngles().z);
	if (turn != m_ShownTurn || speed != m_ShownLength) ShowLamps(turn, speed);
}

// They run one after the other along the rim and begin again below, two colours further.
void WheelDrum::ShowLamps(float turn, float speed)
{
	m_ShownTurn = turn;
	m_ShownLength = speed;
	const float whole = LampDistance * float(m_Lamps.size() / 2);
	const float dash = RimRadius * glm::radians(DashAngle) / LampSize;
	for (const Lamp& lamp : m_Lamps)
	{
		SceneObject& object = lamp.sprite->Owner();
		const float angle = Repeat(lamp.angle + Behind - turn, whole) - Behind;
		WheelShape::Put(object, lamp.x, angle, RimRadius);
		object.SetLocalScale({1, glm::mix(1.f, dash, speed), 1});
	}
}

void WheelDrum::Click(bool isForwards)
{
	const float angle = isForwards ? ClickAngle : -ClickAngle;
	Snap(m_LeftClicker, -angle);
	Snap(m_RightClicker, angle);
}

// In flight the next tile is there before it has swung back.
void WheelDrum::Snap(SceneObject* clicker, float angle) const
{
	Tweens::Kill(clicker);
	clicker->SetLocalAngles({0, 0, angle});
	Tween::Turn(clicker, angle * 0.8f * Flight(), 0.2f).Ease(Ease::OutBack, 3);
}

void WheelDrum::LightUp()
{
	for (const Lamp& lamp : m_Lamps) lamp.sprite->SetColor(Color::White);
}

}
