#include "EnergyBar.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>

namespace RadazTrovapark::Energy
{

REGISTER(EnergyBar)
REGISTER(EnergyTimerDisplay)

using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

constexpr float FTUX_INCREMENT_TIME = 1.5f;
constexpr float SmallestFill = 40; // its round ends
constexpr float GlowTime = 0.5f, GlowAlpha = 0.75f, SmallestGlow = 44; // wide enough to be seen

}

void EnergyBar::OnWake()
{
	EnergyManager::OnEnergyModified().Add(this, &EnergyBar::UpdateBar);
	EnergyManager::OnUsedEnergy().Add(this, &EnergyBar::SpentEnergy);
	m_Glow->Owner().SetActive(false);
	UpdateBar();
}

void EnergyBar::UpdateBar()
{
	const int energy = EnergyManager::CurrentEnergy(), all = EnergyManager::Config().MaximumEnergy;
	m_EnergyAmountText->text = fmt::format("{}/{}", energy, all);
	m_EnergyAmountText->color = energy == 0 ? m_EmptyBarTextColor : m_RegularBarTextColor;
	m_NextEnergyTimeBox->SetActive(energy != all);
	ShowLevel(float(energy) / float(std::max(all, 1)));
}

void EnergyBar::ShowLevel(float ratio)
{
	const float width = std::max(std::clamp(ratio, 0.f, 1.f) * m_Width, SmallestFill);
	m_Fill->Owner().SetActive(ratio > 0);
	m_Fill->SetSize({width, 0});
	m_Fill->Owner().SetLocalPosition({(width - m_Width) / 2, 0, 0});
}

void EnergyBar::SetGameCost(float cost)
{
	if (cost <= 0 || !EnergyManager::EnoughEnergy(int(cost))) return;
	const float all = float(std::max(EnergyManager::Config().MaximumEnergy, 1)), level = std::clamp(float(EnergyManager::CurrentEnergy()) / all, 0.f, 1.f) * m_Width;
	const float width = std::clamp(cost / all * m_Width, SmallestGlow, m_Width);
	Tweens::Kill(m_Glow.Get());
	m_Glow->SetSize({width, 0});
	m_Glow->Owner().SetLocalPosition({std::max(level, width) - (width + m_Width) / 2, 0, 0});
	m_Glow->Owner().SetActive(true);
	m_Glow->SetAlpha(0);
	Tween::To(m_Glow.Get(), [this] { return m_Glow->Alpha(); }, [this](float alpha) { m_Glow->SetAlpha(alpha); }, GlowAlpha, GlowTime).Loops(-1, LoopMode::YoYo);
}

void EnergyBar::SpentEnergy()
{
	Tweens::Kill(m_Glow.Get());
	m_Glow->Owner().SetActive(false);
	Tween::PunchScale(m_Ticket, glm::vec3(0.3f), 0.35f, 3);
}

void EnergyBar::StartTixFtux(float energy, Callback<> onDone, bool giveEnergy)
{
	if (giveEnergy) EnergyManager::SetTix(EnergyManager::Config().MaximumEnergy);
	m_EnergyAmountText->color = m_RegularBarTextColor;
	Tween::Run(this, 0.f, 1.f, FTUX_INCREMENT_TIME, [this, energy](float ratio)
	{
		m_EnergyAmountText->text = fmt::format("{}/{}", int(ratio * energy), energy);
		ShowLevel(ratio);
	}).Ease(Ease::Linear).OnComplete(std::move(onDone));
}

void EnergyTimerDisplay::OnFrame()
{
	const auto left = EnergyManager::TimeLeftUntilNextRecharge();
	if (std::exchange(m_PreviousTime, left) == left) return;
	const int64_t seconds = left.count();
	const auto part = [](int64_t number, const char* key, const char* usual) { return fmt::format("{:02}{}", number, LocalizedTextUtility::GetLocalizedText(key, usual)); };
	const std::string days = part(seconds / 86400, "MM_TIMER_DAY", "D"), hours = part(seconds / 3600 % 24, "MM_TIMER_HOUR", "H");
	const std::string minutes = part(seconds / 60 % 60, "MM_TIMER_MINUTE", "M"), rest = part(seconds % 60, "MM_TIMER_SECOND", "S");
	m_TimeText->text = seconds >= 86400 ? days + " " + hours : seconds >= 3600 ? hours + " " + minutes : minutes + " " + rest;
}

}
