#include "Errors.h"
#include "Object.h"
#include <algorithm>
#include <array>
#include <atomic>
#include <backtrace.h>
#include <cerrno>
#include <chrono>
#include <csignal>
#include <climits>
#include <cstdlib>
#include <cstring>
#include <dlfcn.h>
#include <fcntl.h>
#include <pthread.h>
#include <thread>
#include <ucontext.h>
#include <unistd.h>
#include <vector>

namespace Engine
{

namespace
{

void Ignore(void*, const char*, int) {}

backtrace_state* Program()
{
	static backtrace_state* const s_Program = backtrace_create_state(nullptr, true, &Ignore, nullptr);
	return s_Program;
}

// Of all lines that have called one another, those worth telling.
struct Lines
{
	size_t most;
	bool untilOutsideEngine;
	std::vector<std::string> found;
	bool isComplete = false;
};

int AddLine(void* data, uintptr_t, const char* path, int line, const char*)
{
	static constexpr std::string_view Carriers[] = {"Errors.cpp", "Object.cpp", "Object.h", "libc_sigaction.c", "pthread_kill.c", "raise.c", "abort.c"};
	auto& lines = *static_cast<Lines*>(data);
	if (!path) return 0;
	const std::string_view whole = path, file = whole.substr(whole.rfind('/') + 1);
	const bool isTest = whole.find("/tests/") != whole.npos, isEngine = !isTest && whole.find("/engine/") != whole.npos;
	const bool isCarrier = !isTest && std::find(std::begin(Carriers), std::end(Carriers), file) != std::end(Carriers);
	if (isCarrier || whole.find("/include/c++/") != whole.npos) return 0;
	lines.found.push_back(std::string(file) + ":" + std::to_string(line));
	lines.isComplete = lines.found.size() == lines.most || (lines.untilOutsideEngine && !isEngine);
	return lines.isComplete;
}

std::string InWords(const Lines& lines, const char* beginning)
{
	std::string text;
	for (const std::string& line : lines.found) text += (text.empty() ? beginning : ", called by ") + line;
	return text;
}

std::array<char, PATH_MAX> s_File{}; // that crashes are kept in; none: empty
int s_OpenFile = -1;

// Without memory of its own, which may be what has broken.
void Tell(std::initializer_list<std::string_view> parts)
{
	for (const int file : {STDERR_FILENO, s_OpenFile})
		for (const std::string_view part : parts)
			if (write(file, part.data(), part.size()) < 0) break;
}

void EndApp(int signal)
{
	std::signal(signal, SIG_DFL);
	alarm(5); // ends it should this get stuck, for nothing is certain any more
	if (s_File[0]) s_OpenFile = open(s_File.data(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
	Tell({"crash: ", sigdescr_np(signal), "\n"});
	Lines lines{8, false, {}};
	backtrace_full(Program(), 1, &AddLine, &Ignore, &lines);
	for (const std::string& line : lines.found) Tell({"  ", line, "\n"});
	std::raise(signal); // ends it as if nobody had listened
}

pthread_t s_Thread; // the one whose hooks may fail

// Only our own code can be left at any place. A system library might keep a lock, and the app would stand still instead.
bool IsOwnCode([[maybe_unused]] const void* context)
{
#ifdef __x86_64__ // on other machines all of it ends the app
	const auto place = static_cast<const ucontext_t*>(context)->uc_mcontext.gregs[REG_RIP];
	Dl_info own, there;
	return dladdr(reinterpret_cast<void*>(&HandleCrashes), &own) && dladdr(reinterpret_cast<void*>(place), &there)
		&& (there.dli_fbase == own.dli_fbase || std::strstr(there.dli_fname, "libstdc++"));
#else
	return false;
#endif
}

[[maybe_unused]] void OnCrash(int signal, siginfo_t* info, void* context)
{
	constexpr uintptr_t NeverUsed = 1 << 16; // what lies lower belongs to nobody: a member of an object that is none
	const bool isNone = signal == SIGSEGV && info->si_code == SEGV_MAPERR && uintptr_t(info->si_addr) < NeverUsed;
	const bool isDivision = signal == SIGFPE && info->si_code == FPE_INTDIV;
	if (!(isNone || isDivision) || !pthread_equal(pthread_self(), s_Thread) || !IsOwnCode(context)) EndApp(signal);
	else if (isNone) throw NoneError("an object expected, found none");
	else throw std::domain_error("division by zero");
}

// Where it stood when it was asked. It may be in the midst of anything, so it only takes note; the asker makes lines of it.
std::array<uintptr_t, 64> s_Standing;
size_t s_StandingCount = 0;
std::atomic<bool> s_HasAnswered = false;

int AddStanding(void*, uintptr_t place)
{
	s_Standing[s_StandingCount++] = place;
	return s_StandingCount == s_Standing.size();
}

[[maybe_unused]] void NoteStanding(int)
{
	const int before = errno;
	s_StandingCount = 0;
	backtrace_simple(Program(), 1, &AddStanding, &Ignore, nullptr);
	errno = before;
	s_HasAnswered = true;
}

struct Throw
{
	const void* error = nullptr;
	std::array<uintptr_t, 32> places;
	size_t count = 0;
};

thread_local Throw s_LastThrow;

int AddPlace(void*, uintptr_t place)
{
	s_LastThrow.places[s_LastThrow.count++] = place;
	return s_LastThrow.count == s_LastThrow.places.size();
}

}

void KeepCrashIn(const std::filesystem::path& file)
{
	s_File = {};
	file.native().copy(s_File.data(), s_File.size() - 1);
}

void HandleCrashes()
{
#ifndef __SANITIZE_ADDRESS__ // it tells more by itself
	s_Thread = pthread_self();
	static std::array<char, 1 << 18> s_Stack; // a function that calls itself without end has used up the usual one
	const stack_t stack{s_Stack.data(), 0, s_Stack.size()};
	sigaltstack(&stack, nullptr);
	struct sigaction action{};
	action.sa_sigaction = &OnCrash;
	action.sa_flags = SA_ONSTACK | SA_SIGINFO | SA_NODEFER; // it is left by an error, and must be there for the next one
	for (const int each : {SIGSEGV, SIGBUS, SIGFPE, SIGABRT}) sigaction(each, &action, nullptr);
	struct sigaction asking{};
	asking.sa_handler = &NoteStanding;
	asking.sa_flags = SA_RESTART;
	sigaction(SIGUSR2, &asking, nullptr);
	Program(); // made now, not where it is asked
#endif
}

std::string PlaceOfFrames()
{
	constexpr int Patience = 100; // hundredths of a second
	s_HasAnswered = false;
	if (!s_Thread || pthread_equal(pthread_self(), s_Thread) || pthread_kill(s_Thread, SIGUSR2) != 0) return {};
	for (int i = 0; i < Patience && !s_HasAnswered; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(10));
	if (!s_HasAnswered) return {};
	Lines lines{8, false, {}};
	for (size_t i = 0; i < s_StandingCount && !lines.isComplete; ++i) backtrace_pcinfo(Program(), s_Standing[i], &AddLine, &Ignore, &lines);
	return InWords(lines, "");
}

std::string PlaceOfThrow(const std::exception& error)
{
	if (dynamic_cast<const void*>(&error) != s_LastThrow.error) return {};
	Lines lines{4, true, {}};
	for (size_t i = 0; i < s_LastThrow.count && !lines.isComplete; ++i)
		backtrace_pcinfo(Program(), s_LastThrow.places[i], &AddLine, &Ignore, &lines);
	return InWords(lines, " at ");
}

}

// The function of the C++ runtime behind every throw, also those of the standard library. It takes note of the place, which
// nobody can tell any more once the error is caught.
extern "C" void __cxa_throw(void* error, void* type, void (*destroy)(void*))
{
	using namespace Engine;
	static const auto s_Throw = reinterpret_cast<decltype(&__cxa_throw)>(dlsym(RTLD_NEXT, "__cxa_throw"));
	s_LastThrow.error = error;
	s_LastThrow.count = 0;
	backtrace_simple(Program(), 1, &AddPlace, &Ignore, nullptr);
	s_Throw(error, type, destroy);
	std::abort(); // it never comes back
}
