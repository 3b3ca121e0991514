/*
 * Checks network time against a small UDP server on this machine, so that the tests decide when an
 * answer comes and what it says. Ask points the client at that server and starts a refresh; Until
 * then runs short frames until the question or the result has arrived. Reading the questions also
 * records who asked, which is why the server has to look before it can answer. The clock of the
 * run is set or moved separately, to tell trusted time from the device's own.
 */
#include "TestRun.h"
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Ntp/NtpDatagram.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <engine/device/Device.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

using namespace Radaz::Ntp;
using namespace std::chrono_literals;
using Radaz::Networking::RadazInternetReachability;

namespace
{

// An answer as a server sends it; 0 is no time.
std::string AnswerWith(Date time)
{
	std::string bytes(NtpDatagram::Size, '\0');
	// Kept to 32 bits as in the protocol, so dates after early February 2036 wrap around:
	// 2036-02-08 becomes 63,104.
	const auto seconds = uint32_t(std::chrono::floor<std::chrono::seconds>(time - std::chrono::sys_days(std::chrono::year(1900) / 1 / 1)).count());
	// The transmit time starts at byte 40, highest byte first; the fraction after it stays 0.
	for (size_t i = 0; i < 4; ++i) bytes[40 + i] = char(seconds >> (24 - 8 * i));
	return bytes;
}

// A time server of this machine that answers when the test wants it to, and what the test wants.
struct TimeServer
{
	// Without SOCK_NONBLOCK, reading the questions would hang as soon as none is left.
	int handle = socket(AF_INET, SOCK_DGRAM | SOCK_NONBLOCK, 0);
	int port = 0;
	// Whoever sent the last question read; Answer sends there, so it needs a call of Questions
	// before it.
	sockaddr_in client{};

	TimeServer()
	{
		// The port is left at 0, so the system picks a free one, and getsockname then tells which.
		sockaddr_in address{};
		address.sin_family = AF_INET;
		address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
		socklen_t size = sizeof address;
		REQUIRE(bind(handle, reinterpret_cast<sockaddr*>(&address), size) == 0);
		getsockname(handle, reinterpret_cast<sockaddr*>(&address), &size);
		port = ntohs(address.sin_port);
	}
	~TimeServer() { close(handle); }

	// The questions since the last look, each as long as it is.
	std::vector<std::string> Questions()
	{
		std::vector<std::string> questions;
		char bytes[100];
		socklen_t size = sizeof client;
		// Empties the queue: recvfrom gives -1 when nothing waits, which ends the loop. The buffer
		// is larger than a datagram of 48 bytes, so one that is too long would show.
		for (ssize_t count; (count = recvfrom(handle, bytes, sizeof bytes, 0, reinterpret_cast<sockaddr*>(&client), &size)) >= 0;) questions.emplace_back(bytes, count);
		return questions;
	}
	void Answer(const std::string& bytes) { sendto(handle, bytes.data(), bytes.size(), 0, reinterpret_cast<sockaddr*>(&client), sizeof client); }
};

struct ClockRun : TestRun
{
	TimeServer server;

	void Ask()
	{
		// The instance is pointed at the server before Refresh, or the question would go
		// elsewhere.
		ValidatedTime::Instance().Client().Server = "127.0.0.1";
		ValidatedTime::Instance().Client().Port = server.port;
		ValidatedTime::Refresh();
	}

	bool Until(const std::function<bool()>& isSo) // in short frames, for the network takes real time
	{
		// 2000 rounds are 0.2 seconds of game time and at least as much real time, little enough
		// not to use up an attempt's time limit.
		for (int i = 0; i < 2000; ++i)
		{
			if (isSo()) return true;
			Frame(0.0001);
			std::this_thread::sleep_for(100us);
		}
		return false;
	}

	void AnswerNext(const std::string& bytes)
	{
		// Takes the waiting questions out of the queue, so the next call waits for a new one.
		REQUIRE(Until([&] { return !server.Questions().empty(); }));
		server.Answer(bytes);
	}
};

}

TEST_CASE("An answer tells four times, or that the server doesn't know one")
{
	std::string bytes(NtpDatagram::Size, '\0');
	for (const size_t offset : {16, 32, 40}) bytes.replace(offset, 5, std::string("\xE2\x7F\x9C\0\x80", 5)); // 3,800,013,824.5 seconds after 1900 began
	// Byte 35 is the lowest byte of the receive time's seconds, which puts that time one second
	// after the others. Bytes 24 to 31 stay 0, so there is no origin time.
	bytes[35] = 1;
	const NtpDatagram answer(bytes);
	const Date set = std::chrono::sys_days(std::chrono::year(1900) / 1 / 1) + 3'800'013'824s + 500ms;
	CHECK(answer.ReferenceTime() == set);
	CHECK_FALSE(answer.OriginTime());
	CHECK(answer.ReceiveTime() == set + 1s);
	CHECK(answer.TransmitTime() == set);
}

