#pragma once
#include <engine/core/Event.h>

namespace Radaz::Events
{

// An event that holds each handler once, however often it is added. For those whose listeners ask anew each time.
template <class... Arguments>
struct EachOnce : Event<Arguments...>
{
	template <class... Words> void Add(Words... handler)
	{
		const Callback<Arguments...> once(handler...);
		this->Remove(once);
		Event<Arguments...>::Add(once);
	}
};

}
