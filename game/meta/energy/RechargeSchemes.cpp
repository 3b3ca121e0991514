/*
 * Decides from the clock when EnergyManager gets tickets back. A scheme keeps one date, writes it
 * to the saved game whenever it changes and compares it with EnergyManager::Now() in Update, so
 * time spent with the app closed counts too. The new date is stored before the tickets are added,
 * so the same period isn't paid twice.
 */
#include "RechargeSchemes.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/files/NumberText.h>

namespace RadazTrovapark::Energy
{

using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* TIME_SAVE_KEY = "EnergyManagerTime";
constexpr const char* LAST_REFILL_DATE_KEY = "EnergyManagerLastRefill";

std::optional<Date> LoadDate(const char* key) { return ReadDate(SaveManager::Instance().Load(key, std::string())); }

void SaveDate(const char* key, Date date)
{
	SaveManager::Instance().Save(key, IsoText(date));
	SaveManager::Instance().Save();
}

// Since when the clock runs. A clock that is turned back begins anew.
class ContinuousScheme : public EnergyManagerRechargeScheme
{
public:
	Date NextRecharge() const override { return m_Since + EnergyManager::Config().RechargePeriod; }

protected:
	ContinuousScheme()
	{
		if (const auto since = LoadDate(TIME_SAVE_KEY)) m_Since = *since;
		else StartAt(EnergyManager::Now());
	}

	// Without this, a start that lies in the future would hold back the next recharge until the
	// clock has caught up with it.
	void FollowClock() { if (m_Since > EnergyManager::Now()) StartAt(EnergyManager::Now()); }

	void StartAt(Date time)
	{
		m_Since = time;
		SaveDate(TIME_SAVE_KEY, time);
	}

	Date m_Since;
};

// Some after each period.
class ContinuousRecharcheScheme : public ContinuousScheme
{
public:
	void Update() override
	{
		FollowClock();
		const auto period = EnergyManager::Config().RechargePeriod;
		const int64_t recharges = (EnergyManager::Now() - m_Since) / period;
		if (recharges < 1) return;
		// Moves on by whole periods only, so the rest isn't lost: with 3 hours as the period and
		// 7:30 gone, two recharges are paid and 1:30 already counts for the next.
		StartAt(m_Since + recharges * period);
		// Calculated in 64 bits and capped before the cast, as a long absence could overflow an
		// int.
		EnergyManager::AddEnergy(int(std::min<int64_t>(recharges * EnergyManager::Config().RechargeValue, EnergyManager::Config().MaximumEnergy)));
	}
};

// All of them, one period after the first was taken.
class ContinuousToFullRechargeScheme : public ContinuousScheme
{
public:
	void Update() override
	{
		// While the tickets are full the start is out of date; PreEnergyModification sets it anew.
		if (EnergyManager::CurrentEnergy() >= EnergyManager::Config().MaximumEnergy) return;
		FollowClock();
		if (EnergyManager::Now() < NextRecharge()) return;
		EnergyManager::AddEnergy(EnergyManager::Config().MaximumEnergy);
	}
	void PreEnergyModification(int amount) override
	{
		// Has to run before the tickets are taken, while the count still shows them full. Later
		// losses leave the clock alone.
		if (amount < 0 && EnergyManager::CurrentEnergy() >= EnergyManager::Config().MaximumEnergy) StartAt(EnergyManager::Now());
	}
};

// All of them, at the same time of each day.
class FixedRechargeScheme : public EnergyManagerRechargeScheme
{
public:
	void Update() override
	{
		if (EnergyManager::Now() < NextRecharge() && m_PreviousRefill <= EnergyManager::Now()) return; // the clock may have been turned back
		// Goes straight to the latest refill time, so several missed days give one refill.
		m_PreviousRefill = LastRefillBefore(EnergyManager::Now());
		SaveDate(LAST_REFILL_DATE_KEY, m_PreviousRefill);
		EnergyManager::AddEnergy(EnergyManager::Config().MaximumEnergy);
	}
	Date NextRecharge() const override { return m_PreviousRefill + std::chrono::days(1); }

private:
	// With RechargeTimeOfDay 0 the offset is 4 hours: 03:00 UTC on the 10th becomes 23:00 on the
	// 9th, is cut to midnight and gives 04:00 on the 9th.
	static Date LastRefillBefore(Date now)
	{
		const auto offset = std::chrono::hours(4) + EnergyManager::Config().RechargeTimeOfDay;
		return std::chrono::floor<std::chrono::days>(now - offset) + offset;
	}

	Date m_PreviousRefill = LoadDate(LAST_REFILL_DATE_KEY).value_or(Date());
};

}

std::unique_ptr<EnergyManagerRechargeScheme> EnergyManagerRechargeScheme::New(eRechargeScheme kind)
{
	if (kind == eRechargeScheme::Continuous) return std::make_unique<ContinuousRecharcheScheme>();
	if (kind == eRechargeScheme::Fixed) return std::make_unique<FixedRechargeScheme>();
	return std::make_unique<ContinuousToFullRechargeScheme>();
}

}
