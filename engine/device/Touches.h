#pragma once
#include <engine/core/Namespace.h>
#include <glm/glm.hpp>
#include <string>
#include <vector>

namespace Engine
{

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

struct Touch
{
	int id = 0;                        // stays with the finger as long as it is down
	TouchPhase phase = TouchPhase::Began;
	glm::vec2 position{0};             // in pixels from the screen's lower left corner; Camera::PlaceAt takes it into the scene
	glm::vec2 delta{0};                // since the last frame
	float deltaTime = 0;               // seconds since it last changed
	int tapCount = 1;                  // quick taps at one place are counted
	bool isThumb = false;              // lies still at the side of the screen, as the one that holds the device does
};

// The fingers on the screen in this frame, up to ten, in the order of their ids. Each has one phase a frame, and one that
// has ended is still listed in that frame. The mouse is a finger while its left button is down.
//
// Whoever holds a tablet has a thumb on it, which mustn't play. So what lay there before a screen opened isn't heard until it
// comes down again (LetRest), and a thumb that comes later gives way as soon as another finger does something.
class Touches
{
public:
	static constexpr int Most = 10;

	static const std::vector<Touch>& All();
	static const Touch* Find(int id);
	static bool IsThumb(int id);

	// For what lies on top of everything: nobody hears of this finger any more until it comes down again.
	static void Take(int id);
	static const Touch* FindTaken(int id); // goes on for who took it

	static bool IsMultiTouchEnabled();
	static void SetMultiTouchEnabled(bool isEnabled); // off: only the first finger counts

	// One finger as a pointer: the newest one. When it goes up, one that still plays leads on, but no thumb.
	static const Touch* Pointer();      // none when it is up
	static bool IsPointerDown();        // held
	static bool WasPointerPressed();    // in this frame
	static bool WasPointerReleased();
	static glm::vec2 PointerPosition(); // also after it has gone up

	// Where touches come from: the window, or a script. What happens between two frames is told one phase a frame.
	static void Press(int finger, glm::vec2 position);
	static void Move(int finger, glm::vec2 position);
	static void Release(int finger);
	static void Cancel(int finger);
	static void ReleaseAll();
	static void CancelAll();
	static void LetRest(const Touch* except = nullptr); // cancels all, and what they do isn't heard until they come down again
	static int FreeFinger();                            // the lowest id of which no finger lies there

	// For what comes or goes by a press: who presses twice means what was there at first. Nobody hears of a press that soon
	// follows at the same place.
	static void IgnoreSecondPress();
};

enum class Key { Escape, Enter, Left, Right, Up, Down, Tab, Space, Backspace, F6 };

class Keys
{
public:
	static bool IsDown(Key key);
	static bool WasPressed(Key key); // in this frame; Escape is the back key
	static bool WasReleased(Key key);
	static void Take(Key key);       // nobody else hears of it in this frame

	// What was written in this frame, in any script of the world. "\b" stands for Backspace, also while it is held.
	static const std::string& Typed();

	static void Press(Key key);
	static void Release(Key key);
	static void Type(std::string_view text);
};

}
