/*
 * Makes and destroys a bare Engine::Object without a TestRun.
 */
#include <doctest/doctest.h>
#include <engine/core/Object.h>
TEST_CASE("x") { Engine::Object o; (void)o; CHECK(true); }
