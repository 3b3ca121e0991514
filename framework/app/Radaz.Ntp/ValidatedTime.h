#pragma once
#include "NtpClient.h"
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <engine/core/Time.h>

namespace Radaz::Ntp
{

class ValidatedTimeConfiguration : public Configurations::FilterableConfiguration
{
public:
	int RefreshInterval = 300; // seconds
	std::chrono::seconds ErrorMargin = std::chrono::hours(6);
	std::string Server;

	std::string Key() const override { return "ValidatedTime"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

	FIELDS()
};

// A clock that players can't turn on to fill their tickets: it begins with the device's, is set by a time server, and goes
// on by itself. Whoever hands something out by the hour or day asks it:
//
//     const Date now = ValidatedTime::Now();
class ValidatedTime : public Patterns::Singleton::SingletonComponent<ValidatedTime>
{
public:
	static Event<ValidatedTime&>& ResponseReceived() { return Instance().m_ResponseReceived; } // a newer time has been taken
	static Event<bool>& TrustChanged() { return Instance().m_TrustChanged; }

	static Date Now() { return IsTrusted() ? UtcTime() : Time::Utc(); } // the best that is known
	static Date UtcTime();
	static void SetUtcTime(Date time);
	static Date LocalTime() { return UtcTime() + Time::LocalOffset(); }
	static Date UtcServerTime() { return Instance().m_ServerTime; } // of the last answer, of any run; else the year 1
	static int SecondsSinceServerResponse() { return Instance().m_SecondsSinceResponse; } // while the app ran
	static bool IsTrusted();
	static void Refresh();

	// For developers and scripts: all clocks go on by so much, or back, and no server is asked any more in this run.
	static void Travel(std::chrono::seconds by);

	NtpClient& Client() { return m_Client; }
	std::string ToString() const;

protected:
	void Initialize() override;
	void OnEnable() override;
	void OnDisable() override;
	void OnFrame() override;
	void OnAppPause(bool isPaused) override { if (!isPaused) Refresh(); }

private:
	void OnReachabilityChanged(bool isReachable) { if (isReachable) Refresh(); }
	void OnResponse(Date time);
	void SaveSecondsSinceResponse(int seconds);

	Event<ValidatedTime&> m_ResponseReceived;
	Event<bool> m_TrustChanged;
	NtpClient m_Client;
	Ref<ValidatedTimeConfiguration> m_Configuration;
	bool m_HasReceivedResponse = false; // in this run
	Date m_ReferenceTime;
	float m_ReferenceMoment = 0;        // seconds since the app's start
	Date m_ServerTime;
	int m_SecondsSinceResponse = 0;
	int m_Interval = -1;                // how many have passed since the app's start

	FIELDS()
};

// Shows the clock at the lower edge: green when it is trusted.
class ValidatedTimeDebugGUI : public Component
{
protected:
	void OnFrame() override;

	FIELDS()
};

}
