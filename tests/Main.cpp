#define DOCTEST_CONFIG_IMPLEMENT
#define DOCTEST_CONFIG_NO_POSIX_SIGNALS
#include <cstdlib>
#include <doctest/doctest.h>
#include <engine/core/Errors.h>

#ifdef __SANITIZE_ADDRESS__
// Libraries stay loaded. The screen's driver leaves memory behind, and of one that has gone nobody could tell whose it is.
extern "C" __attribute__((visibility("default"))) int dlclose(void*) noexcept { return 0; }
#endif

int main(int count, char** words)
{
	Engine::HandleCrashes();
	setenv("LC_ALL", "C", true); // the machine's language mustn't show
	setenv("TZ", "UTC", true);   // nor where it stands
	return doctest::Context(count, words).run();
}
