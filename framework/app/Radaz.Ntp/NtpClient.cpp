/*
 * NtpClient gathers callbacks and keeps one request running for all who ask. The request moves on
 * by frame updates: it looks up the host, sends its question, then checks for an answer. A failed
 * attempt stops everything and sends again, until the attempts are used up and TimedOut is called.
 */
#include "NtpClient.h"
#include "NtpDatagram.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Utilities/UpdateRunner.h>

namespace Radaz::Ntp
{

using Debugging::Devorla;
using Utilities::UpdateRunner;

void NtpClientRequest::Send()
{
	if (m_IsActive) return;
	Stop();
	m_IsActive = true;
	UpdateRunner::UpdateCallback().Add(this, &NtpClientRequest::OnFrame);
	m_Timer.Start(TimeoutDuration);
	// Addresses once found are kept, so later attempts skip the look-up. After a failed look-up
	// the name is asked for again.
	if (m_Addresses.empty()) m_Lookup.emplace(m_HostName);
	else SendDatagram();
}

void NtpClientRequest::Stop()
{
	UpdateRunner::UpdateCallback().Remove(this, &NtpClientRequest::OnFrame);
	m_Lookup.reset();
	m_Socket = nullptr; // what comes too late finds nobody
	m_Timer.Stop();
	m_IsActive = false;
}

void NtpClientRequest::OnFrame()
{
	m_Timer.Update();
	if (m_Lookup && m_Lookup->IsDone()) LookAtNames();
	else if (m_Socket && LookAtAnswer()) return; // and perhaps another request has taken the place of this one
	if (m_IsActive && m_Timer.IsDone()) OnAttemptFailed();
}

void NtpClientRequest::LookAtNames()
{
	m_Addresses = m_Lookup->Addresses();
	m_Lookup.reset();
	if (!m_Addresses.empty()) SendDatagram();
	else if (m_AttemptCount == 0) Devorla::LogWarning("ValidatedTime", "There is no time server " + m_HostName + "."); // the next attempt comes when this one's time is up
}

// Twice, for one may get lost. The second answer finds nobody.
void NtpClientRequest::SendDatagram()
{
	// Started anew, so a slow look-up takes nothing from the time for the answer.
	m_Timer.Start(TimeoutDuration);
	// With three addresses, attempts 0 to 4 use the addresses 0, 1, 2, 0 and 1.
	m_Socket = std::make_unique<UdpSocket>(m_Addresses[size_t(m_AttemptCount) % m_Addresses.size()], m_Port);
	const NtpDatagram question(NtpMode::Client, NtpVersion::V4, LeapSecondIndicator::NoWarning);
	for (int i = 0; i < 2; ++i) m_Socket->Send(question.Bytes());
}

bool NtpClientRequest::LookAtAnswer()
{
	const auto bytes = m_Socket->Receive();
	if (!bytes && !m_Socket->HasFailed()) return false;
	// The size is checked first because the constructor throws on any other. A socket error, a
	// wrong size and an empty time all count as a failed attempt.
	const auto time = bytes && bytes->size() == NtpDatagram::Size ? NtpDatagram(*bytes).TransmitTime() : std::nullopt;
	if (!time)
	{
		OnAttemptFailed();
		return true;
	}
	Stop();
	// The callback may ask the client again, which replaces and destroys this request. So it is
	// moved to a local first, and no member is touched after the call.
	const auto respond = std::exchange(ResponseReceived, {});
	respond(*time);
	return true;
}

void NtpClientRequest::OnAttemptFailed()
{
	Stop();
	if (++m_AttemptCount < AttemptCountMax) return Send();
	const auto giveUp = std::exchange(TimedOut, {});
	giveUp();
}

void NtpClient::RequestInternetTime(const Callback<Date>& onResponse, const Callback<>& onTimeout, float timeout)
{
	if (Server.empty()) return;
	m_ResponseCallbacks.Remove(onResponse); // each is told once
	m_ResponseCallbacks.Add(onResponse);
	m_TimeoutCallbacks.Remove(onTimeout);
	m_TimeoutCallbacks.Add(onTimeout);
	// Whoever joins a running request gets that one's timeout, not their own.
	if (m_ActiveRequest && m_ActiveRequest->IsActive()) return;
	m_ActiveRequest = std::make_unique<NtpClientRequest>(Server, Port);
	m_ActiveRequest->TimeoutDuration = timeout;
	m_ActiveRequest->ResponseReceived = {this, &NtpClient::OnResponse};
	m_ActiveRequest->TimedOut = {this, &NtpClient::OnTimeout};
	m_ActiveRequest->Send();
}

void NtpClient::OnResponse(Date time)
{
	m_TimeoutCallbacks.Clear();
	// The list is emptied before the calls, so a callback that asks again is kept for the next
	// answer.
	std::exchange(m_ResponseCallbacks, {})(time);
}

void NtpClient::OnTimeout()
{
	m_ResponseCallbacks.Clear();
	std::exchange(m_TimeoutCallbacks, {})();
}

}
