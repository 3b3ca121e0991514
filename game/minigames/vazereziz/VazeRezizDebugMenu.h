/*
 * Names the numbers that can be tuned, with their save keys and ranges, and leaves the rest to
 * TuningMenu. Speeds are offered directly, whole numbers through a float that ApplyPoints copies
 * back, once after loading and again whenever OnApplied is raised.
 */
#pragma once
#include "VazeRezizConfigurationValues.h"
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::VazeReziz
{

// What can be tried out while the game runs.
class VazeRezizDebugMenu : public TuningMenu
{
public:
	void Initialize(Configurations::GamePlayValues& values)
	{
		Offer("Speed", "DebugVazeRezizBaseSpeed", values.BaseSpeed, 3, 15);
		Offer("More a level", "DebugVazeRezizSpeedIncrease", values.SpeedIncrease, 0, 3);
		OfferPoints("Rim", "DebugVazeRezizBaseTargetScore", values.BaseTargetScore, 50);
		OfferPoints("Gems in a row", "DebugVazeRezizMaxCombo", values.MaxCombo, 20);
		OfferPoints("Gate", "DebugVazeRezizGateScore", values.GateScore, 200);
		const char* gates[] = {"DebugVazeRezizSegment1Threshold", "DebugVazeRezizSegmentThreshold"};
		for (size_t i = 0; i < std::min(std::size(gates), values.LevelThreshold.size()); ++i)
			OfferPoints(fmt::format("To gate {}", i + 1), gates[i], values.LevelThreshold[i].ScoreRequired, 1000);
		LoadSavedValues();
		ApplyPoints();
		OnApplied.Add(this, &VazeRezizDebugMenu::ApplyPoints);
	}

private:
	// Each slider lives in its own allocation, so its address stays the same when m_Points grows.
	void OfferPoints(std::string name, const char* saveKey, int& value, float most)
	{
		const auto& points = m_Points.emplace_back(std::make_unique<Points>(float(value), &value));
		Offer(std::move(name), saveKey, points->slider, 0, most);
	}

	// Rounds to the nearest whole number: 12.6 on the slider gives 13.
	void ApplyPoints() { for (const auto& points : m_Points) *points->value = int(std::round(points->slider)); }

	struct Points
	{
		float slider;
		int* value;
	};

	std::vector<std::unique_ptr<Points>> m_Points;

	FIELDS()
};

}
