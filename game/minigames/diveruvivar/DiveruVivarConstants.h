#pragma once
#include <engine/core/Layers.h>

namespace RadazTrovapark::DiveruVivar
{

enum class TOWER_COLOR { COLOR_0, COLOR_1, COLOR_2, COLOR_3, COLOR_4 }; // pink, amber, violet, blue, cream
enum class BLOCK_EXPRESSION { READY, PICK_ME, SLEEPING, POWERED_UP, SCARED, DIZZY, WIN, LOSE, RASPBERRY };
enum class PowerUpType { LAYER, BOMB, RAINBOW };

constexpr float PROJECTILE_FIRE_TIME = 0.5f; // seconds that a ball flies
constexpr float MAX_Y_FOR_POINT = -0.01f;    // a block below it has fallen off the tower
constexpr float AimLength = 1000;            // of what a finger points at

inline int BlockLayer()
{
	static const int layer = Layers::Number("TT_Block");
	return layer;
}

}
