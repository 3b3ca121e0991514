/*
 * Hands the ending function from claim to claim and empties it before calling, so it runs at most
 * once.
 */
#include "Claims.h"

namespace Engine
{

Claim::Claim() = default;
Claim::Claim(std::function<void()> end) : m_End(std::move(end)) {}
Claim::Claim(Claim&& other) noexcept : m_End(std::exchange(other.m_End, {})) {}
Claim::~Claim() { End(); }

Claim& Claim::operator=(Claim other)
{
	std::swap(m_End, other.m_End);
	return *this;
}

void Claim::End() { if (const auto end = std::exchange(m_End, {})) end(); }

}
