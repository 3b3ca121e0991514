/*
 * Shows the tickets of EnergyManager as a bar, as a plain text and as a countdown. Bar and text
 * redraw when OnEnergyModified fires, while the countdown asks in every frame. The bar lays three
 * plates over one track: what is there, the same glowing, and what a round would leave. A payment
 * fires OnEnergyModified first and OnUsedEnergy after it, and only the second ends the glow.
 */
#include "EnergyBar.h"
#include <game/meta/schedule/GameScheduleService.h>

namespace RadazTrovapark::Energy
{

REGISTER(EnergyBar)
REGISTER(EnergyDisplay)
REGISTER(EnergyTimerDisplay)

namespace
{

constexpr float FTUX_INCREMENT_TIME = 1.5f;
constexpr float SmallestFill = 40; // its round ends
constexpr float GlowTime = 0.5f, GlowAlpha = 0.5f;

}

void EnergyBar::OnWake()
{
	EnergyManager::OnEnergyModified().Add(this, &EnergyBar::UpdateBar);
	EnergyManager::OnUsedEnergy().Add(this, &EnergyBar::SpentEnergy);
	// The event tells of changes only, so the first amount is fetched here.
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
	// With 20 of 40 tickets, a cost of 10 and a width of 166, fill and glow end at 83 and the rest
	// at 41.5; what glows between them is the price.
	const float end = std::max(std::clamp(ratio, 0.f, 1.f) * m_Width, SmallestFill), cost = m_GameCost / float(std::max(EnergyManager::Config().MaximumEnergy, 1));
	m_Fill->Owner().SetActive(ratio > 0);
	m_Glow->Owner().SetActive(ratio > 0 && cost > 0);
	m_Rest->Owner().SetActive(ratio > cost && cost > 0);
	Fill(*m_Fill, end);
	Fill(*m_Glow, end);
	Fill(*m_Rest, end - cost * m_Width);
}

// What is too short for its round ends begins below the ticket.
void EnergyBar::Fill(Radaz::Sprites::Plate& plate, float end) const
{
	const float width = std::max(end, SmallestFill);
	plate.SetSize({width, 0});
	// The track's middle is 0, so the right edge lies at end - m_Width / 2. An end of 83 gives a
	// plate from -83 to 0; an end of 20 keeps the width of 40 and reaches from -103 to -63.
	plate.Owner().SetLocalPosition({end - (width + m_Width) / 2, 0, 0});
}

void EnergyBar::SetGameCost(float cost)
{
	if (cost <= 0) return;
	m_GameCost = cost;
	UpdateBar();
	// Choosing another game calls this again, and two tweens would pull at the same alpha.
	Tweens::Kill(m_Glow.Get());
	m_Glow->SetAlpha(0);
	Tween::To(m_Glow.Get(), [this] { return m_Glow->Alpha(); }, [this](float alpha) { m_Glow->SetAlpha(alpha); }, GlowAlpha, GlowTime).Loops(-1, LoopMode::YoYo);
}

void EnergyBar::SpentEnergy()
{
	Tweens::Kill(m_Glow.Get());
	// Before UpdateBar, which hides glow and rest once the cost is 0.
	m_GameCost = 0;
	UpdateBar();
	Tween::PunchScale(m_Ticket, glm::vec3(0.3f), 0.35f, 3);
}

void EnergyBar::StartTixFtux(float energy, Callback<> onDone, bool giveEnergy)
{
	if (giveEnergy) EnergyManager::SetTix(EnergyManager::Config().MaximumEnergy);
	// After SetTix, whose event runs UpdateBar and writes text and colour anew; the count then
	// starts from 0 over it.
	m_EnergyAmountText->color = m_RegularBarTextColor;
	Tween::Run(this, 0.f, 1.f, FTUX_INCREMENT_TIME, [this, energy](float ratio)
	{
		m_EnergyAmountText->text = fmt::format("{}/{}", int(ratio * energy), energy);
		ShowLevel(ratio);
	}).Ease(Ease::Linear).OnComplete(std::move(onDone));
}

void EnergyDisplay::OnWake()
{
	Owner().SetActive(!GameSchedule::GameScheduleService::IsShowingAllGames()); // which cost nothing
	EnergyManager::OnEnergyModified().Add(this, &EnergyDisplay::UpdateEnergyText);
	UpdateEnergyText();
}

void EnergyDisplay::UpdateEnergyText() { m_EnergyText->text = fmt::format("{}/{}", EnergyManager::CurrentEnergy(), EnergyManager::Config().MaximumEnergy); }

void EnergyTimerDisplay::OnFrame()
{
	const auto left = EnergyManager::TimeLeftUntilNextRecharge();
	// The text is built only when the second changes. The time left is never negative, so the
	// initial -1 makes the first frame write it.
	if (std::exchange(m_PreviousTime, left) == left) return;
	const int64_t seconds = left.count();
	// 90000 seconds read "01D 01H", 3720 read "01H 02M".
	m_TimeText->text = seconds >= 86400 ? fmt::format("{:02}D {:02}H", seconds / 86400, seconds / 3600 % 24)
		: seconds >= 3600 ? fmt::format("{:02}H {:02}M", seconds / 3600, seconds / 60 % 60) : fmt::format("{:02}M {:02}S", seconds / 60, seconds % 60);
}

}
