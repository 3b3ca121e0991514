/*
 * Looks up host names in the background and exchanges datagrams with one server, both without
 * waiting. A HostLookup is asked with IsDone until it has ended; then Addresses gives numeric
 * texts that a UdpSocket can be made from. Being offline or failing counts as done without
 * addresses. A socket remembers failures in m_HasFailed, but a text that is no address throws.
 */
#include "Network.h"
#include "WebRequest.h"
#include <arpa/inet.h>
#include <cerrno>
#include <netdb.h>
#include <stdexcept>
#include <unistd.h>

namespace Engine
{

namespace
{

struct FreeAddresses { void operator()(addrinfo* list) const { freeaddrinfo(list); } };
using FoundAddresses = std::unique_ptr<addrinfo, FreeAddresses>;

}

// What the system's own look-up works on. It must stay where it is until that has ended.
struct HostLookup::Question
{
	const std::string name;
	addrinfo wanted{};
	gaicb request{};

	explicit Question(std::string given) : name(std::move(given))
	{
		wanted.ai_socktype = SOCK_DGRAM; // each address once
		// Both pointers lead into this object, so it lives on the heap and a moved HostLookup
		// hands over just its pointer.
		request.ar_name = name.c_str();
		request.ar_request = &wanted;
	}
	~Question() { if (request.ar_result) freeaddrinfo(request.ar_result); }
};

HostLookup::HostLookup(std::string name) : m_Question(std::make_unique<Question>(std::move(name)))
{
	gaicb* list[] = {&m_Question->request};
	if (!WebClient::IsOnline() || getaddrinfo_a(GAI_NOWAIT, list, 1, nullptr) != 0) m_Question = nullptr;
}

HostLookup::HostLookup(HostLookup&&) noexcept = default;

HostLookup& HostLookup::operator=(HostLookup&& other) noexcept
{
	// The old question goes to the other object, whose destructor cancels or frees it.
	std::swap(m_Question, other.m_Question);
	return *this;
}

HostLookup::~HostLookup()
{
	if (!m_Question || IsDone()) return;
	// If it was cancelled or has just ended, m_Question still owns it and frees it as usual.
	if (gai_cancel(&m_Question->request) == EAI_NOTCANCELED) m_Question.release(); // still at work: its few bytes are left to it
}

bool HostLookup::IsDone() const { return !m_Question || gai_error(&m_Question->request) != EAI_INPROGRESS; }

std::vector<NetworkAddress> HostLookup::Addresses() const
{
	std::vector<NetworkAddress> addresses;
	// A look-up still at work gives an empty list just as a failed one does, so IsDone must be
	// asked first.
	if (!m_Question || gai_error(&m_Question->request) != 0) return addresses;
	for (const addrinfo* each = m_Question->request.ar_result; each; each = each->ai_next)
	{
		char text[NI_MAXHOST];
		if (getnameinfo(each->ai_addr, each->ai_addrlen, text, sizeof text, nullptr, 0, NI_NUMERICHOST) == 0) addresses.push_back({text});
	}
	return addresses;
}

UdpSocket::UdpSocket(const NetworkAddress& server, int port)
{
	addrinfo wanted{};
	// Numeric forms alone are accepted, which keeps this call from asking a name server and
	// blocking.
	wanted.ai_flags = AI_NUMERICHOST | AI_NUMERICSERV;
	wanted.ai_socktype = SOCK_DGRAM;
	addrinfo* found = nullptr;
	if (getaddrinfo(server.text.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0) throw std::runtime_error("\"" + server.text + "\" is no network address");
	const FoundAddresses address(found);
	m_Socket = socket(address->ai_family, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
	Note(m_Socket < 0 || connect(m_Socket, address->ai_addr, address->ai_addrlen) != 0); // only its datagrams are let in
}

UdpSocket::~UdpSocket() { if (m_Socket >= 0) close(m_Socket); }

bool UdpSocket::Note(bool isFailure)
{
	// One failure stays noted whatever succeeds later; the result tells of this call alone.
	m_HasFailed = m_HasFailed || isFailure;
	return !isFailure;
}

bool UdpSocket::Send(std::string_view datagram)
{
	return WebClient::IsOnline() && Note(send(m_Socket, datagram.data(), datagram.size(), MSG_NOSIGNAL) != ssize_t(datagram.size()));
}

std::optional<std::string> UdpSocket::Receive()
{
	// More than a UDP datagram can carry, so none is cut short.
	char datagram[65536];
	const ssize_t size = recv(m_Socket, datagram, sizeof datagram, 0);
	// Nothing waiting is no failure. A size of 0 is a real, empty datagram and is returned as an
	// empty string.
	if (size < 0)
	{
		Note(errno != EAGAIN && errno != EINTR);
		return {};
	}
	return std::string(datagram, size_t(size));
}

}
