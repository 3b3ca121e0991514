/*
 * Keeps two lists of listeners for a round of layout. TellLaidOut moves those waiting into told
 * and calls them; TellUpdated later empties told and calls them again.
 */
#include "CanvasUpdates.h"
#include <algorithm>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <vector>

namespace Engine
{

namespace
{

using Waiting = std::vector<Ref<IAwaitsLayout>>;

struct Updates
{
	Waiting waiting, told;
};

PerRun<Updates> s_Updates;

}

void CanvasUpdates::Register(IAwaitsLayout& who)
{
	Waiting& waiting = s_Updates->waiting;
	if (std::find(waiting.begin(), waiting.end(), &who) == waiting.end()) waiting.emplace_back(&who);
}

void CanvasUpdates::Unregister(IAwaitsLayout& who)
{
	// Places are emptied, not erased, because TellLaidOut may be walking through told by index.
	for (Waiting* list : {&s_Updates->waiting, &s_Updates->told}) std::replace(list->begin(), list->end(), Ref<IAwaitsLayout>(&who), Ref<IAwaitsLayout>());
}

bool CanvasUpdates::TellLaidOut()
{
	Waiting now;
	// Taken out first: who registers again while being told waits for the next round.
	now.swap(s_Updates->waiting);
	s_Updates->told.insert(s_Updates->told.end(), now.begin(), now.end()); // before they are called, for one may unregister another
	// With 2 in told and 3 new ones, the new ones start at 2.
	const size_t first = s_Updates->told.size() - now.size();
	for (size_t i = 0; i < now.size(); ++i)
		if (IAwaitsLayout* each = s_Updates->told[first + i]) Log::Guard(dynamic_cast<Object*>(each), [&] { each->OnLaidOut(); });
	return !now.empty();
}

void CanvasUpdates::TellUpdated()
{
	Waiting now;
	now.swap(s_Updates->told);
	for (const auto& each : now) if (each) Log::Guard(dynamic_cast<Object*>(each.Get()), [&] { each->OnGraphicsUpdated(); });
}

}
