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

	// When the answer was sent, by the server's clock. None when it doesn't know the time.
	std::optional<Date> TransmitTime() const;

private:
	uint64_t Number(size_t offset) const; // of 32 bits

	std::string m_Bytes;
};

}
