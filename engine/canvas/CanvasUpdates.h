#pragma once
#include <engine/core/Object.h>

namespace Engine
{

// For those who must know when things have found their places. Whoever registers hears of the next layout, once: who wants to
// hear of another registers again. So somebody who answers each layout with another change keeps no screen from coming to rest.
struct IAwaitsLayout
{
	virtual ~IAwaitsLayout() = default;
	virtual void OnLaidOut() {}        // sizes and places are final, unless a listener changes them
	virtual void OnGraphicsUpdated() {} // and so is what will be seen
};

class CanvasUpdates
{
public:
	static void Register(IAwaitsLayout& who); // twice counts as once
	static void Unregister(IAwaitsLayout& who);

private:
	friend class Canvas;
	static bool TellLaidOut(); // whether anybody was told
	static void TellUpdated();
};

}
