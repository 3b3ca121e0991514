#pragma once
#include <engine/core/Namespace.h>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Names and datagrams, for those who speak to a server without the web. Nothing here waits: ask once a frame.
namespace Engine
{

struct NetworkAddress
{
	std::string text; // "192.0.2.1", "2001:db8::1"
	bool operator==(const NetworkAddress&) const = default;
};

// The look-up of a server's name, which may take seconds and goes on by itself.
class HostLookup
{
public:
	explicit HostLookup(std::string name);
	HostLookup(HostLookup&&) noexcept;
	HostLookup& operator=(HostLookup&&) noexcept;
	~HostLookup();

	bool IsDone() const;
	std::vector<NetworkAddress> Addresses() const; // none while it isn't done, and when there is no such server

private:
	struct Question;
	std::unique_ptr<Question> m_Question;
};

// Sends datagrams to one server and takes what comes back from there. Throws std::runtime_error when the address is none.
class UdpSocket
{
public:
	UdpSocket(const NetworkAddress& server, int port);
	UdpSocket(const UdpSocket&) = delete;
	UdpSocket& operator=(const UdpSocket&) = delete;
	~UdpSocket();

	bool Send(std::string_view datagram);  // false when it can't be sent
	std::optional<std::string> Receive();  // the next that has arrived
	bool HasFailed() const { return m_HasFailed; } // nobody is listening there, or the network is gone

private:
	bool Note(bool isFailure);

	int m_Socket;
	bool m_HasFailed = false;
};

}
