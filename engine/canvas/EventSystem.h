#pragma once
#include "PointerEvent.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/device/Touches.h>

namespace Engine
{

// Brings fingers and keys to what stands on canvases. There may be several, but only one works: the oldest that is switched on.
// Without any, canvases are pictures.
//
//     <object name="EventSystem"><EventSystem dragThreshold="14"/></object>
//
// Things in the world get the same fingers by a way of their own (Radaz.TouchInput), and neither knows of the other. Where one
// lies over the other, the flow of views sees to it that only one listens.
class EventSystem : public Component
{
public:
	static EventSystem* Current(); // none when all are off

	// One object at a time, or none. It needn't be on a canvas.
	SceneObject* Selected() const { return m_Selected; }
	void Select(SceneObject* object);
	void SetFirstSelected(SceneObject* object) { firstSelected = object; }

	int DragThreshold() const { return dragThreshold; }
	void SetDragThreshold(int pixels) { dragThreshold = pixels; }

	// The last word came from the keyboard, so the player wants to see what is selected.
	static bool AreKeysUsed();

protected:
	void EnterWorld() override;
	void LeaveWorld() override;
	void OnStart() override;
	void OnInput() override;

private:
	struct Finger // targets may be destroyed between two events
	{
		PointerEvent event;
		bool isDown = false;
		Ref<SceneObject> entered, pressed, dragged;
	};

	void Follow(const Touch& touch);
	void Enter(Finger& finger, SceneObject* target);
	void Press(Finger& finger);
	void Move(Finger& finger);
	void Release(Finger& finger, bool isCancelled);
	void ReleaseAll();
	void HearKeys();
	void MoveSelection(MoveDirection direction);

	int dragThreshold = 10; // pixels
	Ref<SceneObject> firstSelected;

	Ref<SceneObject> m_Selected;
	Finger m_Fingers[Touches::Most];

	FIELDS(dragThreshold, firstSelected)
};

}
