#include "CallingPlace.h"
#include <algorithm>
#include <backtrace.h>
#include <csignal>
#include <cstdio>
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

void OnCrash(int signal)
{
	std::signal(signal, SIG_DFL);
	alarm(5); // ends it should this get stuck, for nothing is certain any more
	Search search{{"CallingPlace.cpp", "libc_sigaction.c", "std_function.h"}, 8, {}};
	Look(search);
	std::fprintf(stderr, "crash: %s\n", strsignal(signal));
	for (const std::string& place : search.found) std::fprintf(stderr, "  %s\n", place.c_str());
	std::raise(signal);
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
	for (const int each : {SIGSEGV, SIGBUS, SIGFPE}) std::signal(each, &OnCrash);
#endif
}

}
