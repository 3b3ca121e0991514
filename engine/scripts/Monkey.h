#pragma once
#include <engine/core/Component.h>
#include <engine/core/GlobalRandom.h>

namespace Engine
{

// Random fingers that tap, drag and hold, up to three at once, and now and then the back key. The same seed does the same.
class Monkey : public Component
{
public:
	static Monkey& Start(int seed);

	const std::string& Error() const { return m_Error; } // the first in the log since it plays; empty without one

private:
	Routine PlayWith(int finger);
	Routine PressBackKey();
	glm::vec2 AnyPlace();

	RandomGenerator m_Random;
	std::string m_Error;
};

}
