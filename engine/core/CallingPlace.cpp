#include "CallingPlace.h"
#include <algorithm>
#include <backtrace.h>

namespace Engine
{

namespace
{

struct Search
{
	std::initializer_list<std::string_view> notIn;
	std::string found;
};

void Ignore(void*, const char*, int) {}

int LookAt(void* data, uintptr_t, const char* path, int line, const char*)
{
	auto& search = *static_cast<Search*>(data);
	if (!path) return 0;
	const std::string_view whole = path, file = whole.substr(whole.rfind('/') + 1);
	if (std::find(search.notIn.begin(), search.notIn.end(), file) != search.notIn.end()) return 0;
	search.found = std::string(file) + ":" + std::to_string(line);
	return 1;
}

}

std::string CallingPlace(std::initializer_list<std::string_view> notIn)
{
	static backtrace_state* const s_Program = backtrace_create_state(nullptr, true, &Ignore, nullptr);
	Search search{notIn, {}};
	if (s_Program) backtrace_full(s_Program, 1, &LookAt, &Ignore, &search);
	return search.found;
}

}
