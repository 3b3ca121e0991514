/*
 * Joins mood and mouth into a sprite's name, at first face-neutral-0.
 */
#include "Face.h"
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark::Host
{

REGISTER(Face)

void Face::OnFieldsAnimated() { Need<Radaz::Sprites::RadazSprite>().SetCurrentSprite("face-" + m_Mood + "-" + m_Mouth); }

}
