#include "Veil.h"
#include <engine/animation/Tween.h>

namespace Radaz::Flow
{

REGISTER(Veil)

namespace { constexpr float VeilTime = 0.2f; } // seconds, as long as a popup takes to leave

void Veil::Show(float depth)
{
	const float before = PlaceSeen();
	const bool isElsewhere = depth != Owner().LocalPosition().z;
	if (std::exchange(m_IsShown, true) && !isElsewhere) return;
	if (isElsewhere)
	{
		m_DarknessBefore = m_Darkness;
		m_SheetBefore->Owner().SetLocalPosition({0, 0, before - depth});
		Owner().SetLocalPosition({0, 0, depth});
	}
	Owner().SetActive(true);
	m_Barrier->SetActive(true);
	FadeTo(m_Strength);
}

void Veil::Hide()
{
	if (!std::exchange(m_IsShown, false)) return;
	m_Barrier->SetActive(false);
	FadeTo(0);
}

// One popup may leave and another come within a frame: nobody has seen the place that it had between them.
float Veil::PlaceSeen() const
{
	const float place = Owner().LocalPosition().z;
	return m_DarknessBefore < m_Darkness ? place : place + m_SheetBefore->Owner().LocalPosition().z;
}

void Veil::FadeTo(float darkness)
{
	Tweens::Kill(this);
	const auto step = [this, from = m_Darkness, to = darkness, before = m_DarknessBefore](float part) { Darken(glm::mix(from, to, part), before * (1 - part)); };
	step(0);
	Tween::Run(this, 0.f, 1.f, VeilTime, step).RealTime().OnComplete(this, [this] { Owner().SetActive(m_IsShown); });
}

// What lies behind both sheets sees only their sum, so it doesn't flicker while one takes over from the other.
void Veil::Darken(float darkness, float before)
{
	m_Darkness = darkness;
	m_DarknessBefore = std::min(before, darkness);
	const auto show = [](MeshRenderer& sheet, float alpha)
	{
		sheet.Owner().SetActive(alpha > 0);
		sheet.OwnMaterial()->SetAlpha(alpha);
	};
	show(*m_SheetBefore, m_DarknessBefore);
	show(*m_Sheet, 1 - (1 - m_Darkness) / (1 - m_DarknessBefore));
}

}
