#pragma once
#include <engine/core/Object.h>
#include <glm/glm.hpp>

namespace Engine
{

class Graphic;

// What a finger does on a canvas. The pixels count from the screen's lower left corner.
struct PointerEvent
{
	int finger = 0;
	glm::vec2 position{0};
	glm::vec2 pressPosition{0};  // where it came down
	glm::vec2 delta{0};          // since the last event
	bool isDragging = false;     // it has left its place, and something follows it
	Ref<Graphic> touched;        // that lies under it now
};

enum class MoveDirection { Left, Up, Right, Down };

// A component with one of these three interfaces hears of fingers and keys. Each event goes to the nearest object above the
// touched graphic that has its interface: the face of a button needn't know of it, and one finger presses a row and pulls the
// list that the row lies in.
//
// A tap is enter, down, up, click, exit; Selectable selects itself at "down". Whoever follows a drag gets the finger for
// himself: what was pressed on the way hears "up" without a click.
struct IPressed
{
	virtual ~IPressed() = default;
	virtual void OnPointerEnter(const PointerEvent&) {}
	virtual void OnPointerExit(const PointerEvent&) {}
	virtual void OnPointerDown(const PointerEvent&) {}
	virtual void OnPointerUp(const PointerEvent&) {}    // also when it has left what it pressed
	virtual void OnPointerClick(const PointerEvent&) {} // pressed and let go on the same one, without a drag
};

struct IDragged
{
	virtual ~IDragged() = default;
	virtual void OnDragReady(const PointerEvent&) {}    // a finger came down and may begin to drag: a rolling list stops
	virtual void OnDragBegin(const PointerEvent&) {}    // it has gone further than the event system's threshold
	virtual void OnDrag(const PointerEvent&) {}
	virtual void OnDragEnd(const PointerEvent&) {}

	virtual bool FollowsAtOnce() const { return false; } // any movement is a drag: a slider's handle stays below the finger
};

// One object at a time is selected, by a finger or by keys, and hears of the keys.
struct ISelected
{
	virtual ~ISelected() = default;
	virtual void OnSelect() {}
	virtual void OnDeselect() {}
	virtual void OnSubmit() {}           // Enter
	virtual void OnMove(MoveDirection) {}
};

}
