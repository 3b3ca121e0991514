#pragma once
#include <cstdlib>
#include <new>

// Counts what the whole program asks for. To be included by one file of it.

static thread_local long s_Allocations = 0; // other threads draw or play sounds
void* operator new(size_t size) { ++s_Allocations; return std::malloc(size); }
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
