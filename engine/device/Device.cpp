/*
 * Answers what the app asks about screen, machine, network and links. The getters and setters
 * share one record, s_Device, while facts about processor, memory and battery are read from the
 * system again at each request. A hook in the PreUpdate phase compares the drawing size with the
 * last one seen and raises sizeChanged. The installation's identifier is looked for at the first
 * request: two checked files are read, a random one is made when neither serves, and both files
 * are written when one was bad.
 */
#include "Device.h"
#include "Window.h"
#include <array>
#include <cstring>
#include <cmath>
#include <engine/core/EnumNames.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/drawing/Drawing.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Hashes.h>
#include <engine/web/WebRequest.h>
#include <fmt/format.h>
#include <fstream>
#include <ifaddrs.h>
#include <net/if.h>
#include <random>
#include <spawn.h>
#include <sys/sysinfo.h>
#include <sys/utsname.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

extern char** environ;

namespace Engine
{

namespace
{

constexpr float PhoneDiagonal = 5.5f; // inches
constexpr size_t ShortestIdentifier = 10;

struct DeviceState
{
	glm::ivec2 lastSize{0};
	float dotsPerInch = 0;
	float brightness = 1;
	int sleepTimeout = Screen::SystemSleep;
	// Indexed by Screen::Orientation, so the order of that enumeration matters here.
	std::array<bool, 4> mayTurnTo{true, true, true, true};
	Event<> sizeChanged;
	Reachability reachability = Reachability::LocalNetwork;
	Event<> reachabilityChanged;
	std::string identifier;
	bool isIdentifierKept = true; // on disk
	// Set when no file gave an identifier and at least one failed to be read; the one in use is
	// then random and isn't written.
	bool isIdentifierUnread = false;
	bool hasTriedToKeep = false;
	std::vector<std::string> opened;
	bool isOnlyRecorded = false;
};

PerRun<DeviceState> s_Device;

struct WatchesSize {};

const LoadHook s_DeviceHook(LoadPoint::AfterCodeLoad, []
{
	FrameLoop::Add<WatchesSize>(FramePhase::PreUpdate, []
	{
		const glm::ivec2 before = std::exchange(s_Device->lastSize, Drawing::ScreenSize());
		// A size of zero means that none was seen yet, so a first frame only records it. The new
		// size is stored before the event is raised, so a listener finds it in place.
		if (before != glm::ivec2(0) && before != s_Device->lastSize) s_Device->sizeChanged();
	});
});

// Without it all that was saved would be worthless, so it has files of its own, and two of them.
constexpr std::array IdentifierFiles{"installation", "installation.copy"};

// The identifier, a blank and the first 16 hex digits of its SHA-256. A file that was cut short or
// altered no longer matches its own check.
std::string WithCheck(const std::string& identifier) { return identifier + " " + ToHex(Sha256(identifier)).substr(0, 16); }

std::string StoredIdentifier(const char* file)
{
	const std::string stored = ReadFileIfThere(AppFolders::Get().persistent / file).value_or("");
	// Without a blank, find gives npos and the whole text is taken; the comparison below then
	// fails, because WithCheck adds a blank and digits.
	const std::string identifier = stored.substr(0, stored.find(' '));
	return identifier.size() >= ShortestIdentifier && stored == WithCheck(identifier) ? identifier : "";
}

void FindIdentifier()
{
	std::string unreadable;
	for (const char* file : IdentifierFiles)
	{
		std::string stored;
		try { stored = StoredIdentifier(file); }
		catch (const FileError& error) { unreadable = error.what(); }
		// One bad file is enough to clear the flag, and UniqueIdentifier then has both written
		// from the good one. Where both are good but differ, the second wins.
		if (stored.empty()) s_Device->isIdentifierKept = false; // damaged or missing, and written anew
		else s_Device->identifier = stored;
	}
	if (!s_Device->identifier.empty()) return;
	if (!unreadable.empty())
	{
		// With isIdentifierKept true, UniqueIdentifier doesn't call KeepIdentifier, so the files
		// stay as they are and a later run can still read them.
		s_Device->isIdentifierUnread = s_Device->isIdentifierKept = true; // written anew, all that was saved would be lost
		Log::Warning(fmt::format("the name of this installation can't be read, so what is protected is neither read nor kept now: {}", unreadable));
	}
	std::random_device random;
	// Four draws of 32 bits, each padded to eight hex digits, give 32 characters. Without the
	// padding a small number would shorten it.
	for (int i = 0; i < 4; ++i) s_Device->identifier += fmt::format("{:08x}", uint32_t(random()));
}

void KeepIdentifier()
{
	// The exchange gives false only at the first attempt, so a disk that stays full is warned of
	// once, though writing is tried again.
	const bool isFirstTime = !std::exchange(s_Device->hasTriedToKeep, true);
	try
	{
		// If the second write fails, the first file is already there, but the flag stays false and
		// both are written at the next request.
		for (const char* file : IdentifierFiles) WriteFile(AppFolders::Get().persistent / file, WithCheck(s_Device->identifier), Survive::MachineFailure);
		s_Device->isIdentifierKept = true;
	}
	catch (const FileError& error)
	{
		if (isFirstTime) Log::Warning(fmt::format("the name of this installation is not safe yet, so what it saves may be lost: {}", error.what()));
	}
}

// The value from the first line that begins with the key and has a colon: "cpu MHz : 2400.000"
// gives "2400.000", from two characters past the colon. The min is for a line that ends at its
// colon, where substr would otherwise throw. Empty when nothing fits.
std::string FromFile(const char* file, std::string_view key)
{
	std::ifstream stream(file);
	for (std::string line; std::getline(stream, line);)
		if (line.starts_with(key) && line.find(':') != line.npos) return line.substr(std::min(line.find(':') + 2, line.size()));
	return {};
}

// Empty when the file can't be opened or holds only blanks; the callers take that as not known.
std::string FirstWord(const std::filesystem::path& file)
{
	std::string word;
	std::ifstream(file) >> word;
	return word;
}

// That of the machine, not of a mouse. None: empty.
std::filesystem::path Battery()
{
	// With an error code the iterator doesn't throw when the folder is missing; it equals the end,
	// and the loop is skipped.
	std::error_code none;
	for (const auto& supply : std::filesystem::directory_iterator("/sys/class/power_supply", none))
		if (FirstWord(supply.path() / "type") == "Battery" && FirstWord(supply.path() / "scope") != "Device") return supply.path();
	return {};
}

}

int Screen::Width() { return Drawing::ScreenSize().x; }
int Screen::Height() { return Drawing::ScreenSize().y; }
glm::ivec2 Screen::NativeSize() { return Window::ScreenSize(); }
float& Screen::Brightness() { return s_Device->brightness; }
int& Screen::SleepTimeout() { return s_Device->sleepTimeout; }
// Throws std::out_of_range for a value outside the four orientations.
bool& Screen::MayTurnTo(Orientation orientation) { return s_Device->mayTurnTo.at(size_t(orientation)); }
bool Screen::IsFull() { return Window::IsFullScreen(); }
void Screen::SetFull(bool isFull) { Window::SetFullScreen(isFull); }
Event<>& Screen::SizeChanged()
{
	if (s_Device->lastSize == glm::ivec2(0)) s_Device->lastSize = Drawing::ScreenSize(); // who listens before the first frame has seen this one
	return s_Device->sizeChanged;
}
void Screen::SetDotsPerInch(float dots) { s_Device->dotsPerInch = dots; }

float Screen::DotsPerInch()
{
	// A set value above zero wins; setting zero goes back to the estimate. That is the diagonal in
	// pixels by PhoneDiagonal: 1080 by 2400 is about 2632 pixels, so about 478.5 dots.
	if (s_Device->dotsPerInch > 0) return s_Device->dotsPerInch;
	return glm::length(glm::vec2(Drawing::ScreenSize())) / PhoneDiagonal;
}

std::string Device::SystemText() { return "Android OS 13.0 / API-33"; }
std::string Device::Model() { return "Radaz Desktop"; }
std::string Device::Processor() { return FromFile("/proc/cpuinfo", "model name"); }
int Device::ProcessorCount() { return int(std::thread::hardware_concurrency()); }

std::string Device::Name()
{
	utsname names{};
	return uname(&names) == 0 ? names.nodename : "";
}

// From the first processor listed. An empty text is 0 to strtod, which gives the 0 for not known.
int Device::ProcessorMegahertz() { return int(std::lround(std::strtod(FromFile("/proc/cpuinfo", "cpu MHz").c_str(), nullptr))); }

int Device::MemoryMegabytes()
{
	struct sysinfo info{};
	// totalram counts units of mem_unit bytes. It is widened before multiplying, as the product
	// may exceed 32 bits: 17179869184 bytes give 16384.
	return sysinfo(&info) == 0 ? int(uint64_t(info.totalram) * info.mem_unit / (1024 * 1024)) : 0;
}

float Device::BatteryLevel()
{
	const std::string percent = FirstWord(Battery() / "capacity");
	// The file holds percent, so "87" becomes 0.87.
	return percent.empty() ? -1 : std::strtof(percent.c_str(), nullptr) / 100;
}

Engine::BatteryStatus Device::BatteryStatus()
{
	const std::string status = FirstWord(Battery() / "status"); // "Not charging", of two words
	// Other words are looked up by the names of the enumeration, so renaming a value there would
	// break this.
	return status == "Not" ? BatteryStatus::NotCharging : EnumValue<Engine::BatteryStatus>(status).value_or(BatteryStatus::Unknown);
}

Reachability Device::InternetReachability() { return s_Device->reachability; }

void Device::SetInternetReachability(Reachability reachability)
{
	// Stored before anyone is told, so listeners that ask get the new value. WebClient is told
	// even when nothing changed, listeners only of a change.
	const bool isNew = std::exchange(s_Device->reachability, reachability) != reachability;
	WebClient::SetOnline(reachability != Reachability::None);
	if (isNew) s_Device->reachabilityChanged();
}

Reachability Device::ConnectedNetwork()
{
	if (s_Device->reachability == Reachability::None) return Reachability::None;
	ifaddrs* all = nullptr;
	if (getifaddrs(&all) != 0) return Reachability::None;
	Reachability found = Reachability::None;
	for (const ifaddrs* each = all; each; each = each->ifa_next)
	{
		const bool hasAddress = each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
		// The list has entries without an address, so ifa_addr is tested before its family is
		// read. Loopback would make every machine look connected.
		if (!hasAddress || !(each->ifa_flags & IFF_RUNNING) || each->ifa_flags & IFF_LOOPBACK) continue;
		const bool isCarrier = std::string_view(each->ifa_name).starts_with("ww"); // a mobile modem, as systems name it
		// Relies on the order None, Carrier, LocalNetwork: with a modem and a cable both running,
		// LocalNetwork is the answer.
		found = std::max(found, isCarrier ? Reachability::Carrier : Reachability::LocalNetwork);
	}
	freeifaddrs(all);
	return found;
}

Event<>& Device::ReachabilityChanged() { return s_Device->reachabilityChanged; }

const std::string& Device::UniqueIdentifier()
{
	// Finding comes first, as it decides whether isIdentifierKept is cleared and writing is due.
	if (s_Device->identifier.empty()) FindIdentifier();
	if (!s_Device->isIdentifierKept) KeepIdentifier(); // again each time, as long as the disk is full
	return s_Device->identifier;
}

bool Device::IsIdentifierUnread()
{
	UniqueIdentifier(); // looks for it
	return s_Device->isIdentifierUnread;
}

void Device::SetUniqueIdentifier(std::string identifier)
{
	if (identifier.size() < ShortestIdentifier) throw std::invalid_argument("a device's identifier has at least 10 characters");
	s_Device->identifier = std::move(identifier);
	// Counts as kept, so an identifier set from outside is never written over the files' own.
	s_Device->isIdentifierKept = true;
	s_Device->isIdentifierUnread = false;
}

const std::vector<std::string>& Links::Opened() { return s_Device->opened; }
void Links::SetOnlyRecorded(bool isOnlyRecorded) { s_Device->isOnlyRecorded = isOnlyRecorded; }

bool Links::Open(const std::string& address)
{
	const bool isAllowed = address.starts_with("https://") || address.starts_with("mailto:");
	// The cast matters where char is signed: bytes from 0x80 on would be negative and be refused
	// as if they were blanks.
	const bool isClean = std::none_of(address.begin(), address.end(), [](char c) { return uint8_t(c) <= ' ' || c == 0x7F; });
	if (!isAllowed || !isClean)
	{
		Log::Warning("an address that is neither https nor mailto is not opened");
		return false;
	}
	// Recorded before the start is tried, so Opened also lists addresses for which no program was
	// found.
	s_Device->opened.push_back(address);
	if (s_Device->isOnlyRecorded) return true;

	// Copies, because the argument array wants pointers to writable characters.
	std::string program = "xdg-open", argument = address;
	char* const arguments[] = {program.data(), argument.data(), nullptr};
	pid_t child = 0;
	const int failure = posix_spawnp(&child, program.c_str(), nullptr, nullptr, arguments, environ);
	// posix_spawnp returns the error number itself. A child that did start must be waited for, or
	// it remains as a zombie; a detached thread does so without holding up the caller.
	if (failure) Log::Warning(fmt::format("no program opens links here: {}", std::strerror(failure)));
	else std::thread([child] { waitpid(child, nullptr, 0); }).detach();
	// True says that the program was started, not that it showed the page.
	return failure == 0;
}

}
