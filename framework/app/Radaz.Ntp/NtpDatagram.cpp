/*
 * Builds the 48 bytes of a time request and turns the timestamps of an answer into dates, with
 * none for a timestamp of zero.
 */
#include "NtpDatagram.h"
#include <Radaz.Types/Errors.h>

namespace Radaz::Ntp
{

namespace
{

constexpr std::chrono::sys_days FirstDay = std::chrono::year(1900) / 1 / 1;
constexpr uint64_t Half = uint64_t(1) << 31, Whole = Half * 2; // of the seconds that the counter knows

}

NtpDatagram::NtpDatagram(NtpMode mode, NtpVersion version, LeapSecondIndicator leapIndicator) : m_Bytes(Size, '\0')
{
	m_Bytes[0] = char(int(leapIndicator) << 6 | int(version) << 3 | int(mode));
}

NtpDatagram::NtpDatagram(std::string bytes) : m_Bytes(std::move(bytes))
{
	if (m_Bytes.size() != Size) throw ArgumentError("a time server's answer has 48 bytes", "bytes");
}

uint64_t NtpDatagram::Number(size_t offset) const
{
	uint64_t number = 0;
	// The highest byte comes first. The cast keeps bytes above 127 from turning negative.
	for (size_t i = 0; i < 4; ++i) number = number << 8 | uint8_t(m_Bytes[offset + i]);
	return number;
}

// In February 2036 the counter begins anew, so small numbers are of the years after that.
std::optional<Date> NtpDatagram::TimeAt(size_t offset) const
{
	// The second number is a fraction of 2^32: 2^31 * 1000 >> 32 gives 500 milliseconds.
	const uint64_t seconds = Number(offset), milliseconds = Number(offset + 4) * 1000 >> 32;
	if (seconds == 0 && milliseconds == 0) return {};
	return FirstDay + std::chrono::seconds(seconds < Half ? seconds + Whole : seconds) + std::chrono::milliseconds(milliseconds);
}

}
