#pragma once
#include <Radaz.Utilities/Timer.h>
#include <engine/core/Event.h>
#include <engine/files/NumberText.h>
#include <engine/web/Network.h>
#include <optional>

namespace Radaz::Ntp
{

// One question to a time server, asked again until there is an answer or all attempts have failed. It takes a look at the
// network in each frame and never waits for it.
class NtpClientRequest : public Object
{
public:
	Callback<Date> ResponseReceived;
	Callback<> TimedOut;
	int AttemptCountMax = 5;
	float TimeoutDuration = 1; // seconds for each step: the look-up of the name, and the answer

	NtpClientRequest(std::string hostName, int port) : m_HostName(std::move(hostName)), m_Port(port) {}

	void Send();
	void Stop();
	bool IsActive() const { return m_IsActive; }

private:
	void OnFrame();
	void LookAtNames();
	bool LookAtAnswer(); // whether there was one
	void SendDatagram();
	void OnAttemptFailed();

	const std::string m_HostName;
	const int m_Port;
	std::optional<HostLookup> m_Lookup;
	std::vector<NetworkAddress> m_Addresses; // of the server; each attempt takes the next
	std::unique_ptr<UdpSocket> m_Socket;
	Utilities::Timer m_Timer;
	int m_AttemptCount = 0;
	bool m_IsActive = false;
};

// Asks a server of the network for the time. Whoever asks while a question is on its way hears the same answer.
class NtpClient : public Object
{
public:
	std::string Server; // empty: nobody is asked
	int Port = 123;

	void RequestInternetTime(const Callback<Date>& onResponse, const Callback<>& onTimeout = {}, float timeout = 1);

private:
	void OnResponse(Date time);
	void OnTimeout();

	std::unique_ptr<NtpClientRequest> m_ActiveRequest;
	Event<Date> m_ResponseCallbacks;
	Event<> m_TimeoutCallbacks;
};

}
