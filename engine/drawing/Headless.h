#pragma once

namespace Engine
{

// A graphics context without any window, for tests, benchmarks and tools. The app itself draws through its window, with a
// screen or without.
class Headless
{
public:
	static void Begin(int width, int height); // throws when the machine can't draw at all
};

}
