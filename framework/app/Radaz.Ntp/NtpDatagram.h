#pragma once
#include <engine/files/NumberText.h>
#include <string>

namespace Radaz::Ntp
{

enum class NtpMode { Reserved, SymmetricActive, SymmetricPassive, Client, Server, Broadcast, NtpControlMessage, ReservedForPrivateUse };
enum class NtpVersion { Unspecified, V1, V2, V3, V4 };
enum class LeapSecondIndicator { NoWarning, PlusOneSecond, MinusOneSecond, Reserved };

// What is sent to a time server and comes back: 48 bytes as RFC 5905 lays them out.
class NtpDatagram
{
public:
	static constexpr size_t Size = 48;

	NtpDatagram(NtpMode mode, NtpVersion version, LeapSecondIndicator leapIndicator);
	explicit NtpDatagram(std::string bytes); // another length is an ArgumentError

	const std::string& Bytes() const { return m_Bytes; }
	NtpMode Mode() const { return NtpMode(m_Bytes[0] & 7); }
	NtpVersion Version() const { return NtpVersion(m_Bytes[0] >> 3 & 7); }
	LeapSecondIndicator LeapIndicator() const { return LeapSecondIndicator(m_Bytes[0] >> 6 & 3); }

	// By the server's clock, none where it doesn't know the time: when it was last set, when the question came in, and when the
	// answer was sent. The origin is the asker's own time, as the question gave it; ours gives none.
	std::optional<Date> ReferenceTime() const { return TimeAt(16); }
	std::optional<Date> OriginTime() const { return TimeAt(24); }
	std::optional<Date> ReceiveTime() const { return TimeAt(32); }
	std::optional<Date> TransmitTime() const { return TimeAt(40); }

private:
	std::optional<Date> TimeAt(size_t offset) const;
	uint64_t Number(size_t offset) const; // of 32 bits

	std::string m_Bytes;
};

}
