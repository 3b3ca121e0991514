#pragma once
#include <engine/animation/Tween.h>
#include <engine/core/SceneObject.h>

namespace Radaz::UI
{

// How the face of a button gives way to a finger: it sinks in the same frame, together with all that is printed on it, and
// springs back when it is let go. Buttons in the world and on canvases have it in common.
class ButtonSpring
{
public:
	// What is printed lies below the face. So deep can it sink: the edge that is drawn below the face.
	void Hold(SceneObject* face, SceneObject* print, float edge);

	void Sink();
	void Rise(bool isFired); // else the finger has slid off
	void Rest();
	void Sleep();            // flat, at the bottom

private:
	void Show(float pressed, float sunk);

	Ref<SceneObject> m_Face, m_Print;
	float m_Edge = 0;
	float m_Sunk = 0; // that the print is away from its place
	Tween m_Tween;
};

}
