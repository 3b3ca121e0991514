/*
 * Keeps a clock that goes on by the seconds since the app's start, from a reference that is first
 * the device's time and then a time server's answer. Refresh sends the question, OnResponse sifts
 * the answer, saves it and sets the reference, and OnFrame counts how long ago that was and asks
 * again while trust is missing. IsTrusted weighs the running clock against the saved answer, which
 * is why that is loaded before the first Refresh. The script commands at the end move the device's
 * date and this clock together.
 */
#include "ValidatedTime.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Device.h>
#include <engine/device/Window.h>
#include <engine/overlay/Overlay.h>
#include <engine/scripts/Script.h>

namespace Radaz::Ntp
{

REGISTER(ValidatedTimeConfiguration)
REGISTER(ValidatedTime)
REGISTER(ValidatedTimeDebugGUI)

using Extensions::IDictionaryExtensions;
using Networking::RadazInternetReachability;
using Saving::SaveManager;

namespace
{

constexpr const char* SecondsSinceServerResponseKey = "Radaz.Ntp.ValidatedTime.SecondsSinceServerResponse";
constexpr const char* UtcServerTimeKey = "Radaz.Ntp.ValidatedTime.UtcServerTime";
// Means that no server has ever answered. It lies so far from today that the clock fails the
// comparison in IsTrusted until an answer comes.
constexpr Date NoTime = std::chrono::sys_days(std::chrono::year(1) / 1 / 1);

// The difference is cut to whole seconds, whichever of the two is later.
std::chrono::seconds Between(Date a, Date b) { return std::chrono::abs(std::chrono::duration_cast<std::chrono::seconds>(a - b)); }

}

void ValidatedTimeConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	RefreshInterval = IDictionaryExtensions::GetValue(document.Values(), "RefreshInterval", 300);
	Server = IDictionaryExtensions::GetValue(document.Values(), "Server", "");
	ErrorMargin = std::chrono::hours(6);
	if (JsonTable margin; IDictionaryExtensions::TryGetValue(document.Values(), "ErrorMargin", margin))
	{
		const auto part = [&](const char* name) { return IDictionaryExtensions::GetValue(margin, name, 0); };
		// A table replaces the six hours altogether, and parts it leaves out count as 0: Days 1
		// and Minutes 30 give 86400 + 1800 = 88200 seconds.
		ErrorMargin = std::chrono::days(part("Days")) + std::chrono::hours(part("Hours")) + std::chrono::minutes(part("Minutes")) + std::chrono::seconds(part("Seconds"));
	}
}

void ValidatedTime::Initialize()
{
	SingletonComponent::Initialize();
	auto& saves = SaveManager::Instance();
	for (const char* key : {SecondsSinceServerResponseKey, UtcServerTimeKey}) saves.AddEncryptedKey(key);
	// Text that can't be read as a date, as on the first start, gives NoTime.
	m_ServerTime = ReadDate(saves.Load(UtcServerTimeKey, "")).value_or(NoTime);
	m_SecondsSinceResponse = ReadInt(saves.Load(SecondsSinceServerResponseKey, "")).value_or(0);
	m_Configuration = Configurations::DynamicConfiguration::Create<ValidatedTimeConfiguration>();
	m_Configuration->Load();
	const bool isMovedByHand = dynamic_cast<VirtualClock*>(Time::Source().get()); // by a script, which knows the time best
	if (!isMovedByHand) m_Client.Server = m_Configuration->Server;
	Refresh();
}

void ValidatedTime::OnEnable() { RadazInternetReachability::Instance().ReachabilityChanged.Add(this, &ValidatedTime::OnReachabilityChanged); }

void ValidatedTime::OnDisable()
{
	// The other singleton may be gone already when this one is disabled.
	if (!RadazInternetReachability::IsInstanceNull()) RadazInternetReachability::Instance().ReachabilityChanged.RemoveAllOf(this);
}

Date ValidatedTime::UtcTime()
{
	const ValidatedTime& clock = Instance();
	// Set to 12:00:00 at second 40, the clock shows 12:01:00 at second 100, whatever has been done
	// to the device's date meanwhile.
	return clock.m_ReferenceTime + std::chrono::duration_cast<Date::duration>(std::chrono::duration<float>(Time::RealSinceStart() - clock.m_ReferenceMoment));
}

void ValidatedTime::SetUtcTime(Date time)
{
	// Time and moment belong together: a new time with the old moment would count the seconds
	// between them once more.
	Instance().m_ReferenceTime = time;
	Instance().m_ReferenceMoment = Time::RealSinceStart();
}

bool ValidatedTime::IsTrusted()
{
	const ValidatedTime& clock = Instance();
	const auto margin = clock.m_Configuration->ErrorMargin;
	// Both the distance and the age must fit the margin. With 6 hours (21600 s) and an interval of
	// 300 s, a count of 71 intervals (21300 s) still passes, while 72 make 21600, which is no
	// longer below the margin.
	return Between(UtcTime(), clock.m_ServerTime) <= margin && margin.count() > clock.m_SecondsSinceResponse;
}

