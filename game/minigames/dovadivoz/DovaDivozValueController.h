#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::DovaDivoz
{

// Turns are in degrees about the axis of the tower.
struct DovaDivozValues
{
	float PLATFORM_START_ROTATION = 0;     // where a ring sets out from, on either side
	float PLATFORM_ROTATION_RADIUS = 0;
	float PLATFORM_HEIGHT_OFFSET = 0;      // from one ring to the next
	float FADE_IN_ROTATION_START = 0;
	float FADE_IN_ROTATION = 0;            // of its way, until it can be seen well
	float PLATFORM_COMBO_DISTANCE = 0;     // a landing is perfect if the ring lies no further from the last one

	float MIN_NEXT_PLATFORM_TIME = 0;      // seconds between two rings that set out
	float MAX_NEXT_PLATFORM_TIME = 0;
	float MINIMUM_REACTION_TIME = 0;       // between two that arrive

	float TUTORIAL_PLATFORM_SPEED = 0;     // of the first rings, degrees a second
	int TUTORIAL_PLATFORM_COUNT = 0;
	float MIN_PLATFORM_SPEED = 0;          // of all others
	float MAX_PLATFORM_SPEED = 0;          // at the beginning of a round
	float PLATFORM_SPEED_ACCELERATION = 0; // how much that grows in a second

	float PLAYER_JUMP_SPEED = 0;           // units a second
	float PLAYER_GRAVITY_MULTIPLIER = 0;
	float PLAYER_HIT_SPEED = 0;

	FIELDS(PLATFORM_START_ROTATION, PLATFORM_ROTATION_RADIUS, PLATFORM_HEIGHT_OFFSET, FADE_IN_ROTATION_START, FADE_IN_ROTATION, PLATFORM_COMBO_DISTANCE,
		MIN_NEXT_PLATFORM_TIME, MAX_NEXT_PLATFORM_TIME, MINIMUM_REACTION_TIME, TUTORIAL_PLATFORM_SPEED, TUTORIAL_PLATFORM_COUNT, MIN_PLATFORM_SPEED,
		MAX_PLATFORM_SPEED, PLATFORM_SPEED_ACCELERATION, PLAYER_JUMP_SPEED, PLAYER_GRAVITY_MULTIPLIER, PLAYER_HIT_SPEED)
};

// What makes the game hard or easy: assets/Configs/DovaDivozValues.json.
class DovaDivozValueController : public Radaz::Configurations::RecordConfiguration<DovaDivozValueController, DovaDivozValues>
{
public:
	std::string Key() const override { return "DovaDivozValues"; }
};

inline const DovaDivozValues& Values() { return DovaDivozValueController::Values(); }

}
