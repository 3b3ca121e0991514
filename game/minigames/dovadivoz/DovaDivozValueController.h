#pragma once

namespace RadazTrovapark::DovaDivoz
{

// What makes the game hard or easy. Turns are in degrees about the axis of the tower.
struct DovaDivozValueController
{
	static constexpr float PLATFORM_START_ROTATION = 60;    // where a ring sets out from, on either side
	static constexpr float PLATFORM_ROTATION_RADIUS = 6;
	static constexpr float PLATFORM_HEIGHT_OFFSET = 0.7f;   // from one ring to the next
	static constexpr float FADE_IN_ROTATION_START = 60;
	static constexpr float FADE_IN_ROTATION = 35.8f;        // of its way, until it can be seen well
	static constexpr float PLATFORM_COMBO_DISTANCE = 1;     // a landing is perfect if the ring lies no further from the last one

	static constexpr float MIN_NEXT_PLATFORM_TIME = 0.2f;   // seconds between two rings that set out
	static constexpr float MAX_NEXT_PLATFORM_TIME = 1;
	static constexpr float MINIMUM_REACTION_TIME = 0.65f;   // between two that arrive

	static constexpr float TUTORIAL_PLATFORM_SPEED = 24;    // of the first rings, degrees a second
	static constexpr int TUTORIAL_PLATFORM_COUNT = 5;
	static constexpr float MIN_PLATFORM_SPEED = 27;         // of all others
	static constexpr float MAX_PLATFORM_SPEED = 38;         // at the beginning of a round
	static constexpr float PLATFORM_SPEED_ACCELERATION = 0.8f; // how much that grows in a second

	static constexpr float PLAYER_JUMP_SPEED = 8;           // units a second
	static constexpr float PLAYER_GRAVITY_MULTIPLIER = 2.4f;
	static constexpr float PLAYER_HIT_SPEED = 10;
};

}
