#pragma once
#include "EnergyManager.h"
#include <Radaz.Colors/Palette.h>
#include <Radaz.Sprites/Plate.h>
#include <engine/animation/Tween.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::Energy
{

// How many tickets the player has: Prefabs/hub/EnergyBar. What a round costs glows until it is paid.
class EnergyBar : public Component
{
public:
	void UpdateBar();
	void SetGameCost(float cost);
	void StartTixFtux(float energy, Callback<> onDone, bool giveEnergy); // counts up from nothing, once

protected:
	void OnWake() override;

private:
	void ShowLevel(float ratio);
	void Fill(Radaz::Sprites::Plate& plate, float end) const; // up to there on the track
	void SpentEnergy();

	Ref<TextMesh> m_EnergyAmountText;
	Ref<SceneObject> m_NextEnergyTimeBox; // until there are more; only when some are missing
	Ref<Radaz::Sprites::Plate> m_Fill;
	Ref<Radaz::Sprites::Plate> m_Glow, m_Rest; // what a round costs glows behind what will be left
	Ref<SceneObject> m_Ticket;
	float m_Width = 166;                  // of the full bar
	float m_GameCost = 0;                 // 0: nothing glows
	Color m_EmptyBarTextColor = Radaz::Colors::Palette::Orange;
	Color m_RegularBarTextColor;

	FIELDS(m_EnergyAmountText, m_NextEnergyTimeBox, m_Fill, m_Glow, m_Rest, m_Ticket, m_Width, m_EmptyBarTextColor, m_RegularBarTextColor)
};

// The same as a text alone: "12/40".
class EnergyDisplay : public Component
{
protected:
	void OnWake() override;

private:
	void UpdateEnergyText();

	Ref<TextMesh> m_EnergyText;

	FIELDS(m_EnergyText)
};

// The time until there are more, on its text: "04M 12S".
class EnergyTimerDisplay : public Component
{
protected:
	void OnFrame() override;

private:
	Ref<TextMesh> m_TimeText;
	std::chrono::seconds m_PreviousTime{-1};

	FIELDS(m_TimeText)
};

}
