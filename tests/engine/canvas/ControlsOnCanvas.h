/*
 * Loads a scene with a camera, an event system and a canvas around the given elements, and plays
 * fingers and keys on it. An orthographic size of 512 is half the screen's 1024 pixels, so units
 * and pixels agree. Each step runs at least one frame, in which the event system can hear of it.
 */
#pragma once
#include "TestRun.h"
#include <engine/canvas/Canvas.h>
#include <engine/canvas/EventSystem.h>
#include <engine/drawing/Drawing.h>

// Controls on a canvas where a unit is a pixel.
struct ControlsOnCanvas : TestRun
{
	explicit ControlsOnCanvas(const std::string& elements)
	{
		Drawing::SetScreenSize(768, 1024);
		AddFile("scenes/test.xml", R"(<scene uses="Engine"><object name="Camera" position="0 0 -1000"><Camera isOrthographic="true" orthographicSize="512"/></object>
			<object name="EventSystem"><EventSystem dragThreshold="20"/></object><object name="Canvas"><Canvas/>)" + elements + "</object></scene>");
		Scenes::Load("test");
		Frame();
	}

	// An object of that name must be in the scene.
	template <class T> static T& Find(const char* name) { return Scenes::FindObject(name)->Need<T>(); }

	void Press(glm::vec2 place) { Touches::Press(0, place + glm::vec2(384, 512)), Frame(); } // from the middle
	void Move(glm::vec2 place) { Touches::Move(0, place + glm::vec2(384, 512)), Frame(); }
	void LetGo() { Touches::Release(0), Frame(); }
	void Tap(glm::vec2 place) { Press(place), LetGo(); }

	void Tap(Key key)
	{
		Keys::Press(key);
		Keys::Release(key);
		Frames(2);
	}
};
