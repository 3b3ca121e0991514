/*
 * Turns the sprites whose names begin with m_Name, mirrored ones the other way, and claps by
 * letting them drop from fully lifted to rest.
 */
#include "Arms.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DizuZidid
{

REGISTER(Arms)

namespace { constexpr float ClapTime = 0.3f; }

void Arms::OnWake()
{
	for (auto* sprite : Owner().GetAllBelow<Radaz::Sprites::RadazSprite>(true))
	{
		SceneObject& arm = sprite->Owner();
		if (arm.Name().starts_with(m_Name)) m_Arms.push_back({&arm, arm.LocalRotation(), arm.LocalScale().x < 0 ? -m_Angle : m_Angle});
	}
}

void Arms::Lift(float part)
{
	if (std::exchange(m_Lifted, part) == part) return;
	// Starts from the drawn rotation each time, so that repeated lifts don't add up.
	for (const auto& [arm, rotation, angle] : m_Arms) arm->SetLocalRotation(RotationFromAngles({0, 0, angle * part}) * rotation);
}

void Arms::Clap()
{
	Tweens::Kill(this);
	Tween::Run(this, 1.f, 0.f, ClapTime, [this](float part) { Lift(part); });
}

}
