/*
 * Splits a script's line into words once, then hands them out in order while an index moves on.
 * What is missing or can't be read throws through Script::Fail, and the running script turns that
 * into its failure. Places may be written in three ways, but all come out in pixels of the screen,
 * counted from below.
 */
#include "ScriptLine.h"
#include "Script.h"
#include <engine/core/Layers.h>
#include <engine/core/Scenes.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/files/NumberText.h>
#include <fmt/format.h>
#include <optional>

namespace Engine
{

namespace
{

// The carriage return belongs here because scripts are split at line feeds alone.
constexpr std::string_view Blanks = " \t\r";

// The one whose picture lies on top, of those that draw this layer.
const Camera* CameraFor(uint32_t layers)
{
	const Camera* top = nullptr;
	// The last one that fits wins, so this relies on the cameras being listed from back to front.
	// Those that draw into a target don't count.
	for (const Camera* camera : Camera::AllEnabled()) if (!camera->target && (camera->layers & layers)) top = camera;
	return top;
}

glm::vec2 OnScreen(glm::vec3 place, uint32_t layers)
{
	const Camera* camera = CameraFor(layers);
	if (!camera) Script::Fail("no camera shows that place");
	return glm::vec2(camera->WorldToScreen(place));
}

std::optional<double> ReadPixels(std::string_view word)
{
	return word.ends_with("px") ? ReadNumber(word.substr(0, word.size() - 2)) : std::nullopt;
}

}

ScriptLine::ScriptLine(const std::string& text)
{
	for (size_t i = text.find_first_not_of(Blanks); i != text.npos; i = text.find_first_not_of(Blanks, i))
	{
		// At the start of a line any # begins a comment; after a word it needs a blank or the
		// line's end behind it.
		if (text[i] == '#' && (m_Words.empty() || i + 1 == text.size() || text[i + 1] == ' ')) return; // #FF8C0B is a colour
		const bool isQuoted = text[i] == '"';
		// Steps over the opening quote, as the end of the loop does over the closing one: "a b"
		// with its quotes fills 0 to 4, the word is taken from 1 to 4, and the search goes on at
		// 5. Two quotes with nothing between give an empty word.
		i += isQuoted;
		const size_t end = isQuoted ? text.find('"', i) : std::min(text.find_first_of(Blanks, i), text.size());
		if (end == text.npos) Script::Fail("the closing quote is missing");
		m_Words.push_back(text.substr(i, end - i));
		i = end + isQuoted;
	}
}

bool ScriptLine::Take(std::string_view word)
{
	const bool isNext = !AtEnd() && m_Words[m_Next] == word;
	m_Next += isNext;
	return isNext;
}

const std::string& ScriptLine::Text(std::string_view expected)
{
	if (AtEnd()) Script::Fail(fmt::format("expected {}, found the end of the line", expected));
	// The reference stays good as long as this ScriptLine lives, since its words don't change
	// after the constructor.
	return m_Words[m_Next++];
}

float ScriptLine::Number()
{
	const std::string& word = Text("a number");
	const auto number = ReadNumber(word);
	if (!number) Script::Fail("expected a number, found \"" + word + "\"");
	return float(*number);
}

int ScriptLine::Whole(int from, int to)
{
	const std::string& word = Text("a whole number");
	const auto number = ReadInt(word);
	if (!number || *number < from || *number > to) Script::Fail(fmt::format("expected a whole number from {} to {}, found \"{}\"", from, to, word));
	return *number;
}

SceneObject& ScriptLine::Object()
{
	const std::string& name = Text("an object's name");
	SceneObject* object = Script::Find(name);
	if (!object) Script::Fail("there is no object " + name + " that is shown");
	return *object;
}

glm::vec2 ScriptLine::Place()
{
	const std::string& first = Text("a place: an object's name, or two numbers");
	if (const auto x = ReadPixels(first))
	{
		const auto y = ReadPixels(Text("the pixels from above"));
		if (!y) Script::Fail("pixels are written 270px 480px: from the left, from above");
		// Scripts count from above, the result from below: in a window 1000 high, 300px becomes
		// 700.
		return {*x, double(Drawing::ScreenSize().y) - *y};
	}
	// Two plain numbers lie in the world at depth 0, so a camera that draws nothing but the
	// overlay isn't asked.
	if (const auto x = ReadNumber(first)) return OnScreen({*x, Number(), 0}, ~Layers::Mask({"Overlay"}));
	// Gives the word back, so that Object() reads it as a name. An object whose name is a number
	// can't be reached this way.
	--m_Next;
	const SceneObject& object = Object();
	return OnScreen(object.Position(), Layers::Bit(object.Layer()));
}

void ScriptLine::ExpectEnd() const
{
	if (!AtEnd()) Script::Fail(fmt::format("\"{}\" is one word too many; a text with blanks stands between quotes", m_Words[m_Next]));
}

}
