#include "ButtonFace.h"

namespace Radaz::UI::Components
{

REGISTER(ButtonFace)

namespace
{

constexpr glm::vec3 Squashed{1.04f, 0.94f, 1};
constexpr float LeftOver = 2;                         // of the edge, when it is pressed; asleep it lies flat
constexpr float SpringBack = 0.25f, SlideOff = 0.08f; // seconds
constexpr float Bounce = 3;                           // beyond its place at rest

}

void ButtonFace::OnWake()
{
	Plate::OnWake();
	const std::string& sprite = CurrentSprite();
	const size_t state = sprite.rfind('-'), color = sprite.rfind('-', state - 1);
	m_Form = sprite.substr(0, color);
	m_FaceColor = sprite.substr(color + 1, state - color - 1);
	m_State = sprite.substr(state + 1);
	if (m_Print) m_PrintPlace = m_Print->LocalPosition();
}

void ButtonFace::SetFaceColor(const std::string& color)
{
	m_FaceColor = color;
	ShowState();
}

void ButtonFace::ShowState() { SetCurrentSprite(m_State == "disabled" ? m_Form + "-disabled" : m_Form + "-" + m_FaceColor + "-" + m_State); }

void ButtonFace::SwitchSprite(const std::string& state)
{
	if (state == m_State) return;
	const bool wasDown = m_State == "down";
	m_State = state;
	ShowState();
	m_Spring.Kill();
	if (state == "down") return ShowPressed(1);
	if (!wasDown || state == "disabled") return ShowPressed(0);

	using Moment = TouchInput::Components::ButtonComponentState;
	const UIButton* button = Owner().GetAbove<UIButton>();
	const Moment moment = button ? button->ButtonComponentState() : Moment::ButtonIdle;
	const bool isFired = moment != Moment::ButtonUp && moment != Moment::ButtonCancel;
	m_Spring = Tween::Run(this, 1.f, 0.f, isFired ? SpringBack : SlideOff, [this](float amount) { ShowPressed(amount); })
		.Ease(isFired ? Ease::OutBack : Ease::Linear, Bounce).RealTime();
}

// 0 is at rest; what springs goes below it for a moment.
void ButtonFace::ShowPressed(float amount)
{
	Owner().SetLocalScale(glm::mix(glm::vec3(1), Squashed, amount));
	const float sunk = m_State == "disabled" ? m_Edge : (m_Edge - LeftOver) * amount;
	if (m_Print) m_Print->SetLocalPosition(m_PrintPlace - glm::vec3(0, sunk, 0));
}

}