TEST_CASE("The time server is asked twice, and a false, late or second answer does no harm")
{
	ClockRun run;
	// Far from the device's clock, so that the checks below can tell which of the two Now follows.
	const Date truth = run.clock->Utc() + 20h;
	run.Ask();
	std::vector<std::string> questions;
	REQUIRE(run.Until([&] { return !(questions = run.server.Questions()).empty(); }));
	// The first byte 0x23 means version 4 and a client's question; the other 47 bytes are 0.
	CHECK(questions == std::vector(2, "\x23" + std::string(47, '\0')));
	CHECK_FALSE(ValidatedTime::IsTrusted());

	run.Frame(1.1); // too late for the first attempt
	run.server.Answer(AnswerWith(truth + 1h));
	run.AnswerNext("half a datagram");
	for (int again = 0; again < 2; ++again) run.AnswerNext(std::string(48, '\0')); // it doesn't know the time
	int trustChanges = 0;
	// Gaining trust adds 1 and losing it 100, so a sum of 1 means gained once and not lost.
	ValidatedTime::TrustChanged().Add([&](bool isTrusted) { trustChanges += isTrusted ? 1 : 100; });
	run.AnswerNext(AnswerWith(truth));
	run.server.Answer(AnswerWith(truth + 2h));
	CHECK(run.Until([] { return ValidatedTime::IsTrusted(); }));
	// Gives the second answer, two hours off, time to arrive and be ignored.
	run.Frames(10, 0.001);
	CHECK(std::chrono::abs(ValidatedTime::Now() - truth) < 1s);
	CHECK(trustChanges == 1);

	run.clock->SetUtc(truth + 24h * 365); // the player turns the device's clock on, which changes nothing here
	run.Frame(10);
	// The frame of 10 seconds moves the time on, so up to 12 seconds from the truth are allowed,
	// against a year on the device's clock.
	CHECK(std::chrono::abs(ValidatedTime::Now() - truth) < 12s);
}

TEST_CASE("A false time from the future is forgotten as soon as a server and the device agree on another")
{
	ClockRun run;
	const Date truth = run.clock->Utc();
	run.Ask();
	run.AnswerNext(AnswerWith(truth + 24h * 1000));
	REQUIRE(run.Until([] { return ValidatedTime::IsTrusted(); }));
	run.Ask();
	run.AnswerNext(AnswerWith(truth));
	// Protocol seconds have no fraction here, so the truth is cut to whole seconds before
	// comparing.
	CHECK(run.Until([&] { return ValidatedTime::UtcServerTime() == std::chrono::floor<std::chrono::seconds>(truth); }));
	CHECK(ValidatedTime::IsTrusted());
}

TEST_CASE("When the servers' counter begins anew in 2036, the time goes on")
{
	ClockRun run;
	const Date truth = *ReadDate("2036-02-08");
	run.Ask();
	run.AnswerNext(AnswerWith(truth));
	CHECK(run.Until([&] { return ValidatedTime::UtcServerTime() == truth; }));
}

TEST_CASE("Without the internet the device's clock counts, and the server is asked once it is back")
{
	ClockRun run;
	Device::SetInternetReachability(Reachability::None);
	run.Ask();
	run.Frames(5);
	CHECK(run.server.Questions().empty());
	CHECK(std::chrono::abs(ValidatedTime::Now() - run.clock->Utc()) < 1ms);
	// No second Ask: the coming back of the network alone has to send the waiting question.
	Device::SetInternetReachability(Reachability::LocalNetwork);
	CHECK(run.Until([&] { return !run.server.Questions().empty(); }));
}

TEST_CASE("After six hours of play without an answer the clock isn't trusted any more")
{
	ClockRun run;
	run.Ask();
	run.AnswerNext(AnswerWith(run.clock->Utc()));
	REQUIRE(run.Until([] { return ValidatedTime::IsTrusted(); }));
	Device::SetInternetReachability(Reachability::None);
	// 71 * 300 seconds are 5 hours 55 minutes; the two frames after that make it 6 hours 5
	// minutes.
	for (int i = 0; i < 71; ++i) run.Frame(300);
	CHECK(ValidatedTime::IsTrusted());
	for (int i = 0; i < 2; ++i) run.Frame(300);
	CHECK_FALSE(ValidatedTime::IsTrusted());
}
