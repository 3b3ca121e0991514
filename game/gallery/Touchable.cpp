/*
 * Turns the pointer's touch into a press, a release and a tap on a flat rectangle of its object.
 * OnFrame remembers a press that began inside and lets it go wherever the touch ends. Tapped fires
 * if it ends inside too, but not if the touch is cancelled.
 */
#include "Touchable.h"
#include <engine/animation/Tween.h>
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>
#include <engine/particles/ParticleSystem.h>

namespace RadazTrovapark::Gallery
{

REGISTER(Touchable)

namespace { constexpr float MostSquashed = 0.16f, MostLost = 20; } // of its height, which large things lose less of, and in units

void Touchable::AddNeeded() { if (!Get<AudioSource>()) Add<AudioSource>(); }

void Touchable::OnStart()
{
	m_Source = Get<AudioSource>();
	for (Camera* camera : Camera::AllEnabled()) if (camera->Owner().Scene() == Owner().Scene()) m_Camera = camera;
}

void Touchable::OnFrame()
{
	const Touch* touch = Touches::Pointer();
	if (!touch || !m_Camera) return;
	if (touch->phase == TouchPhase::Began && IsAt(touch->position))
	{
		m_IsPressed = true;
		OnPress();
	}
	else if (m_IsPressed && (touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Cancelled))
	{
		m_IsPressed = false;
		OnLetGo();
		if (touch->phase == TouchPhase::Ended && IsAt(touch->position)) Tapped();
	}
}

// Where the camera's ray meets the object's own plane, however both are turned.
bool Touchable::IsAt(glm::vec2 pixel) const
{
	const Ray ray = m_Camera->ScreenRay(pixel);
	const glm::vec3 from = Owner().ToLocal(ray.origin), way = Owner().ToLocal(ray.At(1)) - from;
	// Dividing by way.z scales the step so that z becomes 0: from z = 10 with way.z = -1 it goes
	// ten steps along the ray.
	const glm::vec2 at = glm::abs(glm::vec2(from - way * (from.z / way.z)) - m_Middle);
	return at.x <= m_Size.x / 2 && at.y <= m_Size.y / 2;
}

void Touchable::OnPress()
{
	// 100 units high gives 0.16; at 200 the limit of 20 units takes over and gives 0.1.
	const float by = std::min(MostSquashed, MostLost / m_Size.y);
	Tween::PunchScale(&Owner(), Owner().LocalScale() * glm::vec3(0.75f * by, -by, 0), 0.4f, 3);
	if (m_Sound) m_Source->PlayOneShot(m_Sound);
	for (auto* particles : Owner().GetAllBelow<ParticleSystem>()) particles->Emit(m_Burst);
}

}
