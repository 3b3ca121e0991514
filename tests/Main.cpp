#define DOCTEST_CONFIG_IMPLEMENT
#define DOCTEST_CONFIG_NO_POSIX_SIGNALS
#include <cstdlib>
#include <doctest/doctest.h>
#include <engine/core/Errors.h>

int main(int count, char** words)
{
	Engine::HandleCrashes();
	setenv("LC_ALL", "C", true); // the machine's language mustn't show
	return doctest::Context(count, words).run();
}
