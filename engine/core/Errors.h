#pragma once
#include "Namespace.h"
#include <exception>
#include <filesystem>
#include <string>

namespace Engine
{

// From now on a null pointer that is used, and an integer divided by zero, throw on this thread, as a Ref that is none
// does: they end the running hook instead of the app. Everything else that goes wrong so deeply still ends it, and says on
// the terminal which lines it came from, the last one first: wild pointers, endless recursion, null pointers on other
// threads, in destructors, or handed to a system library (strlen, SDL).
//
// The compiler's options in the project's CMakeLists.txt make it possible to throw from there. The one function that asked
// a missing object's list or text for its size or the like keeps its locals: it loses their memory, or a lock it held.
void HandleCrashes();

// What is said of a crash that ends the app is written to this file, too, for the next start.
void KeepCrashIn(const std::filesystem::path& file);

// For other threads, when frames no longer come: what the thread of HandleCrashes is doing just now, the last line first, as
// "Lamp.cpp:12, called by Stage.cpp:40". Empty when it doesn't answer.
std::string PlaceOfFrames();

// Which line threw what this thread has just caught, for messages: " at Lamp.cpp:12". When that is one of the engine,
// those follow that led there, up to the first outside of it: " at Resources.cpp:88, called by Lamp.cpp:12". Empty when it
// isn't known.
std::string PlaceOfThrow(const std::exception& error);

}
