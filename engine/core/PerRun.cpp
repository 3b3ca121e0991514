/*
 * Keeps all per-run statics in a linked list, which they join when built and leave when destroyed.
 */
#include "PerRun.h"

namespace Engine
{

namespace
{

// Set before any constructor runs, so statics of different files can join in whatever order they
// are built.
constinit PerRunBase* s_Newest = nullptr;

}

PerRunBase::PerRunBase() : m_Next(std::exchange(s_Newest, this)) {}

PerRunBase::~PerRunBase()
{
	PerRunBase** link = &s_Newest;
	while (*link && *link != this) link = &(*link)->m_Next;
	if (*link) *link = m_Next;
}

void PerRunBase::ResetAll()
{
	for (PerRunBase* next = s_Newest; next; next = next->m_Next) next->Reset();
}

}
