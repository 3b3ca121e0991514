#define DOCTEST_CONFIG_IMPLEMENT
#define DOCTEST_CONFIG_NO_POSIX_SIGNALS
#include <doctest/doctest.h>
#include <engine/core/Errors.h>

int main(int count, char** words)
{
	Engine::HandleCrashes();
	return doctest::Context(count, words).run();
}
