#pragma once
#include "CanvasPart.h"

namespace Engine
{

// Switches off all below it at once: controls that don't answer, or a part of the screen that fingers go through. All groups
// above an element count.
//
//     <CanvasGroup isInteractable="false"/>
class CanvasGroup : public CanvasPart
{
public:
	bool IsInteractable() const { return isInteractable; }
	void SetInteractable(bool value); // its controls show at once that they are asleep
	bool IsTouchable() const { return isTouchable; }
	void SetTouchable(bool value) { isTouchable = value; }

	static bool IsInteractable(const SceneObject& object); // as far as the groups above say
	static bool IsCovered(const SceneObject& object);      // fingers go through its whole canvas, as when a question lies over it

protected:
	void EnterWorld() override;
	void LeaveWorld() override;

private:
	void TellControls() const;

	bool isInteractable = true;
	bool isTouchable = true;

	FIELDS(isInteractable, isTouchable)
};

}
