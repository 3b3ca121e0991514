#include <engine/core/App.h>

// Linked only into what players get: there the developers' menus and live reload stay shut.
bool Engine::App::IsDebugBuild() { return false; }