void ValidatedTime::Refresh()
{
	ValidatedTime& clock = Instance();
	// Until the first answer of this run the clock follows the device; afterwards a change of the
	// device's date no longer reaches it.
	if (!clock.m_HasReceivedResponse) SetUtcTime(Time::Utc());
	if (RadazInternetReachability::Instance().IsInternetReachable()) clock.m_Client.RequestInternetTime({&clock, &ValidatedTime::OnResponse});
}

// An answer that isn't younger than the last one is an old one, sent again. But where the device's clock agrees with it,
// the last one was wrong, and would stand in the way of all others until its day has come.
void ValidatedTime::OnResponse(Date time)
{
	Debugging::Devorla::Log("ValidatedTime", "NTP Time Received: " + IsoText(time));
	// With a margin of 6 hours and 12:00 as the last answer, 11:00 is dropped at once. An answer
	// from five days earlier is taken only if the device's date lies within 6 hours of it.
	if (time <= m_ServerTime && (Between(time, m_ServerTime) <= m_Configuration->ErrorMargin || Between(time, Time::Utc()) > m_Configuration->ErrorMargin)) return;
	// Has to be read before the fields below change, or there would be nothing to compare with at
	// the end.
	const bool wasTrusted = IsTrusted();
	m_HasReceivedResponse = true;
	m_ServerTime = time;
	SaveManager::Instance().Save(UtcServerTimeKey, IsoText(time));
	SaveSecondsSinceResponse(0);
	SetUtcTime(time);
	// Raised when all fields are set, so listeners already see the new time.
	m_ResponseReceived(*this);
	if (IsTrusted() != wasTrusted) m_TrustChanged(!wasTrusted);
}

void ValidatedTime::SaveSecondsSinceResponse(int seconds)
{
	m_SecondsSinceResponse = seconds;
	SaveManager::Instance().Save(SecondsSinceServerResponseKey, std::to_string(seconds));
}

void ValidatedTime::OnFrame()
{
	const int length = m_Configuration->RefreshInterval;
	if (length > 0)
	{
		// At 299 seconds this is 0, at 300 it is 1. As m_Interval starts at -1, the first frame of
		// a run passes too, and counts a whole interval.
		const int interval = int(Time::RealSinceStart()) / length;
		if (std::exchange(m_Interval, interval) == interval) return;
		SaveSecondsSinceResponse(m_SecondsSinceResponse + length);
	}
	// With an interval of 0 or less, this is reached in each frame and the age of the answer
	// doesn't grow.
	if (!IsTrusted()) Refresh();
}

void ValidatedTime::Travel(std::chrono::seconds by)
{
	Instance().m_Client.Server.clear();
	Time::MoveDate(by);
	// This clock doesn't read the device's date once set, so it has to be moved by the same amount
	// itself.
	SetUtcTime(UtcTime() + by);
}

std::string ValidatedTime::ToString() const
{
	return fmt::format("IsTrusted=\"{}\", LocalTime=\"{}\", UtcTime=\"{}\"", IsTrusted() ? "True" : "False", DateText(LocalTime(), "MM/dd/yyyy HH:mm:ss"), DateText(UtcTime(), "MM/dd/yyyy HH:mm:ss"));
}

void ValidatedTimeDebugGUI::OnFrame()
{
	const float height = float(Screen::Height());
	Overlay::Label({0, 0}, {float(Screen::Width()), height}, ValidatedTime::Instance().ToString(),
		{.fontSize = std::round(height / 50), .color = ValidatedTime::IsTrusted() ? Color(0, 1, 0) : Color(1, 0, 0), .anchor = TextAnchor::LowerCenter});
}

namespace
{

Routine TravelWhileAway(std::chrono::seconds by)
{
	Window::SetAway(true);
	ValidatedTime::Travel(by);
	// The date moves while the app is away, so whatever acts on its return finds the new one. The
	// script goes on a frame later.
	Window::SetAway(false);
	co_await NextFrame();
}

// Parts of a day and negative numbers work too: 0.5 is 43200 seconds on, -1 is 86400 back.
Routine Later(Script&, ScriptLine& line) { return TravelWhileAway(std::chrono::seconds(std::lround(line.Number() * 86400))); }
const ScriptCommand s_Later("later", "later DAYS: the app is sent away, and comes back so many days later, or earlier", &Later);

Routine GoToDate(Script&, ScriptLine& line)
{
	const auto noon = ReadDate(line.Text("a day, as 2027-01-05") + "T12:00:00Z");
	if (!noon) Script::Fail("that is no day");
	// From the 4th at 18:00 UTC to noon of the 5th it is 18 hours, or 64800 seconds; for a day
	// gone by the difference is negative.
	return TravelWhileAway(std::chrono::duration_cast<std::chrono::seconds>(*noon - ValidatedTime::UtcTime()));
}
const ScriptCommand s_Date("date", "date 2027-01-05: the app is sent away, and comes back at noon of that day", &GoToDate);

}

}
