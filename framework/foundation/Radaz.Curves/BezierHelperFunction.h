#pragma once
#include <engine/device/Touches.h>
#include <functional>
#include <glm/glm.hpp>
#include <string>

namespace Radaz::Curves
{

// For a tool that edits paths: what one of its keys does while it is held. The press may give a place, the pointer then
// refines it, and letting go ends it.
class BezierHelperFunction
{
public:
	using Event = std::function<glm::vec3()>;
	using Position = std::function<glm::vec3(glm::vec3 pointer)>;

	explicit BezierHelperFunction(Key shortcutKey, std::string name = {}) : FunctionName(std::move(name)), ShortcutKeyCode(shortcutKey) {}
	BezierHelperFunction(Key key, std::string name, Event event, Position position = {})
		: EventFunction(std::move(event)), PositionFunction(std::move(position)), FunctionName(std::move(name)), ShortcutKeyCode(key) {}
	BezierHelperFunction(Key key, std::string name, Position position) : BezierHelperFunction(key, std::move(name), Event(), std::move(position)) {}

	Event EventFunction;
	Position PositionFunction;
	std::string FunctionName;
	Key ShortcutKeyCode;
	bool IsBeingUsed = false;
	glm::vec3 OutputPosition{0};

	void ProcessHelperFunction(Key currentlyHeldKey);
	void ProcessHelperFunction(glm::vec3 position);
	void CheckFunctionRelease(Key currentlyHeldKey) { if (currentlyHeldKey != ShortcutKeyCode) IsBeingUsed = false; }

	static bool IsOutputValid(glm::vec3 output) { return !glm::any(glm::isnan(output)); }
};

}
