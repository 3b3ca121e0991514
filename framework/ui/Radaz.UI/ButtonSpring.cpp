#include "ButtonSpring.h"

namespace Radaz::UI
{

namespace
{

constexpr glm::vec3 Squashed{1.04f, 0.94f, 1};
constexpr float LeftOver = 2;                         // of the edge, when it is pressed; asleep it lies flat
constexpr float SpringBack = 0.25f, SlideOff = 0.08f; // seconds
constexpr float Bounce = 3;                           // beyond its place at rest

}

void ButtonSpring::Hold(SceneObject* face, SceneObject* print, float edge)
{
	m_Face = face;
	m_Print = print;
	m_Edge = edge;
}

void ButtonSpring::Sink()
{
	m_Tween.Kill();
	Show(1, m_Edge - LeftOver);
}

void ButtonSpring::Rise(bool isFired)
{
	m_Tween.Kill();
	m_Tween = Tween::Run(m_Face, 1.f, 0.f, isFired ? SpringBack : SlideOff, [this](float pressed) { Show(pressed, (m_Edge - LeftOver) * pressed); })
		.Ease(isFired ? Ease::OutBack : Ease::Linear, Bounce).RealTime();
}

void ButtonSpring::Rest()
{
	m_Tween.Kill();
	Show(0, 0);
}

void ButtonSpring::Sleep()
{
	m_Tween.Kill();
	Show(0, m_Edge);
}

// 0 is at rest; what springs goes below it for a moment.
void ButtonSpring::Show(float pressed, float sunk)
{
	m_Face->SetLocalScale(glm::mix(glm::vec3(1), Squashed, pressed));
	if (m_Print) m_Print->SetLocalPosition(m_Print->LocalPosition() + glm::vec3(0, m_Sunk - sunk, 0));
	m_Sunk = sunk;
}

}
