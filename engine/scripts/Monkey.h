#pragma once
#include <engine/core/Component.h>
#include <engine/core/GlobalRandom.h>
#include <functional>
#include <glm/glm.hpp>
#include <optional>

namespace Engine
{

// Random fingers that tap, drag and hold, up to three at once, and now and then the back key. Most often they aim at a button and
// press it several times in a row, as impatient children do. The same seed does the same.
class Monkey : public Component
{
public:
	static Monkey& Start(int seed);

	std::function<std::vector<glm::vec2>()> buttons;   // where those lie that can be pressed now, in pixels; empty: fingers aim at nothing
	std::function<bool(glm::vec2 place)> keepsOff; // what no finger comes down on, in pixels; empty: it presses everything
	bool pressesBackKey = true;

	const std::string& Error() const { return m_Error; } // the first in the log since it plays; empty without one

private:
	Routine PlayWith(int finger);
	Routine Press(int finger, glm::vec2 place, float partOfDrags);
	Routine PressBackKey();
	std::optional<glm::vec2> AnyButton();
	glm::vec2 AnyPlace();
	bool IsAllowed(glm::vec2 place) const { return !keepsOff || !keepsOff(place); }

	RandomGenerator m_Random;
	std::string m_Error;
};

}
