#include "NtpDatagram.h"
#include <Radaz.Types/Errors.h>

namespace Radaz::Ntp
{

namespace
{

constexpr size_t TransmitTimestamp = 40;
constexpr std::chrono::sys_days FirstDay = std::chrono::year(1900) / 1 / 1;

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
	for (size_t i = 0; i < 4; ++i) number = number << 8 | uint8_t(m_Bytes[offset + i]);
	return number;
}

std::optional<Date> NtpDatagram::TransmitTime() const
{
	const uint64_t milliseconds = Number(TransmitTimestamp) * 1000 + (Number(TransmitTimestamp + 4) * 1000 >> 32);
	if (milliseconds == 0) return {};
	return FirstDay + std::chrono::milliseconds(milliseconds);
}

}
