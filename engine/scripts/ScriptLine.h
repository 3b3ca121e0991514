#pragma once
#include <engine/core/Namespace.h>
#include <glm/glm.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace Engine
{

class SceneObject;

// One line of a script, whose words a command takes one after the other. A word that is missing or can't be understood
// fails, and so does one that nobody has taken in the end.
//
//     const glm::vec2 place = line.Place();
//     const float seconds = line.Number(1);   // 1 when the line ends here
class ScriptLine
{
public:
	// Words are divided by blanks; "several words" between quotes are one, and "# " begins a comment.
	explicit ScriptLine(const std::string& text);

	bool AtEnd() const { return m_Next == m_Words.size(); }
	bool Take(std::string_view word); // when it comes next
	const std::string& Text(std::string_view expected);
	float Number();
	float Number(float otherwise) { return AtEnd() ? otherwise : Number(); }
	int Whole(int from, int to);
	SceneObject& Object(); // by name or path
	glm::vec2 Place();     // in pixels, as touches are: an object's, "100 -50" in the world, "270px 480px" of the window
	void ExpectEnd() const;

private:
	std::vector<std::string> m_Words;
	size_t m_Next = 0;
};

}
