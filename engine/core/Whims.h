#pragma once
#include "GlobalRandom.h"

namespace Engine
{

// Chance that only pleases eye and ear: which word of praise, which gesture, which voice. With GlobalRandom, on which levels
// depend, one word more would be another level. They are others at each start of the app, and the same in the same script.
//
//     m_Word = Whims().Other(m_Word, Words);
RandomGenerator& Whims();

}
