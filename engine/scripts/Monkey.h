#pragma once
#include <engine/core/Component.h>
#include <engine/core/GlobalRandom.h>
#include <functional>
#include <glm/glm.hpp>

namespace Engine
{

// Random fingers that tap, drag and hold, up to three at once, and now and then the back key. The same seed does the same.
class Monkey : public Component
{
public:
	static Monkey& Start(int seed);

	std::function<bool(glm::vec2 place)> keepsOff; // what no finger comes down on, in pixels; empty: it presses everything
	bool pressesBackKey = true;

	const std::string& Error() const { return m_Error; } // the first in the log since it plays; empty without one

private:
	Routine PlayWith(int finger);
	Routine PressBackKey();
	glm::vec2 AnyPlace();

	RandomGenerator m_Random;
	std::string m_Error;
};

}
