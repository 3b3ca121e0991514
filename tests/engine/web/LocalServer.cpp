#include "LocalServer.h"
#include <arpa/inet.h>
#include <csignal>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <stdexcept>
#include <sys/socket.h>
#include <unistd.h>

// Good since 2000, whatever a computer's clock says.
const char* const LocalServer::Certificate = R"(
-----BEGIN CERTIFICATE-----
MIIBcDCCARWgAwIBAgIUBiDXgbLi4Wqf+Uk8h9VWhmpuBH0wCgYIKoZIzj0EAwIw
FDESMBAGA1UEAwwJMTI3LjAuMC4xMCAXDTAwMDEwMTAwMDAwMFoYDzIxMjYwMTAx
MDAwMDAwWjAUMRIwEAYDVQQDDAkxMjcuMC4wLjEwWTATBgcqhkjOPQIBBggqhkjO
PQMBBwNCAATEq4LcmGvnRO+jszJTK0ZGhcaFXhFoE9w80Nw3g2pnNe9dCjGpJ7mR
uaXLns5AuHYz7pxWuEXUX4DPE6KXzsqao0MwQTAdBgNVHQ4EFgQUwVY/c2VOGiY4
bd8otd2bIyTHWo8wDwYDVR0TAQH/BAUwAwEB/zAPBgNVHREECDAGhwR/AAABMAoG
CCqGSM49BAMCA0kAMEYCIQCGbrNSCoBYXwaVA1SkJZ9mnnmxICgYY6UHzOIosbEG
DgIhALpor/rrDNOavA8SuarrAVg91BB4luZEkJbgiGFBFkwQ
-----END CERTIFICATE-----
)";
const char* const LocalServer::CertificateKey = R"(
-----BEGIN PRIVATE KEY-----
MIGHAgEAMBMGByqGSM49AgEGCCqGSM49AwEHBG0wawIBAQQgFoYgexiWT1sXS6LB
QvfkxQ49qJ+S5JDNOJ1lAZ5XDMahRANCAATEq4LcmGvnRO+jszJTK0ZGhcaFXhFo
E9w80Nw3g2pnNe9dCjGpJ7mRuaXLns5AuHYz7pxWuEXUX4DPE6KXzsqa
-----END PRIVATE KEY-----
)";

// One connection, open or secured.
struct LocalServer::Line
{
	int socket;
	SSL* tls = nullptr;

	Line(int socket, SSL_CTX* context) : socket(socket)
	{
		const timeval patience{5, 0};
		setsockopt(socket, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
		if (!context) return;
		tls = SSL_new(context);
		SSL_set_fd(tls, socket);
		SSL_accept(tls);
	}
	~Line()
	{
		SSL_free(tls);
		close(socket);
	}

	std::string Read()
	{
		char block[4096];
		const auto size = tls ? SSL_read(tls, block, sizeof block) : int(recv(socket, block, sizeof block, 0));
		return std::string(block, size > 0 ? size : 0);
	}

	void Write(std::string_view bytes)
	{
		while (!bytes.empty())
		{
			const auto size = tls ? SSL_write(tls, bytes.data(), int(bytes.size())) : int(send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL));
			if (size <= 0) return;
			bytes.remove_prefix(size);
		}
	}
};

LocalServer::LocalServer(Talk talk, std::string certificate, std::string key) : m_Talk(std::move(talk))
{
	if (!certificate.empty())
	{
		SSL_CTX* context = SSL_CTX_new(TLS_server_method());
		BIO* certificateText = BIO_new_mem_buf(certificate.data(), int(certificate.size()));
		BIO* keyText = BIO_new_mem_buf(key.data(), int(key.size()));
		X509* read = PEM_read_bio_X509(certificateText, nullptr, nullptr, nullptr);
		EVP_PKEY* readKey = PEM_read_bio_PrivateKey(keyText, nullptr, nullptr, nullptr);
		if (SSL_CTX_use_certificate(context, read) != 1 || SSL_CTX_use_PrivateKey(context, readKey) != 1) throw std::runtime_error("the test server's certificate can't be used");
		X509_free(read);
		EVP_PKEY_free(readKey);
		BIO_free(certificateText);
		BIO_free(keyText);
		m_Tls = context;
	}
	sockaddr_in address{};
	address.sin_family = AF_INET;
	address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
	socklen_t size = sizeof address;
	m_Socket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
	if (bind(m_Socket, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(m_Socket, 16) != 0) throw std::runtime_error("the test server can't listen");
	getsockname(m_Socket, reinterpret_cast<sockaddr*>(&address), &size);
	m_Port = ntohs(address.sin_port);
	m_Thread = std::thread(&LocalServer::Run, this);
}

LocalServer::~LocalServer()
{
	m_IsEnding = true;
	m_Thread.join();
	close(m_Socket);
	SSL_CTX_free(static_cast<SSL_CTX*>(m_Tls));
}

std::string LocalServer::Address() const { return (m_Tls ? "https://127.0.0.1:" : "http://127.0.0.1:") + std::to_string(m_Port); }

void LocalServer::Run()
{
	sigset_t brokenPipe; // whoever it talks to may hang up
	sigemptyset(&brokenPipe);
	sigaddset(&brokenPipe, SIGPIPE);
	pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);
	while (!m_IsEnding)
	{
		pollfd waiting{m_Socket, POLLIN, 0};
		if (poll(&waiting, 1, 20) > 0) Serve(accept(m_Socket, nullptr, nullptr));
	}
}

void LocalServer::Serve(int socket)
{
	Line line(socket, static_cast<SSL_CTX*>(m_Tls));
	std::string text;
	while (text.find("\r\n\r\n") == text.npos)
	{
		const std::string more = line.Read();
		if (more.empty()) return;
		text += more;
	}
	const size_t end = text.find("\r\n\r\n") + 4, space = text.find(' ');
	Question question{text.substr(0, space), text.substr(space + 1, text.find(' ', space + 1) - space - 1), text.substr(0, end), text.substr(end)};
	const size_t length = question.headers.find("Content-Length: ");
	const size_t bodySize = length == text.npos ? 0 : std::stoul(question.headers.substr(length + 16));
	while (question.body.size() < bodySize)
	{
		const std::string more = line.Read();
		if (more.empty()) return;
		question.body += more;
	}
	++m_QuestionCount;
	const Answer answer = m_Talk(question);
	line.Write("HTTP/1.1 " + std::to_string(answer.code) + " x\r\nConnection: close\r\nContent-Length: " + std::to_string(answer.body.size()) + "\r\n" + answer.headers + "\r\n");
	if (question.method != "HEAD") line.Write(std::string_view(answer.body).substr(0, answer.cutAfter));
}
