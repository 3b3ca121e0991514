#pragma once
#include <engine/canvas/CanvasPart.h>

namespace Radaz::UI
{

// Lets somebody look over the edge of the panel that stands below this element, as large as the room above it allows. While a
// sign hangs on the edge, it is the sign that he looks over.
//
//     <object name="Host"><LayoutElement preferred="-1 217"/><Onlooker m_Figure="#figure" m_Sign="#sign"/> ...
class Onlooker : public CanvasPart
{
protected:
	void OnFrame() override { Fit(); }
	void OnRectangleChanged() override { Fit(); }

private:
	void Fit();

	Ref<SceneObject> m_Figure; // its place is the neck
	Ref<SceneObject> m_Sign;
	Ref<SceneObject> m_Grip;   // his hand on the edge, where no sign hangs
	float m_Height = 256;      // from the neck up

	FIELDS(m_Figure, m_Sign, m_Grip, m_Height)
};

}
