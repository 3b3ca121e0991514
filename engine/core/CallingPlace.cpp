#include "CallingPlace.h"
#include <algorithm>
#include <array>
#include <backtrace.h>
#include <csignal>
#include <cstring>
#include <unistd.h>
#include <vector>

namespace Engine
{

namespace
{

struct Search
{
	std::initializer_list<std::string_view> notIn;
	size_t most = 1;
	std::vector<std::string> found;
};

void Ignore(void*, const char*, int) {}

int LookAt(void* data, uintptr_t, const char* path, int line, const char*)
{
	auto& search = *static_cast<Search*>(data);
	if (!path) return 0;
	const std::string_view whole = path, file = whole.substr(whole.rfind('/') + 1);
	if (std::find(search.notIn.begin(), search.notIn.end(), file) != search.notIn.end()) return 0;
	search.found.push_back(std::string(file) + ":" + std::to_string(line));
	return search.found.size() == search.most;
}

void Look(Search& search)
{
	static backtrace_state* const s_Program = backtrace_create_state(nullptr, true, &Ignore, nullptr);
	if (s_Program) backtrace_full(s_Program, 1, &LookAt, &Ignore, &search);
}

// Without memory of its own, which may be what has broken.
void Tell(std::initializer_list<std::string_view> parts)
{
	for (const std::string_view part : parts)
		if (write(STDERR_FILENO, part.data(), part.size()) < 0) return;
}

void OnCrash(int signal)
{
	std::signal(signal, SIG_DFL);
	alarm(5); // ends it should this get stuck, for nothing is certain any more
	Tell({"crash: ", sigdescr_np(signal), "\n"});
	Search search{{"CallingPlace.cpp", "libc_sigaction.c", "pthread_kill.c", "raise.c", "abort.c", "std_function.h"}, 8, {}};
	Look(search);
	for (const std::string& place : search.found) Tell({"  ", place, "\n"});
	std::raise(signal); // ends it as if nobody had listened, once this function is left
}

}

std::string CallingPlace(std::initializer_list<std::string_view> notIn)
{
	Search search{notIn, 1, {}};
	Look(search);
	return search.found.empty() ? std::string() : search.found.front();
}

void TellWhereItCrashes()
{
#ifndef __SANITIZE_ADDRESS__ // it tells more by itself
	static std::array<char, 1 << 18> s_Stack; // a function that calls itself without end has used up the usual one
	const stack_t stack{s_Stack.data(), 0, s_Stack.size()};
	sigaltstack(&stack, nullptr);
	struct sigaction action{};
	action.sa_handler = &OnCrash;
	action.sa_flags = SA_ONSTACK;
	for (const int each : {SIGSEGV, SIGBUS, SIGFPE, SIGABRT}) sigaction(each, &action, nullptr);
#endif
}

}
