#pragma once
#include <Radaz.Types/TypeSafeEnum.h>

namespace RadazTrovapark::Sessions
{

// What a new player meets in the first days, one after the other. Session 1 is the first day.
class eSessionSteps : public Radaz::Types::TypeSafeEnum
{
public:
	static const eSessionSteps
		SESSION_COMPLETE,        // nothing more today
		ALL_SESSIONS_COMPLETE,   // the player knows everything
		SESSION_1_STEP_1,        // the host says hello
		SESSION_1_STEP_3,        // the first round; from here on it costs a ticket
		SESSION_1_STEP_4,        // the player gets a name
		SESSION_1_STEP_5_PART_1, // the first tickets come
		SESSION_1_STEP_5_PART_2, // the first one is spent
		SESSION_1_STEP_6,
		SESSION_1_STEP_7,        // the first new best score climbs past the rivals
		SESSION_1_STEP_8,        // a game is announced for tomorrow
		SESSION_2_STEP_1,        // it is there
		SESSION_2_STEP_2,        // another one is announced, after a round
		SESSION_3_STEP_1,        // it is there, too
		SESSION_4_STEP_1,        // the first season begins
		SESSION_4_STEP_2,        // votes are explained
		SESSION_4_STEP_3;        // the first vote

private:
	using TypeSafeEnum::TypeSafeEnum;
};

}
