/*
 * Turns the collider's width into whole blocks and the middle of the leftmost one.
 */
#include "PopUpGroundSection.h"
#include "ZizoZoverPhysicObject.h"

namespace RadazTrovapark::ZizoZover
{

REGISTER(PopUpGroundSection)

int PopUpGroundSection::UnitWidth() const { return int(Width() / UNIT); }
float PopUpGroundSection::LeftPosition() const { return Middle() - Width() / 2 + UNIT / 2; }

}
