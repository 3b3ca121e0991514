#pragma once
#include <Radaz.Patterns/GameEvents/GameEvents.h>

namespace RadazTrovapark
{

// What the host says, told with the line's key; when he begins also with the seconds that he speaks.
class GameEvent : public Radaz::Patterns::GameEvents::GameEvent
{
public:
	static const GameEvent OnHostDialogueShown, OnHostDialogueHidden;

private:
	using Radaz::Patterns::GameEvents::GameEvent::GameEvent;
};

}
