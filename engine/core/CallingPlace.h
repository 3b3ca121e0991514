#pragma once
#include "Namespace.h"
#include <initializer_list>
#include <string>
#include <string_view>

namespace Engine
{

// Which line of the program is running, for messages: "CatcherRound.cpp:68". Of all that have called one another it is the
// last that lies in none of the files named. Empty when the program was built without line numbers.
std::string CallingPlace(std::initializer_list<std::string_view> notIn);

// From now on a crash says on the terminal which lines it came from, the last one first.
void TellWhereItCrashes();

}
