/*
 * Registers the lesson, whose condition stands in its header.
 */
#include "LetGoLesson.h"

namespace RadazTrovapark::RiroZArar
{

REGISTER(LetGoLesson)

}
